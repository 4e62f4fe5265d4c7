import { Hono } from 'hono';
import { z } from 'zod';
import {
  type InsurancePremium,
  type InsurancePrice,
  type InsurancePrices,
  type SsrAvailabilityResponse,
  type TierBenefits,
  diningMenuQuerySchema,
  insurancePremiumSchema,
  insurancePricesSchema,
  overrideFeeSchema,
  segmentSsrSchema,
  ssrCancelSchema,
  ssrSellSchema,
} from '../../contract/addons.ts';
import { json, query } from '../frame/validate.ts';
import { findStation } from '../network/stations.ts';
import { menus, surpriseEvents, surpriseItems } from '../reservations/menus.ts';
import { findService } from '../reservations/service-table.ts';
import { cancelService, overrideFee, sellServices, serviceOffers } from '../reservations/services.ts';
import type { World } from '../world.ts';
import { done } from './shared/done.ts';

const offerCalls = {
  GetSsrAvailability: undefined,
  GetSsrMealsAvailability: 'meal',
  GetSsrXtraBaggageAvailability: 'bag',
} as const;

export default function addonsController({ reservations }: World): Hono {
  const addons = new Hono().basePath('/api');

  for (const [call, kind] of Object.entries(offerCalls))
    addons.post(`/booking/${call}`, json(segmentSsrSchema), (context) => {
      const { Signature, SegmentSellKey, DisplayCurrencyCode } = context.req.valid('json');
      const booking = reservations.current(Signature);
      const ssrSegments = serviceOffers(booking, SegmentSellKey, DisplayCurrencyCode, kind);
      return context.json({ ssrSegments } satisfies SsrAvailabilityResponse);
    });

  addons.post('/booking/SellByOtherSsr', json(ssrSellSchema), (context) => {
    const { Signature, RecordLocator, ssrSegments } = context.req.valid('json');
    reservations.edit(Signature, (booking) => sellServices(booking, ssrSegments), RecordLocator);
    return context.json(done);
  });

  addons.post('/booking/CancelSsr', json(ssrCancelSchema), (context) => {
    const request = context.req.valid('json');
    const service = {
      number: request.SsrNumber,
      traveller: request.PassengerNumber,
      flight: request.SegmentSellKey,
      code: request.SsrCode,
    };
    reservations.edit(request.Signature, (booking) => cancelService(booking, service));
    return context.json(done);
  });

  addons.post('/booking/OverrideFee', json(overrideFeeSchema), (context) => {
    const { signature, passengerNo, feeNo, netAmount } = context.req.valid('json');
    reservations.edit(signature, (booking) => overrideFee(booking, passengerNo, feeNo, netAmount));
    return context.json(done);
  });

  addons.post('/booking/GetInsuranceInfo', json(insurancePremiumSchema), (context) => {
    const { Departure, Arrival, PaxCount } = context.req.valid('json');
    const abroad = findStation(Departure)?.country !== findStation(Arrival)?.country;
    const { insPriceDomestic, insPriceInternational } = insurance('INS');
    const priceAmount = abroad ? insPriceInternational : insPriceDomestic;
    const premiPriceInfo = { priceAmount, totalAmount: priceAmount * PaxCount };
    return context.json({ premiPriceInfo } satisfies InsurancePremium);
  });

  addons.post('/booking/GetPriceInsurance', json(insurancePricesSchema), (context) => {
    reservations.check(context.req.valid('json').signature);
    return context.json({
      superShield: insurance('SSD'),
      shieldPlus: insurance('SPL'),
      shieldBaggage: insurance('SBG'),
      protectPlus: insurance('PPL'),
    } satisfies InsurancePrices);
  });

  addons.get('/booking/GetAllDiningMenu', query(diningMenuQuerySchema), (context) =>
    context.json(menus[context.req.valid('query').product]),
  );

  addons.get('/common/GetEvent', (context) => context.json(surpriseEvents));
  addons.get('/common/GetEventDetail', query(z.strictObject({ id: z.coerce.number() })), (context) =>
    context.json(surpriseItems(context.req.valid('query').id)),
  );

  addons.get('/common/BenefitByTier', query(z.strictObject({ Tier: z.string().default('') })), (context) =>
    context.json(tierBenefits[context.req.valid('query').Tier.toLowerCase()] ?? noBenefits),
  );

  return addons;
}

function insurance(code: string): InsurancePrice {
  const { price, abroad } = findService(code)!;
  return { insPriceDomestic: price, insPriceInternational: price * abroad };
}

const noBenefits: TierBenefits = {
  extraBaggage: 0,
  jznDiscount: 0,
  rznDiscount: 0,
  loungeDiscount: 0,
  pbmDiscount: 0,
};

/** By the name of the TrailMiles tier. */
const tierBenefits: Record<string, TierBenefits> = {
  laurel: { extraBaggage: 5, jznDiscount: 10, rznDiscount: 10, loungeDiscount: 10, pbmDiscount: 5 },
  zenith: { extraBaggage: 10, jznDiscount: 20, rznDiscount: 25, loungeDiscount: 25, pbmDiscount: 10 },
  vanguard: { extraBaggage: 15, jznDiscount: 30, rznDiscount: 50, loungeDiscount: 50, pbmDiscount: 15 },
};
