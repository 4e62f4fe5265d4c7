import type { MiddlewareHandler } from 'hono';
import { matchedRoutes } from 'hono/route';
import { refuse } from '../frame/refusal.ts';
import type { Identity } from './identity.ts';

/** The calls that need no session. */
export const openCalls: readonly string[] = [
  // Pages open while their guest is still being signed in, and ask for these at once.
  'GET /api/booking/GetOriginRoute',
  'GET /api/booking/GetListBundling',
  'GET /api/booking/GetNewFeaturedDestination',
  'GET /api/booking/GetNewAllDestination',
  'GET /api/ContentManagement/GetBannerByCode',
  'GET /api/common/GetAllMessage',
  'GET /api/v2.0/common/titles',
  // So does the itinerary that a link opens.
  'POST /api/booking/GetBookingByRecordLocatorForB2c',
  'POST /api/booking/GetStationDetailsForB2C',
  'POST /api/common/IsCorporateTicket',
  'GET /api/loyalty/GetMileagePaymentInfo',
  'GET /api/common/GetRatingApps',
  // The token of a mailed link is enough.
  'PUT /api/v2.0/account/activate-email',
  'POST /api/v2.0/account/reset-password/confirmation',
];

/** Refuses a token that is unknown or has ended on every call, and a missing one on all but the open calls. */
export function sessionCheck(identity: Identity): MiddlewareHandler {
  return async (context, next) => {
    const { req } = context;
    // A missing endpoint is always answered with 404, never with 401.
    const exists = matchedRoutes(context).some(({ method }) => method !== 'ALL');
    const isOpen = !req.header('Authorization') && openCalls.includes(`${req.method} ${req.path}`);
    if (exists && !isOpen && !identity.session(context)) refuse(401, 'The session has ended', 401);
    await next();
  };
}
