import { readonly, required, schema, validate } from '@angular/forms/signals';
import type { RetroClaimRequest } from 'contract/loyalty';
import { Handover } from '../../core/page-state/handover';

/** What the claim form leaves for the page that sends it. */
export interface RetroClaims {
  retroClaims: RetroClaimRequest[];
  /** What was typed, for the form's next try. */
  entry?: MissingMiles;
}
export const RETRO_CLAIMS = new Handover<RetroClaims>(['retroClaims']);

/** What the entry in the history says of the form. */
export interface ClaimEntry {
  /** The airline hasn't taken the last claim, which is to be mended here. */
  isRefused?: boolean;
}

export const claimAddress = '/members/account/claim-mileage';

interface Place {
  code: string;
  name: string;
}

/** The form: one flight of somebody's, as the boarding pass has it. */
export interface MissingMiles {
  memberId: string;
  username: string;
  firstname: string;
  lastname: string;
  pnr: string;
  departure: Place;
  arrival: Place;
}

/** Only that everything is there. What may be claimed is for the airline to judge. */
export const claimRules = schema<MissingMiles>((fields) => {
  const { memberId, username, firstname, lastname, pnr, departure, arrival } = fields;
  for (const field of [username, firstname, lastname, pnr, departure.code, arrival.code]) required(field);
  readonly(memberId);
  // A field that can't be changed is never checked: the form speaks for it.
  validate(fields, ({ value }) => (value().memberId ? undefined : { kind: 'required' }));
});

export function retroClaim(entry: MissingMiles, customerNumber: string): RetroClaimRequest {
  return {
    customerNumber,
    firstName: entry.firstname,
    lastName: entry.lastname,
    bookingCode: entry.pnr,
    departureStation: entry.departure.code,
    arrivalStation: entry.arrival.code,
    // Of the session in which it will be sent.
    signature: '',
    memberId: entry.memberId,
  };
}
