import { inject, type Signal, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import type { PaymentOptionGroup } from 'contract/payment';
import { BehaviorSubject, catchError, EMPTY, startWith, switchMap } from 'rxjs';
import { PaymentService } from '../../api/payment.service';
import { Logger } from '../../core/log/logger';
import type { ListedChannel } from './payment-method-handover';

const log = new Logger('PaymentOptions');

export interface PaymentOptions {
  /** Undefined until the airline has answered, and after a failure. */
  readonly groups: Signal<PaymentOptionGroup[] | undefined>;
  readonly hasFailed: Signal<boolean>;
  reload(): void;
}

/** Asks the airline for its banks and stores. */
export function injectPaymentOptions(): PaymentOptions {
  const payments = inject(PaymentService);
  const hasFailed = signal(false);
  const asked = new BehaviorSubject<void>(undefined);
  const ask = () =>
    payments.getPaymentContent().pipe(
      catchError((failure: unknown) => {
        log.error(failure);
        hasFailed.set(true);
        return EMPTY;
      }),
      startWith(undefined),
    );
  return {
    groups: toSignal(asked.pipe(switchMap(ask))),
    hasFailed,
    reload() {
      hasFailed.set(false);
      asked.next();
    },
  };
}

export function atmBanks(groups: readonly PaymentOptionGroup[]): ListedChannel[] {
  return channelsOf(groups.findLast(({ name }) => name === 'ATM'));
}

export function stores(groups: readonly PaymentOptionGroup[]): ListedChannel[] {
  return channelsOf(groups.findLast(({ name }) => name === 'Retail'));
}

/** The store that a retail address names, in whatever case. */
export function storeNamed(groups: readonly PaymentOptionGroup[], promo = ''): ListedChannel | undefined {
  return groups
    .filter(({ name }) => name === 'Retail')
    .flatMap(channelsOf)
    .find(({ name }) => name.toLowerCase() === promo.toLowerCase());
}

/** The banks or stores of a group, and whether they take payments now. */
export function channelsOf(group: PaymentOptionGroup | undefined): ListedChannel[] {
  const channels = (group?.categories ?? []).map((one) => ({ ...one, checked: false, isVisible: true }));
  if (group?.name !== 'ATM') return channels;
  // BCA's customers pay by its virtual account, and Permata takes no payments here.
  return channels
    .filter(({ name }) => name !== 'PERMATA ATM')
    .map((bank) => ({ ...bank, isAvailable: bank.name !== 'ATM BCA' }));
}
