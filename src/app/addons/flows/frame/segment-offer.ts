import { DestroyRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import type { SsrAvailabilityResponse } from 'contract/addons';
import { AddOnService } from '../../../api/add-on.service';
import { isRefusal } from '../../../api/failures';
import { injectFailureReport } from '../../../core/http/failure-report';
import { CurrencyService } from '../../../core/money/currency.service';
import { PageStateService } from '../../../core/page-state/page-state.service';
import type { AddOnSegment } from '../../../travel/add-ons/add-on-segment';

/** Loads the meals or bags of a segment. Answers after the end of the page are ignored. */
export function injectSegmentOffer(
  call: 'getMealsAvailability' | 'getXtraBagsAvailability',
  onAnswer: (paxSsr: SsrAvailabilityResponse) => void,
) {
  const addOns = inject(AddOnService);
  const currency = inject(CurrencyService);
  const life = inject(DestroyRef);
  const pageState = inject(PageStateService);
  const report = injectFailureReport();
  const state = signal<'loading' | 'loaded' | 'failed'>('loading');

  function load({ segmentSellKey: SegmentSellKey }: AddOnSegment, Signature: string): void {
    state.set('loading');
    addOns[call]({ SegmentSellKey, Signature, DisplayCurrencyCode: currency.shownCurrency })
      .pipe(takeUntilDestroyed(life))
      .subscribe({
        next(paxSsr) {
          state.set('loaded');
          onAnswer(paxSsr);
        },
        error(failure: unknown) {
          state.set('failed');
          if (!isRefusal(failure)) return;
          // Another attempt would fail, too. The hub checks whether its session has ended, and closes if so.
          report(failure);
          pageState.publishUpdate({ status: 'refused', data: Signature });
        },
      });
  }

  return { state: state.asReadonly(), load };
}
