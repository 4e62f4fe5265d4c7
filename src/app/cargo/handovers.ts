import type { CargoDataResponse, SavedCargoInsurance } from 'contract/cargo';
import { Handover } from '../core/page-state/handover';

/** The hand-over from the look-up to the choice of an insurance. */
export const CARGO_RESULT = new Handover<{ resultCargo: CargoDataResponse }>(['resultCargo']);

/** The hand-over from the choice to the payment. */
export const SAVED_INSURANCE = new Handover<{ savedInsurance: SavedCargoInsurance }>(['savedInsurance']);
