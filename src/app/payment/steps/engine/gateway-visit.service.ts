import { DestroyRef, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { defer, delay, filter, firstValueFrom, map, merge, type Observable, of, tap, timer } from 'rxjs';
import { APP_CONFIG } from '../../../core/config/config';
import { Device } from '../../../platform/device';
import { InAppBrowser } from '../../../platform/in-app-browser';
import { SystemBrowser } from '../../../platform/system-browser';
import { payerIsBack } from '../../../travel/bookings/payer-is-back';
import { isReturnAddress, namesItinerary } from './gateway';

/** Milliseconds between checks of the gateway's window. On phones, the airline's time to note the payment. */
const patience = 3000;

export type VisitEnd = 'returned' | 'blocked' | 'left';

/** Opens a gateway and waits for the payer to come back, for as long as the step that provides it is there. */
@Injectable()
export class GatewayVisit {
  readonly #isPhone = inject(Device).isPhone;
  readonly #inApp = inject(InAppBrowser);
  readonly #system = inject(SystemBrowser);
  readonly #domain = inject(APP_CONFIG).airlineWebDomain;
  readonly #lifetime = inject(DestroyRef);

  /** Closing the gateway's page counts as a return. */
  async open(link: string): Promise<VisitEnd> {
    if (this.#lifetime.destroyed) return 'left';
    const visit = this.#isPhone ? this.#overTheApp(link) : this.#inAWindow(link);
    return firstValueFrom(visit.pipe(takeUntilDestroyed(this.#lifetime)), { defaultValue: 'left' });
  }

  #overTheApp(link: string): Observable<VisitEnd> {
    const escort = new AbortController();
    const closesAt = (address: string) => isReturnAddress(address, this.#domain);
    return defer(() =>
      this.#inApp.open(link, { closesAt, signal: escort.signal, disableOverscroll: false }),
    ).pipe(
      delay(patience),
      map(() => 'returned' as const),
      tap({ unsubscribe: () => escort.abort() }),
    );
  }

  #inAWindow(link: string): Observable<VisitEnd> {
    const page = this.#system.openWindow(link);
    if (!page) return of('blocked');
    const isOver = () => page.closed || showsItinerary(page);
    return merge(timer(patience, patience).pipe(filter(isOver)), payerIsBack()).pipe(
      // Leaves an unfinished gateway open: a payer who only glances at the app may still be paying there.
      tap(() => isOver() && page.close()),
      map(() => 'returned'),
    );
  }
}

function showsItinerary(page: Window): boolean {
  try {
    return namesItinerary(page.location.pathname);
  } catch {
    // The browser throws this error for the address of another site's page.
    return false;
  }
}
