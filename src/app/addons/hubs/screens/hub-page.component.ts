import { NgComponentOutlet } from '@angular/common';
import { Component, inject, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { TranslatePipe } from '@ngx-translate/core';
import caretForward from 'ionicons/svg/caret-forward.svg' with { loader: 'text' };
import { LoadFailedComponent } from '../../../shared/empty/load-failed.component';
import { addIcons, IconComponent } from '../../../shared/icon/icon.component';
import { LoaderComponent } from '../../../shared/loader/loader.component';
import { HubStore } from '../engine/hub.store';
import { FlowHost } from '../openers/flow-host';
import { HubMenuStore } from '../openers/hub-menu.store';

/** The providers of a hub's screen. Its route provides the hub and the openers. */
export const hubProviders = [HubStore, HubMenuStore, FlowHost];

/**
 * The common frame of the list and the grid: the states before their tiles, the way to payment, and the place
 * of an open flow. They add a header (`slot="header"`), their tiles, and perhaps a total (`slot="total"`).
 */
@Component({
  selector: 'app-hub-page',
  imports: [
    IconComponent,
    IonButton,
    IonContent,
    IonFooter,
    LoaderComponent,
    LoadFailedComponent,
    NgComponentOutlet,
    TranslatePipe,
  ],
  templateUrl: './hub-page.component.html',
  styleUrl: './hub-page.component.css',
})
export class HubPageComponent {
  protected readonly hub = inject(HubStore);
  protected readonly menu = inject(HubMenuStore);
  protected readonly flow = inject(FlowHost).page;

  /** A key, or a text as it is. */
  readonly payment = input('page.book.label.flight_mmb_payment');
  /** Emitted if the booking couldn't be loaded and the traveller tries again. */
  readonly retry = output();

  constructor() {
    addIcons({ caretForward });
  }
}
