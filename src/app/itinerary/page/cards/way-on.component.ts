/*
 * Draws a full-width button from an icon, a heading and a description, and tells the parent of a
 * tap through open. It does not navigate itself.
 */
import { Component, input, output } from '@angular/core';
import chevronForwardOutline from 'ionicons/svg/chevron-forward-outline.svg' with { loader: 'text' };
import { addIcons, IconComponent } from '../../../shared/icon/icon.component';

/** A row that leads to another page. Its content is placed before the heading. */
@Component({
  selector: 'app-way-on',
  imports: [IconComponent],
  template: `
    <button type="button" class="tile" (click)="open.emit()">
      <span class="pic"><app-icon [name]="icon()" /></span>
      <span>
        <b><ng-content />{{ heading() }}</b>
        <span class="s muted">{{ description() }}</span>
      </span>
      <app-icon class="muted" name="chevron-forward-outline" />
    </button>
  `,
  styles: ':host, b, .s { display: block }',
})
export class WayOnComponent {
  /**
   * The name of an icon that the user of this component has to register, since the constructor
   * below adds only the chevron.
   */
  readonly icon = input.required<string>();
  readonly heading = input.required<string>();
  readonly description = input.required<string>();
  readonly open = output();

  constructor() {
    addIcons({ chevronForwardOutline });
  }
}
