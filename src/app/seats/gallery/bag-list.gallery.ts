/*
 * Prepares the bag list for display on its own, with a sample flight and the bags that the service
 * offers for it.
 */
import { inject } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { AddOnService } from '../../api/add-on.service';
import { PageStateService } from '../../core/page-state/page-state.service';
import { CredentialsService } from '../../core/session/credentials.service';
import { SampleTrip } from '../../travel/sample-trip';
import { BAG_LIST_HANDOVER } from '../bags/bag-handovers';

export { BagListComponent as default } from '../bags/bag-list.component';

export async function prepare(): Promise<void> {
  // Every injection happens before the first await gives up control, since the injection context
  // is gone afterwards.
  const [pageState, addOns, credentials] = [
    inject(PageStateService),
    inject(AddOnService),
    inject(CredentialsService),
  ];
  const flight = await inject(SampleTrip).sellFlight();
  const xtrabag = await firstValueFrom(
    addOns.getXtraBagsAvailability({
      Signature: credentials.activeCredentials!.navitaire_token,
      SegmentSellKey: flight.segmentSellKey,
      DisplayCurrencyCode: 'IDR',
    }),
  );
  // With no bags held, the list leaves out none on that account. The first of these same objects
  // becomes the chosen passenger, so a save shows in both places.
  const passenggers = flight.passenggers.map((passenger) => ({ ...passenger, bagSsrs: [] }));
  pageState.replace(BAG_LIST_HANDOVER, { segment: { passenggers }, paxChoosen: passenggers[0]!, xtrabag });
}
