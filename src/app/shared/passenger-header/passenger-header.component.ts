/*
 * Shows the top of an add-on page: a page header with the way out, then a bar with product, route
 * and aircraft. A page's data passes through `flightHeading` into the record that `heading` takes.
 * The component holds no state of its own, and hands the wish to leave on as `closed`, for its
 * parent to act on.
 */
import { Component, inject, InjectionToken, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PageHeaderComponent } from '../header/page-header.component';

/** What is chosen on the page, as a key or a text. Whoever doesn't see the page learns it from the heading. */
export const CHOSEN_HERE = new InjectionToken('what is chosen on the page', { factory: () => '' });

/**
 * Texts ready for display. The styles capitalize `product`, so it may come in lower case.
 */
export interface FlightHeading {
  flightNo: string;
  product: string;
  segment: { departure: string; arrival: string };
  aircraft: string;
}

/**
 * Both "320" and "A320" become "Airbus A320", since the "A" is only put before a leading digit. A
 * type that starts with "ATR" stays as it is.
 */
export function flightHeading(
  journey: { flightNo: string; aircraftType?: string } | undefined,
  product: string | undefined,
  segment: FlightHeading['segment'],
): FlightHeading {
  // Without a journey, `flightNo` is empty, and the page title then drops the dash before it. The
  // defaults replace undefined, but not null.
  const { flightNo = '', aircraftType = '' } = journey ?? {};
  // A search says "A320" where a booking says "320".
  const aircraft = aircraftType.startsWith('ATR')
    ? aircraftType
    : `Airbus ${aircraftType.replace(/^(?=\d)/, 'A')}`;
  // `segment` is passed on as the same object, so a larger record with both stations will do:
  // `MmbHeaderPaxComponent` hands over its whole `dataHeader`.
  return { flightNo, product: product ?? '', segment, aircraft };
}

/** The header of an add-on page: the way out, and the flight. The passengers' strip is placed inside. */
@Component({
  selector: 'app-passenger-header',
  imports: [PageHeaderComponent, TranslatePipe],
  template: `
    @let flight = heading();
    @let route = flight.segment.departure + ' - ' + flight.segment.arrival;
    <app-page-header
      [leave]="leave()"
      [topic]="(topic | translate) + ' ' + route"
      [titleLang]="null"
      [pageTitle]="'Skyvale Indonesia' + (flight.flightNo && ' - ' + flight.flightNo)"
      (back)="closed.emit()"
    />
    <p translate="no">
      <span class="product">{{ flight.product }}</span>
      <b>{{ route }}</b>
      <span class="end">{{ flight.aircraft }}</span>
    </p>
    <ng-content />
  `,
  styles: `
    :host {
      position: relative;
      z-index: 10;
      display: var(--header-box, block);
      border-bottom: 1px solid var(--line);
      background: var(--surface);
    }
    app-page-header {
      border: 0;
    }
    p {
      display: grid;
      grid-template-columns: 1fr auto 1fr;
      align-items: center;
      gap: var(--s3);
      padding: var(--s2) max(var(--s4), (100% - var(--wide)) / 2 + var(--s6));
      background: var(--green-900);
      color: #fff;
    }
    span {
      font-size: var(--t-xs);
      line-height: 1.25;
      opacity: 0.8;
    }
    .product {
      text-transform: capitalize;
    }
    b {
      font-size: 1rem;
    }
  `,
})
export class PassengerHeaderComponent {
  readonly heading = input.required<FlightHeading>();
  readonly leave = input<'back' | 'close'>('close');
  readonly closed = output();

  /**
   * Injected and not an input, so that a page can provide it past the components in between:
   * `MmbHeaderPaxComponent` doesn't hand it on.
   */
  protected readonly topic = inject(CHOSEN_HERE);
}
