import { inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { EmptyError } from 'rxjs';
import { isRefusal } from '../../api/failures';
import { SportPaths } from '../../core/constants/sport-paths';
import { errorBody, refusalReason } from '../../core/http/api-error-body';
import { type FailureManner, injectFailureReport } from '../../core/http/failure-report';
import { Overlays } from '../../core/overlays/overlays.service';
import { PageStateService } from '../../core/page-state/page-state.service';
import { injectStillHere } from '../../core/routing/still-here';
import { hasLapsed } from '../../travel/bookings/made-booking';
import { MEMBERSHIP_HANDOVER } from '../../travel/payment/membership-handover';
import { heldBooking } from './held-booking';
import { PAYMENT_HOST } from './payment-host';
import { PAYMENT_METHOD_HANDOVER } from './payment-method-handover';
import { extrasGone, Settlement } from './settlement.service';

export const somethingWentWrong = 'Something went wrong. please select other payment';

/**
 * Returns a function that tells why a payment has failed: in the airline's words if it has refused, or else
 * in the given manner. If no other way to pay could succeed, it also goes to the itinerary of a booking that
 * has lapsed, has lost its new extras, or was paid or changed elsewhere, or to the road's start if nothing is
 * left of the purchase.
 */
export function injectPaymentReport(
  manner: FailureManner = { text: () => somethingWentWrong },
): (failure: unknown, isHeld?: boolean) => Promise<void> {
  const report = injectFailureReport(manner);
  const quote = injectFailureReport();
  const settlement = inject(Settlement);
  const host = inject(PAYMENT_HOST);
  const pageState = inject(PageStateService);
  const overlays = inject(Overlays);
  const navigation = inject(NavController);
  const watchPage = injectStillHere();

  function purchase() {
    const state = pageState.peek(PAYMENT_METHOD_HANDOVER);
    return state.paymentStorage ?? state;
  }

  const isMembership = () => !!pageState.read(MEMBERSHIP_HANDOVER);

  /** Whether other ways to pay would fail, too. A refused membership can't be ordered by other means. */
  async function isGone(isHeld: boolean): Promise<boolean> {
    const { dataSsr } = purchase();
    return dataSsr ? settlement.isOvertaken({ dataSsr }) : !isHeld && isMembership();
  }

  function wayOn(): [string, { pnr: string }?] {
    const pnr = heldBooking.get();
    if (pnr) return ['/public-itinerary', { pnr }];
    return [isMembership() ? SportPaths.VALESPORT_PATH : host.start];
  }

  return async (failure, isHeld = !!purchase().recordLocator) => {
    // Either nobody waits for the answer any more, or the device is offline and can't look the booking up.
    if (failure instanceof EmptyError || errorBody(failure).isNetwork) return report(failure);
    const isHere = watchPage();
    const areExtrasGone = failure === extrasGone;
    const closed = areExtrasGone ? undefined : await settlement.closedBooking(isHeld);
    // The session is mostly over by then, too, and the airline's message would be only about that.
    if (closed && hasLapsed(closed)) void overlays.failure('err.itinerary.expired');
    else if (areExtrasGone) void overlays.failure('payment.extras_gone');
    else if (refusalReason(failure)) quote(failure);
    else if (!closed) report(failure);
    const goesOn = areExtrasGone || closed || (isRefusal(failure) && (await isGone(isHeld)));
    if (!goesOn || !isHere()) return;
    const [path, queryParams] = wayOn();
    await navigation.navigateRoot([path], { queryParams, replaceUrl: true });
  };
}
