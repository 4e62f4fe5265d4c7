import { Component, input } from '@angular/core';
import { IconComponent } from '../icon/icon.component';
import { PictureComponent } from '../picture.component';

/**
 * What stands where there is nothing to show, or where something failed: a picture, what it is, and what to do
 * next. The action, usually one `ion-button`, is placed inside.
 */
@Component({
  selector: 'app-empty-state',
  imports: [IconComponent, PictureComponent],
  templateUrl: './empty-state.component.html',
  styleUrl: './empty-state.component.css',
})
export class EmptyStateComponent {
  readonly heading = input.required<string>();
  readonly message = input<string>();
  /** A picture of the asset store in place of the flight that leads nowhere. */
  readonly picture = input<string>();
  readonly pictureAlt = input('');
  /** Or an icon, by its name; whoever names it adds it. */
  readonly icon = input<string>();
}
