import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** Tells screen readers how many rows a list has after a search. */
@Component({
  selector: 'app-found-count',
  imports: [TranslatePipe],
  template: `{{ text() && count() ? ('search.found' | translate: { count: count() }) : '' }}`,
  host: { class: 'for-readers', role: 'status' },
})
export class FoundCountComponent {
  /** What the list was searched for. */
  readonly text = input.required<string>();
  readonly count = input.required<number>();
}
