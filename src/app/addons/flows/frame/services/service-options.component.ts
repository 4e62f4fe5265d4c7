import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PictureComponent } from '../../../../shared/picture.component';
import { PriceComponent } from '../../../../shared/price.component';
import { HeldLabelComponent } from '../held-label.component';

/** One service as the passenger in hand sees it. Every text is a key, or a text as it is. */
export interface ServiceOption {
  code: string;
  logo?: string;
  title: string;
  text?: string;
  /** Why it has no price, or can't be had. */
  note?: string;
  /** Rupiah. */
  price?: number;
  isChosen: boolean;
  /** It is on the booking. */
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
  /** The words of each service's link to its terms. Without them there is none. */
  readonly link = input('');
  /** Stands before each price. */
  readonly sign = input('');

  /** Both tell the code. */
  readonly chosen = output<string>();
  readonly info = output<string>();

  protected readonly group = `services-${groups++}`;
}
