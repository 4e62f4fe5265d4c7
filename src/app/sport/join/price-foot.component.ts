import { Component, input } from '@angular/core';
import { IonFooter } from '@ionic/angular/ion-footer';
import { ProgrammePriceComponent } from '../programme-price.component';

/** The foot of a page or sheet that sells a membership: what it costs, and the button placed inside. */
@Component({
  selector: 'app-price-foot',
  imports: [IonFooter, ProgrammePriceComponent],
  template: `
    <ion-footer>
      <div class="foot">
        <div class="row between">
          <span class="s muted" lang="id">Total harga</span>
          <app-programme-price size="large" [amount]="price()" />
        </div>
        <ng-content />
      </div>
    </ion-footer>
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class PriceFootComponent {
  readonly price = input<number | null>();
}
