/*
 * Lists passengers as large buttons and emits the one that was tapped. The parent prepares the
 * rows, with `itemsRow` for flows that count items, and decides what a tap leads to: `action` only
 * picks the icon and the text for screen readers. After a change the parent has to pass new rows,
 * which brings the badge and icon up to date.
 */
import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import addCircleOutline from 'ionicons/svg/add-circle-outline.svg' with { loader: 'text' };
import chevronForwardOutline from 'ionicons/svg/chevron-forward-outline.svg' with { loader: 'text' };
import closeCircleOutline from 'ionicons/svg/close-circle-outline.svg' with { loader: 'text' };
import personOutline from 'ionicons/svg/person-outline.svg' with { loader: 'text' };
import { addIcons, IconComponent } from '../../../../shared/icon/icon.component';
import { LoaderComponent } from '../../../../shared/loader/loader.component';

/**
 * Only `passenger` is required. A row without `action` shows no icon, but it can still be tapped.
 */
export interface PassengerRow<Passenger> {
  passenger: Passenger;
  /** A line under the name. */
  detail?: string;
  /** What the passenger has: a seat, "2 items". */
  holds?: string;
  /** What a tap does. */
  action?: 'add' | 'cancel' | 'open';
}

/** A passenger's row. A tap adds items, or cancels all that are chosen. */
export function itemsRow<Passenger>(
  passenger: Passenger,
  items: readonly unknown[],
): PassengerRow<Passenger> {
  // Two chosen items give the badge "2 items" and the cancel icon. An empty list gives no badge
  // and the add icon. Only the length is read, so the items can be of any type.
  return items.length
    ? { passenger, holds: `${items.length} items`, action: 'cancel' }
    : { passenger, action: 'add' };
}

/** A segment's passengers, to choose one. Its content is shown above them. */
@Component({
  selector: 'app-passenger-list',
  imports: [IconComponent, LoaderComponent, TranslatePipe],
  template: `
    <ng-content />
    @for (row of rows(); track $index) {
      <div>
        <button type="button" class="tile" [disabled]="isLoading()" (click)="chosen.emit(row.passenger)">
          <span class="pic"><app-icon name="person-outline" /></span>
          <span>
            <b translate="no">{{ row.passenger.firstName }} {{ row.passenger.lastName }}</b>
            @if (row.detail && !isLoading()) {
              <br /><span class="muted s">{{ row.detail }}</span>
            }
          </span>
          <span class="row">
            @if (row.holds) {
              <span class="badge">{{ row.holds }}</span>
            }
            @if (isLoading()) {
              <app-comps-loader isLoading color="grey3" />
            } @else if (row.action; as action) {
              <app-icon [class]="action === 'add' ? 'add' : 'muted'" [name]="icons[action]" />
              <span class="for-readers">{{ 'step.passenger.' + action | translate }}</span>
            }
          </span>
        </button>
      </div>
    }
  `,
  styles: '.add { color: var(--green-700) }',
  host: { class: 'card list' },
})
export class PassengerListComponent<Passenger extends { firstName: string; lastName: string }> {
  /** Passengers aren't signals: set new rows after one has changed. */
  readonly rows = input.required<readonly PassengerRow<Passenger>[]>();
  /** Disables all rows. */
  readonly isLoading = input(false);
  /**
   * Emits the same object that the row was given, whatever the row's `action`, so the parent can
   * work on its own record and has to check for itself whether to add or cancel. Nothing is
   * emitted during loading, since the buttons are disabled then.
   */
  readonly chosen = output<Passenger>();

  /**
   * Keyed by the values of `action`. A new action needs an entry here, its icon registered in the
   * constructor, and a text under `step.passenger.`, because the template builds that key from the
   * action's name.
   */
  protected readonly icons = {
    add: 'add-circle-outline',
    cancel: 'close-circle-outline',
    open: 'chevron-forward-outline',
  };

  constructor() {
    // Covers the three action icons and the person shown in each row, all of which the template
    // requests by name.
    addIcons({ addCircleOutline, chevronForwardOutline, closeCircleOutline, personOutline });
  }
}
