/*
 * Draws a person as a tile inside a native button, so the parent can handle the tap as a plain
 * click. The name needs both its parts; until then, the parent's own content and the add icon
 * stand in. Email and phone need just the first name, so they can appear beneath that content.
 */
import { booleanAttribute, Component, input } from '@angular/core';
import type { HotelContactPerson } from 'contract/hotel';
import { IconComponent } from '../../shared/icon/icon.component';

/** A button that shows a person, or its own content while there is no name. */
@Component({
  selector: 'button[app-hotel-person]',
  imports: [IconComponent],
  template: `
    @let who = person();
    <span class="pic"
      ><app-icon [name]="who.FirstName && who.LastName ? 'person-outline' : 'person-add-outline'"
    /></span>
    <span class="who">
      @if (who.FirstName && who.LastName) {
        <b translate="no">{{ namesTitle() ? who.Title : '' }} {{ who.FullName }}</b>
      } @else {
        <span class="muted"><ng-content /></span>
      }
      @if (who.FirstName) {
        <small class="muted" translate="no">{{ who.Email }}</small>
        <small class="muted" translate="no">{{ who.Phone }}</small>
      }
    </span>
    <app-icon class="muted" name="chevron-forward-outline" />
  `,
  styles: `
    .who {
      display: grid;
      overflow-wrap: anywhere;
    }
  `,
  host: { type: 'button', class: 'card tile', 'aria-haspopup': 'dialog' },
})
export class HotelPersonComponent {
  readonly person = input.required<HotelContactPerson>();
  /**
   * A bare `namesTitle` attribute counts as true. An undefined title renders as nothing.
   */
  readonly namesTitle = input(false, { transform: booleanAttribute });
}
