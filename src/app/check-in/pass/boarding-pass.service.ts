import { HttpClient, type HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import type { BoardingBarcode, BoardingBarcodeRequest } from 'contract/boarding-pass';
import type { BookingRecord } from 'contract/reservation';
import { BookingFromRecordLocatorService } from '../../api/booking-from-record-locator.service';
import { failureAsValue } from '../../api/failures';

/** The barcodes of boarding passes. A failed one arrives as the answer: the rest of a pass does without it. */
@Injectable({ providedIn: 'root' })
export class BoardingPassService {
  readonly #http = inject(HttpClient);
  readonly #bookings = inject(BookingFromRecordLocatorService);

  getBooking(RecordLocator: string, Signature: string): Observable<BookingRecord> {
    return this.#bookings.getBookingByRecordLocator({ Signature, RecordLocator });
  }

  getBarcode(request: BoardingBarcodeRequest): Observable<BoardingBarcode | HttpErrorResponse> {
    return this.#http.post<BoardingBarcode>('/api/common/GetBarcode', request).pipe(failureAsValue());
  }

  getBarcodeBase64(request: BoardingBarcodeRequest): Observable<BoardingBarcode | HttpErrorResponse> {
    return this.#http.post<BoardingBarcode>('/api/common/GetBarcodeBase64', request).pipe(failureAsValue());
  }
}
