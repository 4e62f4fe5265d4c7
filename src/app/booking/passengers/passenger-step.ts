import { InjectionToken, type Provider } from '@angular/core';
import type { PassengerAutofill } from 'contract/account';
import type { PaxContact } from 'contract/passengers';
import type { PageStateService } from '../../core/page-state/page-state.service';
import type { CredentialsService } from '../../core/session/credentials.service';
import type { CountdownTimer } from '../../shared/countdown/countdown-timer';
import type { FlightSelectionState } from '../../travel/flights/flight-selection';
import type { PassengerHandover } from '../../travel/passengers/passenger-handover';
import type { CheckManner } from './rules/passenger-checks';
import type { PassengerEntry } from './rules/passenger-entry';
import type { OpenEntry } from './rules/sheet-opening';
import type { SheetType } from './sheet/sheet-kinds';
import type { SheetManner } from './sheet/situation';

export interface StepStart {
  entries: PassengerEntry[];
  contact: PaxContact;
  /** The details that the first passenger was filled in with. If given, the step offers to save a change. */
  saved?: PassengerAutofill;
}

/**
 * All travellers name their passengers on the same page. What differs is defined here, and the page's route
 * provides it beside the road: `providers: [provideRoad(guestRoad), providePassengerStep(guestStep)]`.
 */
export interface PassengerStep {
  start(selection: FlightSelectionState, credentials: CredentialsService): StepStart;
  /** Adds sample data, for builds that aren't for production. */
  sample(start: StepStart): StepStart;
  /** The time for which the flights stay sold. Restarts with every sheet, and stops with "Next". */
  readonly countdown?: CountdownTimer;
  /** Whether to invite travellers to the top-spender programme while it runs. */
  readonly invitesTopSpenders: boolean;

  readonly editing: {
    readonly sheet: SheetManner;
    /** By default, the passenger's usual sheet. */
    readonly sheetType?: SheetType;
    /** The sheet of a contact who needn't fly. If absent, the first passenger is the contact. */
    readonly contactSheetType?: SheetType;
    /** Whether a tap beside the sheet closes it, and keeps what was typed. */
    readonly backdropDismiss: boolean;
    readonly open: OpenEntry;
    /** Whether the consents are kept after choosing a passport's country on a domestic trip. */
    readonly passportKeepsConsents: boolean;
  };

  readonly checks: CheckManner & {
    /** The heading of the alert about a passenger who can't be sent. */
    readonly refusal: 'attention' | 'error';
    /** How to report an infant who is too old. If absent, only the airline checks the age. */
    readonly infantAge?: 'toast' | 'toastAndAlert';
    /** The key of the contact's fault: a tap beside the sheet keeps what "Save" would have refused. */
    contactFault?(contact: PaxContact): string | false;
  };

  readonly sending: {
    /** Whether to remember the member's consent to news. */
    readonly remembersConsent: boolean;
    /** Whether to delete the health documents and last trips of an earlier booking first. */
    readonly clearsHealthDocuments: boolean;
    readonly appliesYouthPromotion: boolean;
    /** Sent in place of the account's e-mail address. */
    readonly hashCode?: string;
    /** Sends the passport in the place of the health document. */
    readonly passportFirst?: true;
  };

  readonly extras: {
    /** Books at once, and resolves to true, if the flights allow no extras. */
    readonly bookWithout?: (selection: FlightSelectionState) => Promise<boolean>;
    /** If absent, the extras need only what the sale has left. */
    handOver?(pageState: PageStateService, handover: PassengerHandover): void;
  };
}

export const PASSENGER_STEP = new InjectionToken<PassengerStep>('passenger step');

export function providePassengerStep(step: PassengerStep): Provider {
  return { provide: PASSENGER_STEP, useValue: step };
}
