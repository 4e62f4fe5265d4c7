/*
 * Builds its three texts from a single translation key made of the obstacle, and only emits the
 * button's click, so that the parent decides where the way on leads.
 */
import { Component, computed, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { EmptyStateComponent } from '../../shared/empty/empty-state.component';
import type { Offers } from './offers';

/** Replaces the channels if none accepts the amount due: tells why, and offers a way on. */
@Component({
  selector: 'app-no-channel',
  imports: [EmptyStateComponent, IonButton, TranslatePipe],
  template: `
    <app-empty-state class="card" [heading]="text() | translate" [message]="text() + '.advice' | translate">
      <ion-button fill="outline" (click)="wayOn.emit()">{{ text() + '.way_on' | translate }}</ion-button>
    </app-empty-state>
  `,
})
export class NoChannelComponent {
  readonly obstacle = input.required<NonNullable<Offers['obstacle']>>();
  readonly wayOn = output();
  /**
   * For 'agency' the heading is payment.obstacle.agency, and the template adds .advice and .way_on
   * to it: each new obstacle needs all three texts.
   */
  protected readonly text = computed(() => `payment.obstacle.${this.obstacle()}`);
}
