import { readonly, required, schema, validate } from '@angular/forms/signals';
import type { RetroClaimRequest } from 'contract/loyalty';
import { Handover } from '../../core/page-state/handover';

/** The hand-over from the claim form to the page that sends it. */
export interface RetroClaims {
  retroClaims: RetroClaimRequest[];
  /** The form's values, which it shows again after a failure. */
  entry?: MissingMiles;
}
export const RETRO_CLAIMS = new Handover<RetroClaims>(['retroClaims']);

/** The state of the form's entry in the history. */
export interface ClaimEntry {
  /** Whether the last claim was refused or failed otherwise, so that the form shows it again. */
  isRefused?: boolean;
}

export const claimAddress = '/members/account/claim-mileage';

interface Place {
  code: string;
  name: string;
}

/** The form's values: a passenger and a flight, as on the boarding pass. */
export interface MissingMiles {
  memberId: string;
  username: string;
  firstname: string;
  lastname: string;
  pnr: string;
  departure: Place;
  arrival: Place;
}

/** Checks only that the form is complete. The airline decides what can be claimed. */
export const claimRules = schema<MissingMiles>((fields) => {
  const { memberId, username, firstname, lastname, pnr, departure, arrival } = fields;
  for (const field of [username, firstname, lastname, pnr, departure.code, arrival.code]) required(field);
  readonly(memberId);
  // Checked on the form, since Angular doesn't validate read-only fields.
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
    // Set when the claim is sent.
    signature: '',
    memberId: entry.memberId,
  };
}
