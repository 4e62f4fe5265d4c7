import { Component, input } from '@angular/core';
import { ProgrammePriceComponent } from './programme-price.component';

/** The price of a membership above the button inside, for the footer of a page or sheet. */
@Component({
  selector: 'app-price-foot',
  imports: [ProgrammePriceComponent],
  template: `
    <div class="foot">
      <div class="row between">
        <span class="s muted" lang="id">Total harga</span>
        <app-programme-price size="large" [amount]="price()" />
      </div>
      <ng-content />
    </div>
  `,
})
export class PriceFootComponent {
  readonly price = input<number | null>();
}
