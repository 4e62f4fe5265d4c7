import { Component, computed, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import type { PaymentOptionCategory, PaymentOptionGroup } from 'contract/payment';
import chevronForwardOutline from 'ionicons/svg/chevron-forward-outline.svg' with { loader: 'text' };
import { RoutePaths } from '../../core/constants/route-paths';
import { PageStateService } from '../../core/page-state/page-state.service';
import { injectWayBack } from '../../core/routing/way-back';
import { LoadFailedComponent } from '../../shared/empty/load-failed.component';
import { PageHeaderComponent } from '../../shared/header/page-header.component';
import { addIcons, IconComponent } from '../../shared/icon/icon.component';
import { PictureComponent } from '../../shared/picture.component';
import { INSTRUCTIONS_HANDOVER, instructionsAddress } from '../../travel/payment/payment-instructions';
import { ChannelsLoadingComponent } from '../choice/channels-loading.component';
import { injectPaymentOptions } from '../purchase/payment-options';

/** The banks or the stores at which a held booking can be paid. */
@Component({
  selector: 'app-payment-instruction',
  imports: [
    ChannelsLoadingComponent,
    IconComponent,
    IonContent,
    LoadFailedComponent,
    PageHeaderComponent,
    PictureComponent,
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
                <button type="button" class="tile" (click)="selectCategories(channel)">
                  <app-picture alt="" [path]="channel.imageUrl" [width]="44" [height]="44" />
                  <b>{{ channel.name }}</b>
                  <app-icon class="muted" name="chevron-forward-outline" />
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
  protected readonly offer = injectPaymentOptions();
  protected readonly paymentCategories = computed(
    () => this.offer.groups()?.findLast((group) => this.#isWanted(group))?.categories ?? [],
  );

  constructor() {
    addIcons({ chevronForwardOutline });
  }

  protected selectCategories(paymentName: PaymentOptionCategory): void {
    this.#pageState.replace(INSTRUCTIONS_HANDOVER, { paymentName });
    // In an array, since with a plain path Ionic would drop the booking's code from the query.
    void this.#navigation.navigateForward([`${instructionsAddress}/payment-instruction-detail`], {
      queryParamsHandling: 'preserve',
    });
  }

  #isWanted({ name, categories }: PaymentOptionGroup): boolean {
    const wanted = this.#wanted;
    return typeof wanted === 'object' ? categories.some((one) => one.name === wanted.name) : name === wanted;
  }
}
