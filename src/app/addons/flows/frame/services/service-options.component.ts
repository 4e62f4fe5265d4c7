import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PictureComponent } from '../../../../shared/picture.component';
import { PriceComponent } from '../../../../shared/price.component';
import { HeldLabelComponent } from '../held-label.component';

/** One service as the selected passenger sees it. Each text may be a key. */
export interface ServiceOption {
  code: string;
  logo?: string;
  title: string;
  text?: string;
  /** Why it has no price, or can't be chosen. */
  note?: string;
  /** Rupiah. */
  price?: number;
  isChosen: boolean;
  /** Whether the booking has it. */
  isHeld?: boolean;
  /** `locked` can't be chosen; `greyed` takes no tap at all, not even on its link. */
  state: 'open' | 'locked' | 'greyed';
}

let groups = 0;

/** Services of which a passenger takes one. */
@Component({
  selector: 'app-service-options',
  imports: [HeldLabelComponent, PictureComponent, PriceComponent, TranslatePipe],
  templateUrl: './service-options.component.html',
  styleUrls: ['../../../../shared/forms/choice-card.css', './service-options.component.css'],
  host: { class: 'stack', role: 'radiogroup', '[attr.aria-label]': 'label()' },
})
export class ServiceOptionsComponent {
  readonly options = input.required<readonly ServiceOption[]>();
  /** What screen readers call the group. */
  readonly label = input.required<string>();
  /** The text of each service's link to its terms. If empty, there is no link. */
  readonly link = input('');
  /** Shown before each price. */
  readonly sign = input('');

  /** Both emit the service's code. */
  readonly chosen = output<string>();
  readonly info = output<string>();

  protected readonly group = `services-${groups++}`;
}
