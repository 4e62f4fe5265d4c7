import { Component, computed, input, numberAttribute } from '@angular/core';
import star from 'ionicons/svg/star.svg' with { loader: 'text' };
import { addIcons, IconComponent } from '../../shared/icon/icon.component';

/** The class of an active position by `typeid`: a star, a dot of a traveller rating, a star without a gap. */
const looks: Partial<Record<number, string>> = { 1: 'active', 2: 'activetripadvisor', 3: 'activeex' };

/** One position of a rating. It shows something only when the rating reaches it. */
@Component({
  selector: 'app-star',
  imports: [IconComponent],
  template: `
    @if (look(); as look) {
      <i [class]="isActive() ? look : ''" [class.hover]="index() <= hover()">
        @if (isActive() && typeid() !== 2) {
          <app-icon name="star" />
        }
      </i>
    }
  `,
  styles: `
    :host {
      display: inline-block;
    }
    i {
      display: inline-block;
      border-radius: 50%;
      color: var(--gold);
      font-size: 0.8125rem;
      vertical-align: middle;
    }
    app-icon {
      display: block;
    }
    .active {
      margin-inline-end: 3px;
    }
    .activetripadvisor {
      width: 6px;
      height: 6px;
      margin: 4px 6px 4px 4px;
      background: var(--green);
      box-shadow:
        0 0 0 2px #fff,
        0 0 0 4px var(--green);
    }
  `,
})
export class StarComponent {
  /** From 1 on. */
  readonly index = input.required<number>();
  readonly selected = input.required<number>();
  /** The position under the pointer, if the host tracks it. */
  readonly hover = input(NaN, { transform: numberAttribute });
  readonly typeid = input(1, { transform: numberAttribute });

  protected readonly look = computed(() => looks[this.typeid()]);
  protected readonly isActive = computed(() => this.index() <= this.selected());

  constructor() {
    addIcons({ star });
  }
}
