import { Component, input } from '@angular/core';
import { IconComponent } from '../icon/icon.component';
import { PictureComponent } from '../picture.component';

/**
 * Shown where there is no content, or where something has failed: a picture, the reason, and advice. The
 * action, usually one `ion-button`, is placed inside.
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
  /** A picture of the asset store, in place of the usual one. */
  readonly picture = input<string>();
  readonly pictureAlt = input('');
  /** Or the name of an icon, which the caller must add with `addIcons`. */
  readonly icon = input<string>();
}
