/*
 * Sets up the choice of a wallet with a flight that is already held.
 */
import { inject } from '@angular/core';
import { SamplePurchase } from '../sample-purchase';
import { SampleStep } from './sample-step';

export { WalletPaymentComponent as default } from '../choice/wallet-payment.component';

export async function prepare(): Promise<void> {
  // Both are injected before the first `await`, after which `inject` has no context.
  const [purchases, steps] = [inject(SamplePurchase), inject(SampleStep)];
  await steps.flight('wallet', {}, await purchases.flight({}, { isHeld: true }));
}
