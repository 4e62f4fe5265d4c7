/*
 * Writes an amount with its currency, and on request the note that it covers a year. The digits
 * are formatted by the common service, and the size is passed to the shared stylesheet as a class.
 */
import { booleanAttribute, Component, inject, input } from '@angular/core';
import { CommonService } from './common.service';

/** A price of the community: always in rupiah, with the digits grouped as on the device. */
@Component({
  selector: 'app-programme-price',
  template: `
    <small>IDR</small>&ngsp;<b translate="no">{{ common.getPriceFormat(amount()) }}</b>
    @if (isYearly()) {
      <span> /12 months</span>
    }
  `,
  styleUrl: '../shared/price.component.css',
  styles: `
    /* The space in the text is wide enough. */
    small {
      margin: 0;
    }
    span {
      color: var(--ink-2);
      font-size: var(--t-s);
    }
  `,
  host: { '[class]': 'size()' },
})
export class ProgrammePriceComponent {
  protected readonly common = inject(CommonService);

  /**
   * May be missing, so a page can bind a price that hasn't loaded.
   */
  readonly amount = input<number | null>();
  /**
   * Adds the words only: the amount is not divided by twelve.
   */
  readonly isYearly = input(false, { transform: booleanAttribute });
  /**
   * Becomes the class of the host element, so these names must match the stylesheet.
   */
  readonly size = input<'small' | 'medium' | 'large'>('medium');
}
