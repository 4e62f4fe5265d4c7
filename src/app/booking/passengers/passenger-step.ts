import { InjectionToken, type Provider } from '@angular/core';
import type { PassengerAutofill } from 'contract/account';
import type { PaxContact } from 'contract/passengers';
import type { PageStateService } from '../../core/page-state/page-state.service';
import type { CredentialsService } from '../../core/session/credentials.service';
import type { FlightSelectionState } from '../../travel/flights/flight-selection';
import type { PassengerHandover } from '../../travel/passengers/passenger-handover';
import type { CheckManner } from './rules/passenger-checks';
import type { PassengerEntry } from './rules/passenger-entry';
import type { OpenEntry } from './rules/sheet-opening';
import type { SheetManner } from './sheet/situation';

export interface StepStart {
  entries: PassengerEntry[];
  contact: PaxContact;
  /** What the first passenger was made of. With it, a change of that passenger is offered for saving. */
  saved?: PassengerAutofill;
}

/**
 * Everybody names their passengers on the same page. What differs stands here, and the page's route provides it
 * beside the road: `providers: [provideRoad(guestRoad), providePassengerStep(guestStep)]`.
 */
export interface PassengerStep {
  start(selection: FlightSelectionState, credentials: CredentialsService): StepStart;
  /** The same filled in, for builds that aren't for production. */
  sample(start: StepStart): StepStart;

  readonly editing: {
    readonly sheet: SheetManner;
    /** A tap beside the sheet closes it, and keeps what was typed. */
    readonly backdropDismiss: boolean;
    readonly open: OpenEntry;
    /** The consents are shown again after the country of a passport was chosen on a domestic trip. */
    readonly passportKeepsConsents: boolean;
  };

  readonly checks: CheckManner & {
    /** An infant who is too old gets the alert of all refusals, besides its own toast. */
    readonly alertsOfInfant: boolean;
  };

  readonly sending: {
    /** The wish for news is kept with the member. */
    readonly remembersConsent: boolean;
    /** Health documents and last trips of an earlier booking are forgotten first. */
    readonly clearsHealthDocuments: boolean;
    readonly appliesYouthPromotion: boolean;
    /** Which of the two names the booking: the one that was published last, or the session's. */
    readonly signature: 'published' | 'session';
  };

  readonly extras: {
    handOver(pageState: PageStateService, handover: PassengerHandover): void;
    readonly navigation: { readonly replaceUrl?: true; readonly skipLocationChange?: true };
  };
}

export const PASSENGER_STEP = new InjectionToken<PassengerStep>('passenger step');

export function providePassengerStep(step: PassengerStep): Provider {
  return { provide: PASSENGER_STEP, useValue: step };
}
