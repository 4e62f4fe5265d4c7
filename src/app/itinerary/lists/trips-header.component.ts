import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PageHeaderComponent } from '../../shared/header/page-header.component';

/** The header of all lists of trips, with the switch between upcoming and past ones. */
@Component({
  selector: 'app-trips-header',
  imports: [PageHeaderComponent, TranslatePipe],
  template: `
    <app-page-header isBranded leave="none">
      <h1 class="for-readers">{{ 'tabs.title.activity' | translate }}</h1>
      <div class="row wrap">
        @if (isPast() !== undefined) {
          @for (side of ['upcoming', 'past']; track side) {
            <button
              type="button"
              class="chip"
              [attr.aria-pressed]="isPast() === $last"
              (click)="togglePast.emit($last)"
            >
              {{ 'page.activity.label.' + side | translate }}
            </button>
          }
        }
        <ng-content />
      </div>
    </app-page-header>
  `,
  styles: `
    :host {
      display: contents;
    }
    .row {
      padding-block: var(--s3);
    }
    @media (min-width: 768px) {
      .row {
        flex: 1;
      }
    }
  `,
})
export class TripsHeaderComponent {
  /** Undefined on a page that is neither. It has no switch, and may add links to both instead. */
  readonly isPast = input<boolean>();
  readonly togglePast = output<boolean>();
}
