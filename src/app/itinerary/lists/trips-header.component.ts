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
        @for (label of labels(); track $index) {
          <button
            type="button"
            class="chip"
            [attr.aria-pressed]="isPast() === $last"
            (click)="togglePast.emit($last)"
          >
            {{ label | translate }}
          </button>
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
  readonly isPast = input(false);
  /** Keys, or texts as they are. None on a page that places links to both in their stead. */
  readonly labels = input<readonly [upcoming: string, past: string] | readonly []>([
    'page.activity.label.upcoming',
    'page.activity.label.past',
  ]);
  readonly togglePast = output<boolean>();
}
