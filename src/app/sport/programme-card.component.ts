/*
 * Draws a programme with its picture, name, period and yearly price. It has no events of its own:
 * the button or list around it handles the tap. The lock and the "Join Now" badge are marks only
 * and depend on separate inputs, so a card can show both, and neither stops a tap.
 */
import { booleanAttribute, Component, inject, input } from '@angular/core';
import addOutline from 'ionicons/svg/add-outline.svg' with { loader: 'text' };
import lockClosed from 'ionicons/svg/lock-closed.svg' with { loader: 'text' };
import type { SportProgramme } from 'contract/sport';
import { addIcons, IconComponent } from '../shared/icon/icon.component';
import { PictureComponent } from '../shared/picture.component';
import { CommonService } from './common.service';
import { ProgrammePriceComponent } from './programme-price.component';

/** The card of a programme, for use in a button or a list. */
@Component({
  selector: 'app-programme-card',
  imports: [IconComponent, PictureComponent, ProgrammePriceComponent],
  template: `
    <span class="picture">
      <app-picture [path]="programme().image" alt="" [width]="600" [height]="260" cover />
      @if (isLocked()) {
        <app-icon name="lock-closed" />
      }
    </span>
    <span class="row between wrap text">
      <span>
        <b class="name">{{ programme().name }}</b>
        <small class="muted">Expires in {{ common.getExpireInMonths(programme().period) }}</small>
      </span>
      @if (canJoin()) {
        <span class="badge"><app-icon name="add-outline" /> Join Now</span>
      }
      <app-programme-price [amount]="programme().price" isYearly />
    </span>
  `,
  styleUrl: './programme-card.component.css',
  host: { lang: 'en' },
})
export class ProgrammeCardComponent {
  protected readonly common = inject(CommonService);

  /**
   * Required, as the template reads its fields without a check.
   */
  readonly programme = input.required<SportProgramme>();
  /**
   * The transform lets a template write the bare attribute: `canJoin` alone counts as true, and
   * the text "false" as false.
   */
  readonly canJoin = input(false, { transform: booleanAttribute });
  /** Whether the viewer needs an account first. */
  readonly isLocked = input(false, { transform: booleanAttribute });

  constructor() {
    // Both are registered even if neither mark is shown, since the inputs can change later.
    addIcons({ addOutline, lockClosed });
  }
}
