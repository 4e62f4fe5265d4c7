/*
 * Draws one way to pay as a button with a picture, a projected name and an arrow. A logo wins over
 * an icon, and also marks the name as not to be translated. When the row is unavailable, the
 * button is disabled, the arrow goes, and a standard text takes the place of the note.
 */
import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import chevronForwardOutline from 'ionicons/svg/chevron-forward-outline.svg' with { loader: 'text' };
import { addIcons, IconComponent } from '../../shared/icon/icon.component';
import { PictureComponent } from '../../shared/picture.component';

/** A line of a hub's list that leads on: a logo or an icon, and a name. */
@Component({
  selector: 'button[app-method-row]',
  imports: [IconComponent, PictureComponent, TranslatePipe],
  template: `
    <span class="pic">
      @if (logo(); as logo) {
        <app-picture [path]="logo" alt="" [width]="44" [height]="44" />
      } @else {
        <app-icon [name]="icon()" />
      }
    </span>
    <span>
      <!-- A logo goes with the name of a bank, a store or a wallet. -->
      <b [attr.translate]="logo() ? 'no' : null"><ng-content /></b>
      @if (!isAvailable()) {
        <small class="muted">{{ 'label.common.notAvailable' | translate }}</small>
      } @else if (note()) {
        <small class="muted" lang="id">{{ note() }}</small>
      }
    </span>
    @if (isAvailable()) {
      <app-icon class="muted" name="chevron-forward-outline" />
    }
  `,
  styles: `
    :host {
      text-align: start;
    }
    .pic {
      overflow: hidden;
      font-size: 22px;
    }
    small {
      display: block;
    }
  `,
  host: { class: 'tile', type: 'button', '[disabled]': '!isAvailable()' },
})
export class MethodRowComponent {
  readonly logo = input<string>();
  readonly icon = input<string>();
  readonly isAvailable = input(true);
  /** Under the name, in Indonesian for everybody. */
  readonly note = input<string>();

  /**
   * Registers the arrow alone. A page that passes the name of another icon has to add that icon
   * itself, as the hub pages do in their constructors.
   */
  constructor() {
    addIcons({ chevronForwardOutline });
  }
}
