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
  /** The time in which the flights stay sold. It begins anew with every sheet, and ends with "Next". */
  readonly countdown?: CountdownTimer;
  /** Whoever books during the top-spender programme is invited to it. */
  readonly invitesTopSpenders: boolean;

  readonly editing: {
    readonly sheet: SheetManner;
    /** Absent, it is the passenger's usual sheet. */
    readonly sheetType?: SheetType;
    /** The sheet of a contact who needn't fly. Absent, the first passenger is the one whom the airline writes to. */
    readonly contactSheetType?: SheetType;
    /** A tap beside the sheet closes it, and keeps what was typed. */
    readonly backdropDismiss: boolean;
    readonly open: OpenEntry;
    /** The consents are shown again after the country of a passport was chosen on a domestic trip. */
    readonly passportKeepsConsents: boolean;
  };

  readonly checks: CheckManner & {
    /** Whether the alert about a passenger asks for attention, or speaks of an error at once. */
    readonly refusal: 'attention' | 'error';
    /** How the traveller hears of an infant who is too old. Absent, the airline sees to it. */
    readonly infantAge?: 'toast' | 'toastAndAlert';
    /** The key of what is said about a contact: a tap beside their sheet keeps what it would have refused. */
    contactFault?(contact: PaxContact): string | false;
  };

  readonly sending: {
    /** The wish for news is kept with the member. */
    readonly remembersConsent: boolean;
    /** Health documents and last trips of an earlier booking are forgotten first. */
    readonly clearsHealthDocuments: boolean;
    readonly appliesYouthPromotion: boolean;
    /** In place of the account's e-mail address. */
    readonly hashCode?: string;
    /** The passport stands where others have their health document. */
    readonly passportFirst?: true;
  };

  readonly extras: {
    /** Books at once what takes no extras, and answers whether that is so. */
    readonly bookWithout?: (selection: FlightSelectionState) => Promise<boolean>;
    /** Absent, they need no more than the sale has left. */
    handOver?(pageState: PageStateService, handover: PassengerHandover): void;
  };
}

export const PASSENGER_STEP = new InjectionToken<PassengerStep>('passenger step');

export function providePassengerStep(step: PassengerStep): Provider {
  return { provide: PASSENGER_STEP, useValue: step };
}
