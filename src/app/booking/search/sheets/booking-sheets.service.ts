import { inject, Injectable, type Type } from '@angular/core';
import type { RouteStation } from 'contract/routes';
import { Overlays } from '../../../core/overlays/overlays.service';
import { I18nService } from '../../../core/texts/i18n.service';
import type { FlightSearchRequest, PartyCounts } from '../../api/records/flight-search-request';
import type { CalendarFlightData } from '../calendar/calendar-scroll-mode.component';
import type { DateChoice } from '../calendar/date-choice';

/**
 * Everything that a traveller picks for a search, each on a sheet of its own that is fetched when it is first
 * opened. A sheet that is closed without a choice answers undefined.
 */
@Injectable({ providedIn: 'root' })
export class BookingSheets {
  readonly #overlays = inject(Overlays);
  readonly #texts = inject(I18nService);
  #isOpen = false;

  dates(FlightDataInput: CalendarFlightData): Promise<DateChoice | undefined> {
    return this.#open(
      () => import('../calendar/calendar-scroll-mode.component').then((m) => m.CalendarScrollModeComponent),
      { FlightDataInput },
      'picker broad',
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
    return this.#open(() => import('./jeddah-modal.component').then((m) => m.JeddahModal));
  }

  async healthDeclaration(): Promise<boolean> {
    const answer = await this.#open(() =>
      import('./health-declaration.component').then((m) => m.HealthDeclarationComponent),
    );
    return !!answer;
  }

  async #open<Choice>(
    load: () => Promise<Type<unknown>>,
    inputs: Record<string, unknown> = {},
    cssClass = 'picker',
  ): Promise<Choice | undefined> {
    // A second tap, while the sheet is still on its way.
    if (this.#isOpen) return undefined;
    this.#isOpen = true;
    try {
      const [component] = await Promise.all([load(), this.#texts.complete()]);
      const { role, data } = await this.#overlays.sheet<Choice>(component, inputs, {
        cssClass,
        backdropDismiss: false,
      });
      return role === 'confirm' ? data : undefined;
    } finally {
      this.#isOpen = false;
    }
  }
}
