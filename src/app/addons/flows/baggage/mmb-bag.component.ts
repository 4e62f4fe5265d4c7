/*
 * Frames the baggage page, while loading, picking and saving are left to `BaggageStore`. The store
 * is provided here, so every opening of the page starts with a new one and unsaved picks vanish
 * with the old. A chosen tile is coloured through its `aria-pressed` attribute, so what is seen
 * and what a screen reader says can't drift apart.
 */
import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { TranslatePipe } from '@ngx-translate/core';
import briefcaseOutline from 'ionicons/svg/briefcase-outline.svg' with { loader: 'text' };
import checkmarkOutline from 'ionicons/svg/checkmark-outline.svg' with { loader: 'text' };
import { EmptyStateComponent } from '../../../shared/empty/empty-state.component';
import { LoadFailedComponent } from '../../../shared/empty/load-failed.component';
import { addIcons, IconComponent } from '../../../shared/icon/icon.component';
import { MmbHeaderPaxComponent } from '../../../shared/passenger-header/mmb-header-pax.component';
import { PriceComponent } from '../../../shared/price.component';
import { HeldLabelComponent } from '../frame/held-label.component';
import { BaggageStore } from './baggage.store';

/** Extra baggage for everybody on one journey. */
@Component({
  selector: 'app-mmb-bag',
  imports: [
    EmptyStateComponent,
    HeldLabelComponent,
    IconComponent,
    IonButton,
    IonContent,
    IonFooter,
    LoadFailedComponent,
    MmbHeaderPaxComponent,
    PriceComponent,
    TranslatePipe,
  ],
  providers: [BaggageStore],
  templateUrl: './mmb-bag.component.html',
  styles: `
    .tile {
      display: grid;
      padding-block: var(--s3);
    }
    [aria-pressed='true'] .pic {
      background: var(--green-act);
      color: #fff;
    }
    .bone {
      height: 68px;
      border-radius: var(--r-card);
    }
  `,
  host: { class: 'screen' },
})
export class MmbBagComponent {
  /**
   * Creating the store reads the handover and starts loading, so a baggage handover must be in the
   * page state before this page is shown.
   */
  protected readonly store = inject(BaggageStore);

  constructor() {
    // Registered in the constructor, which runs before the template is rendered.
    addIcons({ briefcaseOutline, checkmarkOutline });
  }
}
