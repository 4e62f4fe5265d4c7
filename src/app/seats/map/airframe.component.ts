import { Component, input } from '@angular/core';
import type { Cabin } from './cabins';

/** An aircraft from above, nose up, around the element's content. Narrow screens cut off its wings. */
@Component({
  selector: 'app-airframe',
  templateUrl: './airframe.component.html',
  styleUrl: './airframe.component.css',
  host: {
    '[style.--hull.px]': 'cabin().hull.width',
    '[style.--wings-at.%]': 'cabin().hull.wingsAt * 100',
  },
})
export class AirframeComponent {
  readonly cabin = input.required<Cabin>();

  protected readonly sides = ['left', 'right'];
}
