/*
 * Lists the channels of one group and leads from a tapped channel to its steps. The page state
 * says which group is wanted, either by the group's name or by one of its channels, and the
 * payment options supply the groups once they are loaded. A tap overwrites that hand-over with the
 * channel and then navigates, so the detail page finds it, and a list created afterwards can still
 * work out the group.
 */
import { Component, computed, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import type { PaymentOptionCategory, PaymentOptionGroup } from 'contract/payment';
import { RoutePaths } from '../../core/constants/route-paths';
import { PageStateService } from '../../core/page-state/page-state.service';
import { injectWayBack } from '../../core/routing/way-back';
import { LoadFailedComponent } from '../../shared/empty/load-failed.component';
import { PageHeaderComponent } from '../../shared/header/page-header.component';
import { INSTRUCTIONS_HANDOVER, instructionsAddress } from '../../travel/payment/payment-instructions';
import { ChannelsLoadingComponent } from '../choice/channels-loading.component';
import { MethodRowComponent } from '../hub/method-row.component';
import { channelsOf, injectPaymentOptions } from '../purchase/payment-options';

/** The banks or the stores at which a held booking can be paid. */
@Component({
  selector: 'app-payment-instruction',
  imports: [
    ChannelsLoadingComponent,
    IonContent,
    LoadFailedComponent,
    MethodRowComponent,
    PageHeaderComponent,
  ],
  template: `
    <app-page-header pageTitle="Payment Instruction" (back)="back()" />
    <ion-content>
      <div class="page">
        <h2>Payment Channels</h2>
        @if (offer.hasFailed()) {
          <app-load-failed (retry)="offer.reload()" />
        } @else if (!offer.groups()) {
          <app-channels-loading />
        } @else if (paymentCategories().length) {
          <ul class="card list">
            @for (channel of paymentCategories(); track $index) {
              <li>
                <button
                  app-method-row
                  [logo]="channel.imageUrl"
                  [isAvailable]="channel.isAvailable"
                  (click)="selectCategories(channel)"
                >
                  {{ channel.name }}
                </button>
              </li>
            }
          </ul>
        }
      </div>
    </ion-content>
  `,
  styleUrl: './instructions.css',
})
export class PaymentInstructionComponent {
  readonly #pageState = inject(PageStateService);
  readonly #navigation = inject(NavController);
  /** Read once, since a chosen channel takes its place in the page state, where a later visit finds it. */
  readonly #wanted = this.#pageState.peek(INSTRUCTIONS_HANDOVER).paymentName;

  protected readonly back = injectWayBack(RoutePaths.HOME_PUBLIC_PATH);
  /**
   * The template asks `hasFailed()` before `groups()`, so a failed request shows the retry button
   * rather than an endless loading placeholder.
   */
  protected readonly offer = injectPaymentOptions();
  /**
   * Computed anew when the groups arrive or are reloaded; until then `channelsOf` is given
   * undefined. If several groups match, as when one channel name occurs in two of them, the last
   * group wins.
   */
  protected readonly paymentCategories = computed(() =>
    channelsOf(this.offer.groups()?.findLast((group) => this.#isWanted(group))),
  );

  protected selectCategories(paymentName: PaymentOptionCategory): void {
    // This must come before the navigation, since the detail page reads the hand-over as soon as
    // it is created. The whole channel is stored, because that page takes the steps from its
    // description.
    this.#pageState.replace(INSTRUCTIONS_HANDOVER, { paymentName });
    // In an array, since with a plain path Ionic would drop the booking's code from the query.
    void this.#navigation.navigateForward([`${instructionsAddress}/payment-instruction-detail`], {
      queryParamsHandling: 'preserve',
    });
  }

  #isWanted({ name, categories }: PaymentOptionGroup): boolean {
    const wanted = this.#wanted;
    // A group's name is compared directly. After a tap the state holds a channel instead, so the
    // group is found by its content: with 'Sentramart' stored, the group 'Retail' matches and all
    // its channels are listed again. Names are compared because a reloaded list may hold other
    // objects for the same channels.
    return typeof wanted === 'object' ? categories.some((one) => one.name === wanted.name) : name === wanted;
  }
}
