import { inject, Injectable, type Type } from '@angular/core';
import type { RouteStation } from 'contract/routes';
import { OneAtATime } from '../../../core/one-at-a-time';
import type { SheetAnswer, SheetOptions } from '../../../core/overlays/open-sheet';
import { Overlays } from '../../../core/overlays/overlays.service';
import { injectSheets } from '../../../core/overlays/sheets';
import type { FlightSearchRequest } from '../../../travel/search/flight-search-request';
import type { CalendarFlightData } from '../rules/date-choice';
import { type JourneyQuestion, lacksOrigin } from '../rules/stations';
import type { Choice } from './choice.component';
import type { PartyChoice } from './pax-option.component';

type Load = () => Promise<Type<unknown>>;

/** A stray tap beside a picker doesn't throw away what was picked on it. */
export const picker: SheetOptions = { cssClass: 'picker', backdropDismiss: false };

/**
 * The sheets on which a traveller picks something for a search. Each is loaded when it is first opened, and
 * resolves to undefined if it is closed without a choice. The opener lists this service among its
 * `providers`, so that the sheets get its road.
 */
@Injectable()
export class BookingSheets {
  readonly #sheets = injectSheets();
  readonly #overlays = inject(Overlays);
  readonly #picking = new OneAtATime();

  dates(FlightDataInput: CalendarFlightData): Promise<CalendarFlightData | undefined> {
    return this.#ask(
      () => import('./calendar/calendar-scroll-mode.component').then((m) => m.CalendarScrollModeComponent),
      { FlightDataInput },
      { cssClass: 'picker broad', animated: false },
    );
  }

  /** Shows nothing, and resolves to the role "errorORI", for a destination without an origin. */
  async station(
    DataJourney: JourneyQuestion,
    // Indonesian in both languages of the app.
    Title = DataJourney.Type === 'ORIGIN' ? 'Berangkat' : 'Kembali',
  ): Promise<SheetAnswer<RouteStation>> {
    if (lacksOrigin(DataJourney)) return { role: 'errorORI' };
    return this.#open(() => import('./journey-book.component').then((m) => m.JourneyBookComponent), {
      ...DataJourney,
      Title,
    });
  }

  party(RequestBooking: FlightSearchRequest, withClass = true): Promise<PartyChoice | undefined> {
    return this.#ask(() => import('./pax-option.component').then((m) => m.PaxOptionComponent), {
      RequestBooking,
      withClass,
    });
  }

  /** Asks for the purpose of a trip to Jeddah. */
  jeddahModal(): Promise<FlightSearchRequest['FlightPurpose'] | undefined> {
    return this.#ask(() => import('./jeddah-modal.component').then((m) => m.JeddahModal));
  }

  promoCode(promoCode: string): Promise<string | undefined> {
    return this.#ask(
      () =>
        import('../../../shared/sheets/custom-action-sheet-modal.component').then(
          (m) => m.CustomActionSheetModalComponent,
        ),
      { mode: 'PROMO_INPUT', promoCode },
      { cssClass: 'fitted', backdropDismiss: true },
    );
  }

  async healthDeclaration(): Promise<boolean> {
    return !!(await this.#ask(() =>
      import('./health-declaration.component').then((m) => m.HealthDeclarationComponent),
    ));
  }

  /** Resolves to whether the traveller wants the premium class, or to undefined if they go back. */
  async showCrestlineAlert(): Promise<boolean | undefined> {
    const role = await this.#overlays.alert({
      subHeader: 'crestline.common.popUpHeader',
      message: 'crestline.common.popUpMessage',
      cssClass: 'stressed',
      buttons: [
        { text: 'crestline.common.popUpCancel', role: 'cancel' },
        { text: 'crestline.common.popUpOke', role: 'confirm' },
      ],
    });
    return role === 'confirm' || (role === 'cancel' ? false : undefined);
  }

  /** Asks for one of a few values; see `ChoiceSheets`. */
  choice<Value extends string>(
    heading: string,
    choices: Choice[],
    chosen: string | undefined,
  ): Promise<Value | undefined> {
    return this.#ask(() => import('./choice.component').then((m) => m.ChoiceComponent), {
      heading,
      choices,
      chosen,
    });
  }

  async #ask<Answer>(
    load: Load,
    inputs?: Record<string, unknown>,
    options?: SheetOptions,
  ): Promise<Answer | undefined> {
    const { role, data } = await this.#open<Answer>(load, inputs, options);
    return role === 'confirm' ? data : undefined;
  }

  /** One at a time: while a sheet is opening, a tap on another field does nothing. */
  async #open<Answer>(
    load: Load,
    inputs?: Record<string, unknown>,
    options?: SheetOptions,
  ): Promise<SheetAnswer<Answer>> {
    return (
      (await this.#picking.run(() => this.#sheets.open<Answer>(load(), inputs, { ...picker, ...options }))) ??
      {}
    );
  }
}
