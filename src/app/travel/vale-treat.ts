import type { PerkPassClaimInfo } from 'contract/promo';
import { Handover } from '../core/page-state/handover';

/** A merchant's benefit that was scanned, for the page that claims it. It is merged into the page state. */
export const VALE_TREAT = new Handover<{ valeTreats: PerkPassClaimInfo }>(['valeTreats']);
