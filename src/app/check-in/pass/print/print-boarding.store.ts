import { computed, inject, Injectable, signal } from '@angular/core';
import type { Observable, Observer } from 'rxjs';
import { BookingFromRecordLocatorService } from '../../../api/booking-from-record-locator.service';
import { isFailure, nullOnFailure } from '../../../api/failures';
import { Logger } from '../../../core/log/logger';
import { Visit } from '../../../core/visit';
import { BookingLookup } from '../../../travel/bookings/booking-lookup';
import { injectLoadFailure } from '../../../travel/bookings/load-failure';
import { CheckInService } from '../../check-in.service';
import { BoardingPassService } from '../boarding-pass.service';
import {
  barcodeRequest,
  type Pass,
  type PassAddress,
  passesOf,
  seatRequest,
  type StationNames,
  stationNames,
} from './passes';

const log = new Logger('PrintBoardingComponent');

/** The answer to a request, or the state of the request. */
type Asked<Answer> = Answer | 'waiting' | 'failed';

/** `barcode` holds the picture as a data URL. */
export type PassBarcode = Asked<{ departureGate: string; barcode: string; sequence: number }>;

/** A pass with the two answers that complete it. They come in any order. */
interface Position {
  pass: Pass;
  checkIn: Asked<{ seat: string; isInfant: boolean }>;
  barcode: PassBarcode;
}

/** A pass as it is shown. */
export interface IssuedPass extends Pass {
  position: number;
  seat: string;
  barcode: PassBarcode;
  departure: StationNames;
  arrival: StationNames;
}

/** The passes of one passenger for one journey, from a fresh copy of the booking. */
@Injectable()
export class PrintBoardingStore {
  readonly #lookup = inject(BookingLookup);
  readonly #bookings = inject(BookingFromRecordLocatorService);
  readonly #checkIn = inject(CheckInService);
  readonly #barcodes = inject(BoardingPassService);
  readonly #report = injectLoadFailure();
  /** Cancels the requests for earlier passes, whose answers would end up on the new ones. */
  readonly #visit = new Visit();

  #address!: PassAddress;
  readonly #booking = signal<Asked<'read'>>('waiting');
  readonly #positions = signal<readonly Position[]>([]);
  readonly #descriptions = signal<Partial<Record<string, string>>>({});

  /** The passes whose request for a seat has been answered, even if there is no seat yet. */
  readonly passes = computed(() =>
    this.#positions().flatMap(({ pass, checkIn, barcode }, position): IssuedPass[] => {
      if (typeof checkIn === 'string') return [];
      const names = this.#descriptions();
      const departure = stationNames(names[pass.leg.departureStation]);
      const arrival = stationNames(names[pass.leg.arrivalStation]);
      return [{ ...pass, ...checkIn, position, barcode, departure, arrival }];
    }),
  );
  readonly isWaiting = computed(() => this.#isAny('waiting'));
  readonly hasFailed = computed(() => this.#isAny('failed'));
  /** Why the booking didn't load. */
  readonly failure = signal<unknown>(undefined);

  enter(address: PassAddress): void {
    this.#address = address;
    this.#getbooking();
  }

  /** Loads only what is missing: a pass that is shown must stay, since it may be needed at the gate. */
  retry(): void {
    if (this.#booking() === 'failed') return this.#getbooking();
    this.#describeStations();
    this.#positions().forEach(({ checkIn, barcode }, position) => {
      if (checkIn === 'failed' || (typeof checkIn === 'object' && !checkIn.seat))
        this.#getBordingData(position);
      if (barcode === 'failed') this.#getBarcodeBoarding(position);
    });
  }

  #getbooking(): void {
    this.#visit.begin();
    this.#booking.set('waiting');
    this.failure.set(undefined);
    this.#positions.set([]);
    this.#ask(this.#lookup.find(this.#address.code, { session: 'reading', paths: 'b2c' }), {
      next: ({ booking }) => this.#issue(passesOf(booking, this.#address)),
      error: (failure: unknown) => {
        this.#booking.set('failed');
        this.failure.set(failure);
        this.#handleError(failure);
      },
    });
  }

  #issue(passes: readonly Pass[]): void {
    this.#booking.set('read');
    this.#positions.set(passes.map((pass) => ({ pass, checkIn: 'waiting', barcode: 'waiting' })));
    this.#describeStations();
    for (const position of passes.keys()) {
      this.#getBordingData(position);
      this.#getBarcodeBoarding(position);
    }
  }

  #getBordingData(position: number): void {
    const { pass, checkIn } = this.#positions()[position]!;
    // A pass that only lacks its seat stays visible while that is loaded.
    const shown = typeof checkIn === 'object' ? checkIn : undefined;
    this.#note(position, { checkIn: shown ?? 'waiting' });
    const { paxidx } = this.#address;
    this.#ask(this.#checkIn.checkInPax(seatRequest(pass)), {
      next: ({ isInfant, segments }) => {
        const own = segments[0]?.paxSeats.find(({ passengerNumber }) => passengerNumber === paxidx);
        const seat = own?.unitDesignator ?? '';
        this.#note(position, { checkIn: { seat, isInfant: isInfant || pass.isInfant } });
      },
      error: (failure: unknown) => {
        this.#note(position, { checkIn: shown ?? 'failed' });
        this.#handleError(failure);
      },
    });
  }

  #getBarcodeBoarding(position: number): void {
    const { pass } = this.#note(position, { barcode: 'waiting' });
    this.#ask(this.#barcodes.getBarcodeBase64(barcodeRequest(pass)), {
      next: (answer) => {
        const barcode =
          isFailure(answer) || !answer?.barcode
            ? 'failed'
            : { ...answer, barcode: `data:image/PNG;base64,${answer.barcode}` };
        this.#note(position, { barcode });
      },
    });
  }

  /** Loads the names that are still missing. */
  #describeStations(): void {
    const codes = this.#positions().flatMap(({ pass: { leg } }) => [
      leg.departureStation,
      leg.arrivalStation,
    ]);
    for (const code of new Set(codes)) {
      if (this.#descriptions()[code]) continue;
      this.#ask(this.#bookings.GetStationName(code).pipe(nullOnFailure()), {
        next: (answer) =>
          answer && this.#descriptions.update((known) => ({ ...known, [code]: answer.description })),
      });
    }
  }

  #isAny(state: 'waiting' | 'failed'): boolean {
    return this.#booking() === state || this.#positions().some(({ checkIn }) => checkIn === state);
  }

  #note(position: number, news: Partial<Position>): Position {
    const noted = { ...this.#positions()[position]!, ...news };
    this.#positions.update((all) => all.with(position, noted));
    return noted;
  }

  #ask<Answer>(call: Observable<Answer>, observer: Partial<Observer<Answer>>): void {
    call.pipe(this.#visit.whileItLasts()).subscribe(observer);
  }

  #handleError(failure: unknown): void {
    log.error('Could not load the boarding pass');
    this.#report(failure);
  }
}
