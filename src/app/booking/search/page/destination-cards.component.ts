/*
 * Draws a list of places as buttons and reports the one that was tapped, leaving loading and
 * navigation to its host. Places that have already come stay visible while more load, with three
 * blank cards after them. The message for an empty list needs both an ended load and no places, so
 * it doesn't flash up at the start.
 */
import { booleanAttribute, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { DestinationEntry } from 'contract/routes';
import { EmptyStateComponent } from '../../../shared/empty/empty-state.component';
import { PictureComponent } from '../../../shared/picture.component';

/** Places to fly to, each a picture with its name: in a grid, or in one row that scrolls `sideways`. */
@Component({
  selector: 'app-destination-cards',
  imports: [EmptyStateComponent, PictureComponent, TranslatePipe],
  template: `
    @for (place of places(); track $index) {
      <!-- Chromium takes no name from the text of a card that is still out of sight. -->
      <button type="button" class="place" [attr.aria-label]="place.name" (click)="chosen.emit(place)">
        <app-picture [path]="place.imgPath" alt="" [width]="160" [height]="110" cover />
        <b>{{ place.name }}</b>
      </button>
    }
    @if (isLoading()) {
      @for (card of [1, 2, 3]; track card) {
        <span class="place bone"></span>
      }
    } @else if (!places().length) {
      <app-empty-state [heading]="'page.schedule.label.empty_flight_notice' | translate" />
    }
  `,
  styleUrl: './destination-cards.component.css',
  host: { '[class.sideways]': 'sideways()', '[attr.aria-busy]': 'isLoading()' },
})
export class DestinationCardsComponent {
  readonly places = input.required<readonly DestinationEntry[]>();
  /** Whether more places are loading. */
  readonly isLoading = input.required<boolean>();
  /**
   * The transform lets a host write the bare attribute: its empty text counts as true, while
   * "false" counts as false.
   */
  readonly sideways = input(false, { transform: booleanAttribute });
  /**
   * Emits the whole entry, so that the host needn't look it up again.
   */
  readonly chosen = output<DestinationEntry>();
}
