/*
 * Shows the search form of a `BookingSearch`, or a skeleton while that search is loading.
 * Submitting the form runs the search's own `next`, which raises `isLoading` and thereby takes the
 * form out of the document. When loading ends, the form is built anew with what was typed, since
 * the values live in the search and not in this component.
 */
import { booleanAttribute, Component, input } from '@angular/core';
import { FormDirective } from '../../shared/forms/form.directive';
import { SubmitButtonComponent } from '../../shared/forms/submit-button.component';
import { SkeletonComponent } from '../../shared/loader/skeleton.component';
import { PictureComponent } from '../../shared/picture.component';
import { BookingCodeFieldsComponent } from './booking-code-fields.component';
import type { BookingSearch } from './booking-search';

/** The body of a page that is only there to find a booking. */
@Component({
  selector: 'app-find-booking',
  imports: [
    BookingCodeFieldsComponent,
    FormDirective,
    PictureComponent,
    SkeletonComponent,
    SubmitButtonComponent,
  ],
  template: `
    @if (search().isLoading()) {
      <app-skeleton kind="ONE_LIST" role="status" aria-busy="true" />
    } @else {
      <form class="card stack" [appForm]="search().fields">
        <app-booking-code-fields [withIds]="withIds()" [fields]="search().fields" />
        <app-submit-button lang="en">Find My Booking</app-submit-button>
      </form>
      <app-picture path="/pictures/above-the-clouds.svg" alt="" [width]="640" [height]="280" cover />
    }
  `,
  styles: `
    app-picture {
      overflow: hidden;
      border-radius: var(--r-card);
    }
  `,
  host: { class: 'stack' },
})
export class FindBookingComponent {
  /**
   * Created and owned by the page, which must also call its `end` on leaving. The type of what is
   * found doesn't matter here, as nothing in the template reads it.
   */
  readonly search = input.required<BookingSearch<unknown>>();
  readonly withIds = input(false, { transform: booleanAttribute });
}
