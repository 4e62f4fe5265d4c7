import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { BrandComponent } from '../../shared/header/brand.component';
import { PageHeaderComponent } from '../../shared/header/page-header.component';

/** The top of every list of trips: the brand, and the switch between those to come and those gone by. */
@Component({
  selector: 'app-trips-header',
  imports: [BrandComponent, PageHeaderComponent, TranslatePipe],
  template: `
    <app-page-header leave="none">
      <h1 class="for-readers">{{ 'tabs.title.activity' | translate }}</h1>
      <app-brand />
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
    app-brand {
      padding-top: 10px;
    }
    .row {
      min-height: 56px;
    }
    @media (min-width: 768px) {
      app-brand {
        order: 1;
        padding: 0;
      }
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
