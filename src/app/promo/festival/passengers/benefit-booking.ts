/*
 * Books a flight that comes as a benefit of an existing booking, straight from the passenger step.
 * The caller passes its selection and learns whether the benefit path was taken; if so, the
 * traveller ends at the itinerary or sees a toast.
 */
import { inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { firstValueFrom } from 'rxjs';
import { CommitService } from '../../../api/commit.service';
import { Logger } from '../../../core/log/logger';
import { Overlays } from '../../../core/overlays/overlays.service';
import type { FlightSelectionState } from '../../../travel/flights/flight-selection';
import { FESTIVAL_SELECTION } from '../handovers';

const log = new Logger('BenefitBooking');

/** Returns a function that books a benefit, which has no extras, and resolves to whether it was one. */
export function injectBenefitBooking(): (selection: FlightSelectionState) => Promise<boolean> {
  // Injected up front, since the returned function runs later, outside the injection context. Call
  // the outer function while a component or service is being constructed.
  const commit = inject(CommitService);
  const overlays = inject(Overlays);
  const navigation = inject(NavController);

  return async (selection) => {
    // Nothing has been sent at this point, so the caller can go on with the usual steps.
    if (!FESTIVAL_SELECTION.isIn(selection) || !selection.isFromBenefit) return false;
    const { requestBooking, keySelected, pnr } = selection;
    try {
      const { bookingUpdateResponseData } = await firstValueFrom(
        commit.holdBookingB2c({
          ...{ PaxAdult: 1, PaxChild: 0, PaxElderly: 0, PaxInfant: 0, PaxCount: 1 },
          ...{ CorpInfo: null, CorpTripPlan: null, CustomerNumber: '', HxfrPromoCode: null, PromoCode: null },
          ...{ Redeem: null, JourneyBundling: [], BcLastName: null, IsReferal: '' },
          ...{ IsBundling: false, IsMiles: false, UseTrailMiles: false, isEzyIns: false },
          DisplayCurrencyCode: 'IDR',
          RecordLocator: pnr ?? null,
          Signature: requestBooking.Signature,
          JourneyKey: keySelected.map(({ journeykey }) => journeykey),
          Source: 'MANAGE',
          IsSkipWriteToDb: true,
        }),
      );
      // Takes the record locator from the answer, not the pnr that was sent.
      const queryParams = { pnr: bookingUpdateResponseData.success.recordLocator };
      await navigation.navigateForward(['/public-itinerary'], { queryParams, replaceUrl: true });
    } catch (failure) {
      log.error(failure);
      await overlays.toast('festival.not_booked');
    }
    // Also true after a failure: it means "this was a benefit", not "it is booked". With false,
    // the caller would go on as for an ordinary ticket.
    return true;
  };
}
