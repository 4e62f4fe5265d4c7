import type { CargoDataResponse, SavedCargoInsurance } from 'contract/cargo';
import { Handover } from '../core/page-state/handover';

/** What the look-up leaves for the choice of an insurance. */
export const CARGO_RESULT = new Handover<{ resultCargo: CargoDataResponse }>(['resultCargo']);

/** What the choice leaves for the payment. */
export const SAVED_INSURANCE = new Handover<{ savedInsurance: SavedCargoInsurance }>(['savedInsurance']);
