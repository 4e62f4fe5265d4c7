import { inject, type Provider } from '@angular/core';
import { PASSENGER_STEP, type PassengerStep } from '../../../booking/passengers/passenger-step';
import { guestStep } from '../../../booking/passengers/steps';
import { festivalSheet } from '../../../booking/passengers/sheet/situation';
import { type BookingRoad, guestRoad, provideRoad } from '../../../booking/road';
import { APP_CONFIG } from '../../../core/config/config';
import { CountdownTimer, CountdownUnit } from '../../../shared/countdown/countdown-timer';
import { FESTIVAL_SELECTION, festivalPages } from '../handovers';
import { injectBenefitBooking } from './benefit-booking';
import { claimedContact, claimedEntries } from './claimed-party';

/** The festival's version of the common passenger step. */
const festivalStep: Omit<PassengerStep, 'extras'> = {
  start: (selection) => {
    if (!FESTIVAL_SELECTION.isIn(selection)) throw new Error('The festival ticket has no claim');
    const { data } = selection.datastorage;
    return { entries: claimedEntries(selection.requestBooking, data), contact: claimedContact(data) };
  },
  sample: (claimed) => claimed,
  invitesTopSpenders: false,
  editing: {
    ...guestStep.editing,
    sheet: festivalSheet,
    sheetType: 'PAX-FESTIVAL',
    contactSheetType: 'CONTACT-FESTIVAL',
    // These sheets have no way to cancel: however they are closed, they keep what was typed.
    open: (entry) => ({ entry, keepsCopy: false }),
  },
  checks: {
    needsBirthday: 'always',
    passportExpiring: 'page.book.label.pax_passport_expired',
    refusal: 'error',
  },
  sending: {
    ...guestStep.sending,
    // Sent in place of the buyer's account, since the owner of a ticket may have none.
    hashCode: 'FESTIVAL',
    passportFirst: true,
  },
};

const festivalRoad: BookingRoad = {
  ...guestRoad,
  pages: { ...guestRoad.pages, search: festivalPages.claim, extras: festivalPages.extras },
};

/** Provides the step for its route, so that all visits of the page share one countdown. */
export function provideFestivalStep(): Provider[] {
  return [
    provideRoad(festivalRoad),
    {
      provide: PASSENGER_STEP,
      useFactory: (): PassengerStep => ({
        ...festivalStep,
        extras: { bookWithout: injectBenefitBooking() },
        countdown: new CountdownTimer(inject(APP_CONFIG).timerMinuteToBook, CountdownUnit.MINUTES),
      }),
    },
  ];
}
