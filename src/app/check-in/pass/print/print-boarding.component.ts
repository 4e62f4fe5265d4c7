/*
 * Shows the boarding passes that the query parameters of the address ask for. Each emission of the
 * query is turned into a booking code and two numbers and handed to the store, which the component
 * provides itself, so every page instance has its own. The template follows the store's signals:
 * the passes first, and below them placeholders while something is waiting, a failure, or an empty
 * state if there is no pass. Both retry events end in the same store method, which works out what
 * is missing.
 */
import { Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { meant } from '../../../core/meant';
import { injectWayBack } from '../../../core/routing/way-back';
import { EmptyStateComponent } from '../../../shared/empty/empty-state.component';
import { LoadFailedComponent } from '../../../shared/empty/load-failed.component';
import { PageHeaderComponent } from '../../../shared/header/page-header.component';
import { loadAdvice } from '../../../travel/bookings/load-failure';
import { CHECKIN_FLOW } from '../../checkin-flow';
import { PassComponent } from './pass.component';
import { PrintBoardingStore } from './print-boarding.store';

/** The boarding passes of one passenger for one journey, in the order in which they are needed. */
@Component({
  selector: 'app-flight-boarding-pass-print-boarding',
  imports: [
    EmptyStateComponent,
    IonContent,
    LoadFailedComponent,
    PageHeaderComponent,
    PassComponent,
    TranslatePipe,
  ],
  providers: [PrintBoardingStore],
  template: `
    <app-page-header pageTitle="Boarding Pass" (back)="goBack()" />
    <ion-content>
      <!-- With a tabindex, the keyboard can scroll a pass, which may contain nothing to focus. -->
      <div class="page wide" tabindex="0">
        @for (pass of store.passes(); track pass.position) {
          <app-pass [pass]="pass" (retry)="store.retry()" />
        }
        @if (store.isWaiting()) {
          <div class="stack" aria-hidden="true">
            <i class="bone greeting"></i>
            <i class="bone ticket"></i>
          </div>
        } @else if (store.hasFailed()) {
          <app-load-failed [message]="advice(store.failure())" (retry)="store.retry()" />
        } @else if (!store.passes().length) {
          <app-empty-state
            class="card"
            [heading]="'pass.none' | translate"
            [message]="'pass.none.advice' | translate"
          />
        }
      </div>
    </ion-content>
  `,
  styles: `
    .page {
      --wide: 960px;
    }
    app-pass + app-pass {
      margin-top: var(--s3);
      padding-top: var(--s6);
      border-top: 2px dashed color-mix(in srgb, var(--ink-3) 40%, transparent);
    }
    .greeting {
      width: 60%;
      height: 48px;
    }
    .ticket {
      height: 420px;
      border-radius: var(--r-sheet);
    }
  `,
})
export class PrintBoardingComponent {
  protected readonly store = inject(PrintBoardingStore);
  protected readonly advice = loadAdvice;
  readonly #pages = inject(CHECKIN_FLOW).pages;
  #code = '';
  /**
   * Passed as a function because the code is still empty when this field is initialised. A string
   * built here would end in `?pnr=` for good.
   */
  protected readonly goBack = injectWayBack(() => `${this.#pages.passList}?pnr=${this.#code}`);

  /**
   * Without an argument, takeUntilDestroyed needs an injection context, so the subscription is
   * made here and not in a later hook.
   */
  constructor() {
    // Emits at each return, too, and for a link to another pass while one is open.
    inject(ActivatedRoute)
      .queryParamMap.pipe(takeUntilDestroyed())
      .subscribe((query) => {
        this.#code = meant.bookingCode(query.get('pnr') ?? '');
        // The store compares `paxidx` with passenger numbers by `===`, so the text '1' would never
        // match 1. An absent parameter gives 0, as Number(null) is 0. A call drops the passes
        // shown so far and loads the booking anew, even for the same address.
        this.store.enter({
          code: this.#code,
          paxidx: Number(query.get('paxidx')),
          selectedJourneyIdx: Number(query.get('selectedJourneyIdx')),
        });
      });
  }
}
