import { afterNextRender, Component, viewChild } from '@angular/core';
import { embeddedHub } from '../../hubs';
import { embeddedOpeners } from '../../openers/openers';
import { provideHub } from '../../provide-hub';
import { MmbRetailComponent } from './mmb-retail.component';

/** The grid for use inside any page. Loads when rendered, since Ionic's `ionViewWillEnter` is for pages. */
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

  /** To be called by the host when the traveller comes back to its page. */
  ionViewWillEnter(): Promise<void> {
    return this.grid().ionViewWillEnter();
  }
}
