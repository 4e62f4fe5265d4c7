import type { VoucherDetail } from 'contract/payment';
import { Handover } from '../../core/page-state/handover';

/** A voucher that was looked up is the whole page state of the voucher pages. */
export const FOUND_VOUCHER = new Handover<VoucherDetail>(['voucherReference', 'voucherAvailable']);
