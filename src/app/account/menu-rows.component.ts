import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import chevronForwardOutline from 'ionicons/svg/chevron-forward-outline.svg' with { loader: 'text' };
import { addIcons, IconComponent } from '../shared/icon/icon.component';
import { PictureComponent } from '../shared/picture.component';

export interface MenuRow {
  /** A text, or its key. */
  label: string;
  /** The path of a picture. Without one, `icon` names an icon that the page has added. */
  sign?: string;
  icon?: string;
  /** The current choice: a text, or its key. */
  value?: string;
  /** Without it, the row is disabled. */
  open?: () => unknown;
}

/** The rows of a menu, each with a picture or an icon. */
@Component({
  selector: 'app-menu-rows',
  imports: [IconComponent, PictureComponent, TranslatePipe],
  template: `
    @for (row of rows(); track row.label) {
      <button type="button" class="tile" [disabled]="!row.open" (click)="row.open?.()">
        <span class="pic">
          @if (row.sign) {
            <app-picture [path]="row.sign" alt="" [width]="26" [height]="26" />
          } @else {
            <app-icon [name]="row.icon" />
          }
        </span>
        <b>{{ row.label | translate }}</b>
        <span class="row muted s">
          {{ row.value && (row.value | translate) }}
          @if (row.open) {
            <app-icon name="chevron-forward-outline" />
          }
        </span>
      </button>
    }
  `,
  host: { class: 'card list' },
})
export class MenuRowsComponent {
  readonly rows = input.required<readonly MenuRow[]>();

  constructor() {
    addIcons({ chevronForwardOutline });
  }
}
