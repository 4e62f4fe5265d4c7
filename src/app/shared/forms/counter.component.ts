import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import add from 'ionicons/svg/add.svg' with { loader: 'text' };
import remove from 'ionicons/svg/remove.svg' with { loader: 'text' };
import { addIcons, IconComponent } from '../icon/icon.component';

/**
 * A count, with buttons for one less and one more. What is counted is placed inside. At a limit, a button
 * only looks disabled: it keeps the focus, and the host may tell why it does nothing.
 */
@Component({
  selector: 'app-counter',
  imports: [IconComponent, TranslatePipe],
  template: `
    <span class="row"><ng-content /></span>
    <button
      type="button"
      [attr.aria-label]="'search.party.less' | translate"
      [attr.aria-disabled]="!canRemove()"
      (click)="step.emit(-1)"
    >
      <app-icon name="remove" />
    </button>
    <output [id]="label() + '-count'">{{ count() }}</output>
    <button
      type="button"
      [attr.aria-label]="'search.party.more' | translate"
      [attr.aria-disabled]="!canAdd()"
      (click)="step.emit(1)"
    >
      <app-icon name="add" />
    </button>
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr) 44px 40px 44px;
      align-items: center;
    }
    .row {
      gap: var(--s3);
    }
    output {
      font-size: 1.25rem;
      font-weight: 700;
      text-align: center;
    }
    button {
      display: grid;
      place-items: center;
      height: 44px;
      border-radius: 50%;
      background: var(--green-50);
      color: var(--green-700);
    }
    button[aria-disabled='true'] {
      background: var(--ground);
      color: #a5b0a9;
      cursor: default;
    }
  `,
  host: {
    class: 'counter',
    'data-quick': '',
    role: 'group',
    '[attr.aria-labelledby]': "label() + ' ' + label() + '-count'",
  },
})
export class CounterComponent {
  /** The id of the element inside that names what is counted. */
  readonly label = input.required<string>();
  readonly count = input.required<number>();
  readonly canRemove = input.required<boolean>();
  readonly canAdd = input.required<boolean>();
  readonly step = output<1 | -1>();

  constructor() {
    addIcons({ add, remove });
  }
}
