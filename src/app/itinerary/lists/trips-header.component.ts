import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PageHeaderComponent } from '../../shared/header/page-header.component';

/** The top of every list of trips: the brand, and the switch between those to come and those gone by. */
@Component({
  selector: 'app-trips-header',
  imports: [PageHeaderComponent, TranslatePipe],
  template: `
    <app-page-header isBranded leave="none">
      <h1 class="for-readers">{{ 'tabs.title.activity' | translate }}</h1>
      <div class="row">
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
      min-height: 56px;
    }
    @media (min-width: 768px) {
      .row {
        flex: 1;
      }
    }
  `,
})
export class TripsHeaderComponent {
  /** Not said by a page that is neither, and places links to both instead. */
  readonly isPast = input<boolean>();
  readonly togglePast = output<boolean>();
}
