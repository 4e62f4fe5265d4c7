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

/** What a hub's screen provides for itself. Its route provides the hub and its openers. */
export const hubProviders = [HubStore, HubMenuStore, FlowHost];

/**
 * What the list and the grid have in common: the states before their tiles, the way to payment, and the place of
 * the flow that is open. They bring a header (`slot="header"`), their tiles, and perhaps a total (`slot="total"`).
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
  /** The booking didn't load, and the traveller wants to enter anew. */
  readonly retry = output();

  constructor() {
    addIcons({ caretForward });
  }
}
