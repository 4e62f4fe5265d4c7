import { Component, computed, input, signal } from '@angular/core';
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
  /** In place of the flight that leads nowhere, which still shows when the picture can't be had. */
  readonly picture = input<string>();
  readonly pictureAlt = input('');
  /** Or an icon, by its name; whoever names it adds it. */
  readonly icon = input<string>();

  protected readonly lostPicture = signal('');
  protected readonly shownPicture = computed(() =>
    this.picture() === this.lostPicture() ? undefined : this.picture(),
  );
}
