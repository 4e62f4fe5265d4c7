/*
 * Sets up the retail payment hub with a held flight under the promotion `INDOMART`.
 */
import { inject } from '@angular/core';
import { SamplePurchase } from '../sample-purchase';

export { MmbPaymentRetailComponent as default } from '../hub/mmb-payment-retail.component';

export const prepare = () => inject(SamplePurchase).flight({ promo: 'INDOMART' }, { isHeld: true });
