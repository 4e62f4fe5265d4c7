/*
 * Presents a tile that was computed elsewhere and leaves every change to its parent, which hears
 * of a wish through `open`, with the place to edit, or `remove`.
 */
import { Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PricePipe } from '../../../../core/money/price.pipe';
import { PictureComponent } from '../../../../shared/picture.component';
import { PriceComponent } from '../../../../shared/price.component';
import type { Where } from '../../openers/hub-menu.store';
import type { ListTile } from './list-tiles';

/** One add-on in the list: its name, its price, and the buttons that open its flow. */
@Component({
  selector: 'app-list-tile',
  imports: [PictureComponent, PriceComponent, PricePipe, TranslatePipe],
  templateUrl: './list-tile.component.html',
  styleUrl: './list-tile.component.css',
  host: {
    role: 'group',
    '[attr.aria-labelledby]': 'labelId',
    '[class.greyed]': 'isGreyed() && !tile().rows.length',
  },
})
export class ListTileComponent {
  /**
   * Shared by all instances and never reset, so that each label has an id of its own: `add-on-0`,
   * then `add-on-1`.
   */
  static #count = 0;

  readonly tile = input.required<ListTile>();
  readonly isGreyed = input(false);
  readonly isRemovable = input(false);
  readonly open = output<Where>();
  readonly remove = output();

  protected readonly labelId = `add-on-${ListTileComponent.#count++}`;
  /**
   * Compared with undefined, because a free seat has the price 0 and still counts as priced.
   */
  protected readonly isPriced = computed(() => this.tile().price !== undefined);
}
