/*
 * Lists the channels that the given `ChannelList` and the promotion leave, and hands the chosen
 * one to the store. The list, the offer and the chosen name feed a chain of computed values, so
 * the page follows when the offer arrives or is loaded again. With no options it shows a retry
 * after a failure or a placeholder while loading, and for another payment type it shows neither.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { LoadFailedComponent } from '../../shared/empty/load-failed.component';
import { injectPaymentOptions } from '../purchase/payment-options';
import { bindingPromoCode } from '../purchase/promotion-link';
import { channelHandover, type ChannelList, visibleChannels } from './channel-lists';
import { ChannelsLoadingComponent } from './channels-loading.component';
import { ChoicePageComponent } from './choice-page.component';
import { ChoiceStore } from './choice.store';
import { OptionListComponent } from './option-list.component';

/** The choice of one of the airline's banks or stores. "Next" leads to its terms. */
@Component({
  selector: 'app-channel-choice',
  imports: [
    ChannelsLoadingComponent,
    ChoicePageComponent,
    LoadFailedComponent,
    OptionListComponent,
    TranslatePipe,
  ],
  template: `
    @let heading = ('page.book.label.flight_payment_with' | translate) + ' ' + (list().method | translate);
    <app-choice-page [heading]="isOffered() ? heading : ''" [validation]="!!chosen()" (next)="next()">
      @if (options().length) {
        <app-option-list class="card" [label]="heading" [options]="options()" [(chosen)]="name" />
      } @else if (isOffered() && offer.hasFailed()) {
        <app-load-failed (retry)="offer.reload()" />
      } @else if (isOffered() && !offer.groups()) {
        <app-channels-loading />
      }
    </app-choice-page>
  `,
  styles: ':host { display: contents }',
})
export class ChannelChoiceComponent {
  readonly #store = inject(ChoiceStore);
  readonly #promoCode = bindingPromoCode();

  readonly list = input.required<ChannelList>();

  protected readonly offer = injectPaymentOptions();
  /**
   * Only the name is kept, bound both ways to the option list. The channel itself is looked up in
   * `chosen`.
   */
  protected readonly name = signal<string | undefined>(undefined);
  protected readonly isOffered = computed(() => this.#store.handover.paymentType === this.list().paymentType);

  /**
   * Until the groups have loaded an empty list stands in for them.
   */
  readonly #channels = computed(() =>
    this.isOffered() ? visibleChannels(this.list(), this.offer.groups() ?? [], this.#promoCode) : [],
  );
  /**
   * A list that doesn't heed availability shows each channel as available: for `storeList`, false
   * becomes true, while `bankList` keeps its false. The channels themselves are left as they are.
   */
  protected readonly options = computed(() =>
    this.#channels().map((one) => ({
      ...one,
      isAvailable: one.isAvailable || !this.list().heedsAvailability,
    })),
  );
  /**
   * Becomes undefined when the name is no longer among the channels, which also turns "Next" off.
   */
  protected readonly chosen = computed(() => this.#channels().find(({ name }) => name === this.name()));

  protected next(): void {
    const { handover, otherData } = this.#store;
    const chosen = this.chosen();
    if (chosen) void this.#store.next(() => channelHandover(handover, otherData, chosen));
  }
}
