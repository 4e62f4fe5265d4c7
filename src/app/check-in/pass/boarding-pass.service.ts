/*
 * Asks for the booking and the barcodes that a boarding pass needs. Both barcode methods go
 * through `#ask`, which adds the signature and turns a failure into a value. `getBooking` has no
 * such step and takes the signature from its caller.
 */
import { HttpClient, type HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import type { BoardingBarcode, BoardingBarcodeRequest } from 'contract/boarding-pass';
import type { BookingRecord } from 'contract/reservation';
import { BookingFromRecordLocatorService } from '../../api/booking-from-record-locator.service';
import { failureAsValue } from '../../api/failures';
import { injectSigned } from '../../core/session/signed';

/** The request for a barcode, without the session's signature. */
export type UnsignedPass = Omit<BoardingBarcodeRequest, 'Signature'>;

/** Loads the barcodes of passes. Emits failures as values, since a pass is shown even without one. */
@Injectable({ providedIn: 'root' })
export class BoardingPassService {
  readonly #http = inject(HttpClient);
  readonly #bookings = inject(BookingFromRecordLocatorService);
  readonly #signed = injectSigned();

  getBooking(RecordLocator: string, Signature: string): Observable<BookingRecord> {
    return this.#bookings.getBookingByRecordLocator({ Signature, RecordLocator });
  }

  /**
   * Callers have to tell an `HttpErrorResponse` from a barcode among the emitted values, as their
   * error handler doesn't run for a failed request.
   */
  getBarcode(pass: UnsignedPass): Observable<BoardingBarcode | HttpErrorResponse> {
    return this.#ask('GetBarcode', pass);
  }

  getBarcodeBase64(pass: UnsignedPass): Observable<BoardingBarcode | HttpErrorResponse> {
    return this.#ask('GetBarcodeBase64', pass);
  }

  /**
   * `call` becomes the last part of the address, so `GetBarcode` is posted to
   * `/api/common/GetBarcode`.
   */
  #ask(call: string, pass: UnsignedPass): Observable<BoardingBarcode | HttpErrorResponse> {
    const request: BoardingBarcodeRequest = this.#signed(pass);
    return this.#http.post<BoardingBarcode>(`/api/common/${call}`, request).pipe(failureAsValue());
  }
}
