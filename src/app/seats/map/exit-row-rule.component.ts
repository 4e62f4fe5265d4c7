/*
 * Shows a notice with a list below it, both translated from fixed keys in the template; it takes
 * no input and holds no state that changes.
 */
import { Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** Who may not sit at or beside the emergency exits of an A320. */
@Component({
  selector: 'app-exit-row-rule',
  imports: [TranslatePipe],
  template: `
    <p>{{ 'page.seat.label.exceptional_seat_notice' | translate }}</p>
    <ul>
      @for (line of lines; track line) {
        <li>{{ line | translate }}</li>
      }
    </ul>
  `,
  styles: ':host { display: block }',
  host: { class: 'prose s muted' },
})
export class ExitRowRuleComponent {
  /**
   * Keys, not texts. They are listed in this order, and each must be unique because the template
   * tracks an item by its key.
   */
  protected readonly lines = [
    'page.seat.label.exceptional_seat1',
    'page.seat.label.exceptional_seat2',
    'page.seat.label.exceptional_seat3',
    'page.seat.label.exceptional_seat4',
    'page.seat.label.exceptional_seat5',
    'page.seat.label.exceptional_seat6',
    'page.seat.label.exceptional_seat7',
    'page.seat.label.exceptional_seat8',
  ];
}
