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
import { Settlement } from './settlement.service';

/**
 * Tells why a payment has failed: in the airline's words if it has refused, or else in the given manner. Where no other way
 * to pay would do either, it leads to where the purchase goes on: the itinerary of a booking that was paid or changed
 * elsewhere meanwhile or has lapsed, or the start of the road once the airline has nothing left of what was chosen.
 */
export function injectPaymentReport(
  manner?: FailureManner,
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

  /** A membership is ordered when it is paid: one that is refused then can't be had by other means either. */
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
    // Nobody waits for an answer, or there is no connection for another question.
    if (failure instanceof EmptyError || errorBody(failure).isNetwork) return report(failure);
    const isHere = watchPage();
    const closed = await settlement.closedBooking(isHeld);
    // By then its session is mostly over too, and the airline speaks of that alone.
    if (closed && hasLapsed(closed)) void overlays.failure('err.itinerary.expired');
    else if (refusalReason(failure)) quote(failure);
    else if (!closed) report(failure);
    const goesOn = closed ?? (isRefusal(failure) && (await isGone(isHeld)));
    if (!goesOn || !isHere()) return;
    const [path, queryParams] = wayOn();
    await navigation.navigateRoot([path], { queryParams, replaceUrl: true });
  };
}
