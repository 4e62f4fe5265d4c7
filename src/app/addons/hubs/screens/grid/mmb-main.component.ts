import { afterNextRender, Component, viewChild } from '@angular/core';
import { embeddedHub } from '../../hubs';
import { embeddedOpeners } from '../../openers/openers';
import { provideHub } from '../../provide-hub';
import { MmbRetailComponent } from './mmb-retail.component';

/** The grid for any page that wants to place it. Only a page hears that it is entered, so this loads when it is drawn. */
@Component({
  selector: 'app-mmb-main',
  imports: [MmbRetailComponent],
  providers: provideHub(embeddedHub, embeddedOpeners),
  template: '<app-mmb-retail class="screen" />',
  host: { class: 'screen' },
})
export class MmbMainComponent {
  private readonly grid = viewChild.required(MmbRetailComponent);

  constructor() {
    afterNextRender(() => void this.ionViewWillEnter());
  }

  /** For the host to pass on when the traveller comes back to its page. */
  ionViewWillEnter(): Promise<void> {
    return this.grid().ionViewWillEnter();
  }
}
