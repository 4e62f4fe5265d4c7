/*
 * Shows the numbered steps for paying at one channel, which the list page has put in the page
 * state before it navigates here. The hand-over is read once, when the component is created, and
 * nothing is loaded from the airline for the steps. If the hand-over holds the name of a group
 * instead of a channel, the page keeps its header and leaves the content empty.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { RoutePaths } from '../../core/constants/route-paths';
import { PageStateService } from '../../core/page-state/page-state.service';
import { injectWayBack } from '../../core/routing/way-back';
import { PageHeaderComponent } from '../../shared/header/page-header.component';
import { PictureComponent } from '../../shared/picture.component';
import { INSTRUCTIONS_HANDOVER } from '../../travel/payment/payment-instructions';

/** How to pay at one bank or store, step by step. */
@Component({
  selector: 'app-payment-instruction-detail',
  imports: [IonContent, PageHeaderComponent, PictureComponent],
  template: `
    <app-page-header pageTitle="Payment Instruction" (back)="back()" />
    <ion-content>
      @if (channel) {
        <div class="page">
          <h2>Payment Channel</h2>
          <div class="card tile">
            <app-picture alt="" [path]="channel.imageUrl" [width]="44" [height]="44" />
            <b translate="no">{{ channel.name }}</b>
          </div>
          <h2>Instruction</h2>
          @if (channel.description.length) {
            <ol class="card list">
              @for (line of channel.description; track $index) {
                <li>
                  <b>{{ $index + 1 }}.&nbsp;</b>{{ line }}
                </li>
              }
            </ol>
          }
        </div>
      }
    </ion-content>
  `,
  styleUrl: './instructions.css',
})
export class PaymentInstructionDetailComponent {
  readonly #paymentName = inject(PageStateService).peek(INSTRUCTIONS_HANDOVER).paymentName;

  protected readonly channel = typeof this.#paymentName === 'object' ? this.#paymentName : undefined;
  protected readonly back = injectWayBack(RoutePaths.HOME_PUBLIC_PATH);
}
