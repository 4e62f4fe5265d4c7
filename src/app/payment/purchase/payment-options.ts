import { inject, type Signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import type { PaymentOptionGroup } from 'contract/payment';
import { catchError, of } from 'rxjs';
import { PaymentService } from '../../api/payment.service';
import { Logger } from '../../core/log/logger';
import type { ListedChannel } from './payment-method-handover';

const log = new Logger('PaymentOptions');

/** Asks the airline for its banks and stores. Undefined until it has answered, and none when it fails. */
export function injectPaymentOptions(): Signal<PaymentOptionGroup[] | undefined> {
  const none = (failure: unknown) => {
    log.error(failure);
    return of([]);
  };
  return toSignal(inject(PaymentService).getPaymentContent().pipe(catchError(none)));
}

/** BCA's customers pay by its virtual account, and Permata takes no payments here. */
export function atmBanks(groups: readonly PaymentOptionGroup[]): ListedChannel[] {
  return listed(groups.findLast(({ name }) => name === 'ATM'))
    .filter(({ name }) => name !== 'PERMATA ATM')
    .map((bank) => ({ ...bank, isAvailable: bank.name !== 'ATM BCA' }));
}

export function stores(groups: readonly PaymentOptionGroup[]): ListedChannel[] {
  return listed(groups.findLast(({ name }) => name === 'Retail'));
}

/** The store that a retail address names, in whatever case. */
export function storeNamed(groups: readonly PaymentOptionGroup[], promo = ''): ListedChannel | undefined {
  return groups
    .filter(({ name }) => name === 'Retail')
    .flatMap(listed)
    .find(({ name }) => name.toLowerCase() === promo.toLowerCase());
}

function listed(group: PaymentOptionGroup | undefined): ListedChannel[] {
  return (group?.categories ?? []).map((category) => ({ ...category, checked: false, isVisible: true }));
}
