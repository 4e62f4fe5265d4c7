import type { VoucherDetail } from 'contract/payment';
import { Handover } from '../../core/page-state/handover';

/** The voucher that was looked up. The voucher pages have no other page state. */
export const FOUND_VOUCHER = new Handover<VoucherDetail>(['voucherReference', 'voucherAvailable']);
