import { Injectable, type Type } from '@angular/core';
import type { RouteStation } from 'contract/routes';
import type { SheetOptions } from '../../../core/overlays/overlays.service';
import { injectSheets } from '../../../core/overlays/sheets';
import { OneAtATime } from '../../../core/one-at-a-time';
import type { FlightSearchRequest, PartyCounts } from '../../../travel/search/flight-search-request';
import type { CalendarFlightData } from './calendar/calendar-scroll-mode.component';
import type { DateChoice } from './calendar/date-choice';
import type { Choice } from './choice.component';

/** Only an answer closes it. */
const unavoidable = { backdropDismiss: false };

/**
 * Everything that a traveller picks for a search, each on a sheet of its own that is fetched when it is first
 * opened. A sheet that is closed without a choice answers undefined.
 */
@Injectable({ providedIn: 'root' })
export class BookingSheets {
  readonly #sheets = injectSheets();
  readonly #picking = new OneAtATime();

  dates(FlightDataInput: CalendarFlightData): Promise<DateChoice | undefined> {
    return this.#open(
      () => import('./calendar/calendar-scroll-mode.component').then((m) => m.CalendarScrollModeComponent),
      { FlightDataInput },
      { cssClass: 'picker broad' },
    );
  }

  /** A station with flights, or one that can be reached from `origin`. `Title` stands over the list. */
  station(origin?: string, Title?: string): Promise<RouteStation | undefined> {
    return this.#open(() => import('./journey-book.component').then((m) => m.JourneyBookComponent), {
      Type: origin ? 'DESTINATION' : 'ORIGIN',
      ...(origin && { OriginCode: origin }),
      ...(Title && { Title }),
    });
  }

  party(RequestBooking: FlightSearchRequest, withClass = true): Promise<PartyCounts | undefined> {
    return this.#open(() => import('./pax-option.component').then((m) => m.PaxOptionComponent), {
      RequestBooking,
      withClass,
    });
  }

  /** Why somebody flies to Jeddah. */
  purpose(): Promise<FlightSearchRequest['FlightPurpose'] | undefined> {
    return this.#open(
      () => import('./jeddah-modal.component').then((m) => m.JeddahModal),
      {},
      unavoidable,
    );
  }

  async healthDeclaration(): Promise<boolean> {
    const answer = await this.#open(
      () => import('./health-declaration.component').then((m) => m.HealthDeclarationComponent),
      {},
      unavoidable,
    );
    return !!answer;
  }

  /** One of a few; see `ChoiceSheets`. */
  choice<Value extends string>(
    heading: string,
    choices: Choice[],
    chosen: string | undefined,
  ): Promise<Value | undefined> {
    return this.#open(() => import('./choice.component').then((m) => m.ChoiceComponent), {
      heading,
      choices,
      chosen,
    });
  }

  /** One at a time: a tap on another field, while a sheet is still on its way, opens nothing. */
  #open<Answer>(
    load: () => Promise<Type<unknown>>,
    inputs: Record<string, unknown> = {},
    options: SheetOptions = {},
  ): Promise<Answer | undefined> {
    return this.#picking.run(() =>
      this.#sheets.ask<Answer>(load(), inputs, { cssClass: 'picker', ...options }),
    );
  }
}
