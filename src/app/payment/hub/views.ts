/*
 * Maps each view's name to its component, so that a hub can pick a step, a choice or a completion
 * page by a plain string. The names are derived from the table, which makes a new entry enough to
 * extend both.
 */
import type { Type } from '@angular/core';
import { CreditCardComponent } from '../choice/card/credit-card.component';
import { ATMComponent, CSComponent } from '../choice/channel-views';
import { OnlinePaymentComponent } from '../choice/online-payment.component';
import { WalletPaymentComponent } from '../choice/wallet-payment.component';
import type { PaymentView } from '../purchase/payment-method-handover';
import { PaymentCompleteRetailComponent } from '../steps/completion/payment-complete-retail.component';
import { PaymentCompleteComponent } from '../steps/completion/payment-complete.component';
import {
  AtmTermComponent,
  BcaVaComponent,
  CcTermComponent,
  CsTermRetailComponent,
  WpTermComponent,
} from '../steps/terms/step-views';

/**
 * Left without a type annotation, which would have to name the keys that ViewName takes from here.
 * The export below checks the components instead.
 */
const table = {
  CC: CcTermComponent,
  WTERM: WpTermComponent,
  OP: OnlinePaymentComponent,
  ATMTERM: AtmTermComponent,
  BCAVA: BcaVaComponent,
  CSTERM: CsTermRetailComponent,
  COMPLETE: PaymentCompleteComponent,
  RETAIL_COMPLETE: PaymentCompleteRetailComponent,
  ATM: ATMComponent,
  CS: CSComponent,
  WP: WalletPaymentComponent,
  CCFORM: CreditCardComponent,
};

export type ViewName = keyof typeof table;

/** What a hub can show in place of its list. */
export const views: Record<ViewName, Type<PaymentView & object>> = table;
