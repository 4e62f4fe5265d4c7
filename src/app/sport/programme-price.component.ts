import { booleanAttribute, Component, inject, input } from '@angular/core';
import { CommonService } from './common.service';

/** What the community asks for: always rupiah, with the digits as the device groups them. */
@Component({
  selector: 'app-programme-price',
  template: `
    <small>IDR</small>&ngsp;<b>{{ common.getPriceFormat(amount()) }}</b>
    @if (isYearly()) {
      <span> /12 months</span>
    }
  `,
  styleUrl: '../shared/price.component.css',
  styles: `
    /* The blank is room enough. */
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

  readonly amount = input<number | null>();
  readonly isYearly = input(false, { transform: booleanAttribute });
  readonly size = input<'small' | 'medium' | 'large'>('medium');
}
