/*
 * Shows the stations and days of a search as buttons, and leaves the search itself to the
 * `SearchDraft` of its host. A tap calls a method of that draft, and `fields` derives from the
 * draft's search what the template shows. With `provideSearchForm`, the draft is the
 * `SearchFormStore` itself, so a tap on the destination or a day runs the store's own
 * `showDestination` or `showCalendar`.
 */
import { booleanAttribute, Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import swapHorizontalOutline from 'ionicons/svg/swap-horizontal-outline.svg' with { loader: 'text' };
import { I18nService } from '../../../core/texts/i18n.service';
import { addIcons, IconComponent } from '../../../shared/icon/icon.component';
import { fieldsOf } from '../rules/search-fields';
import { SearchDraft } from './search-draft';

/**
 * The fields for a search's stations and days. Content marked `from` or `to` goes into that station's field,
 * any other between the stations and the days. The element itself takes no part in the layout.
 */
@Component({
  selector: 'app-trip-fields',
  imports: [IconComponent, TranslatePipe],
  template: `
    <div class="route" [class.single]="single()">
      <button type="button" class="station" (click)="form.showOrigin()">
        <small>{{ 'page.manage.label.from' | translate }}</small>
        @if (fields().origin; as origin) {
          <b translate="no">{{ origin.code }}</b>
          <span>{{ origin.city }}</span>
        }
        <ng-content select="[from]" />
      </button>
      @if (!single()) {
        <button
          type="button"
          class="swap"
          [attr.aria-label]="'search.swap' | translate"
          (click)="form.switchJourney()"
        >
          <app-icon name="swap-horizontal-outline" />
        </button>
        <button type="button" class="station to" (click)="form.showDestination()">
          <small>{{ 'page.book.label.flight_to' | translate }}</small>
          @if (fields().destination; as destination) {
            <b translate="no">{{ destination.code }}</b>
            <span>{{ destination.city }}</span>
          }
          <ng-content select="[to]" />
        </button>
      }
    </div>
    <ng-content />
    <div class="dates">
      @for (field of fields().dates; track field.label) {
        <button type="button" class="field" (click)="form.showCalendar()">
          <small>{{ field.label | translate }}</small>
          <b>{{ field.date }}</b>
        </button>
      }
    </div>
  `,
  styleUrl: './trip-fields.component.css',
})
export class TripFieldsComponent {
  readonly #i18n = inject(I18nService);
  /**
   * Has to be provided by a host further up, or the component can't be created. Asking for the
   * draft rather than the store keeps these fields usable in any form that provides one.
   */
  protected readonly form = inject(SearchDraft);

  /** From one place to anywhere, on one day. */
  readonly single = input(false, { transform: booleanAttribute });

  /**
   * `single` counts here as well as in the template, so that the days fit the form in view. A
   * station may be missing from the result: its button then keeps its label and can still be
   * tapped.
   */
  protected readonly fields = computed(() =>
    fieldsOf(this.form.requestBooking(), this.single(), this.#i18n.language),
  );

  constructor() {
    // Makes the drawing known to `app-icon`, which the template asks for it by name.
    addIcons({ swapHorizontalOutline });
  }
}
