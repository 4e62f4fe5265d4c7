import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import type {
  BookingCommentRequest,
  BookingCommitRequest,
  BookingCommitResponse,
  VoucherMailRequest,
} from 'contract/commit';
import type { CreditShell } from 'contract/payment';
import type { PromotionCodeRequest } from 'contract/promo';
import { AppSource } from '../core/config/app-source';
import { CredentialsService } from '../core/session/credentials.service';
import { BookingService } from './booking.service';

/** Holds bookings, which gives them a code and a deadline. Also for comments, promotion codes and credit. */
@Injectable({ providedIn: 'root' })
export class CommitService {
  readonly #http = inject(HttpClient);
  readonly #source = inject(AppSource);
  readonly #credentials = inject(CredentialsService);
  readonly #booking = inject(BookingService);

  holdBooking(booking: BookingCommitRequest): Observable<BookingCommitResponse> {
    return this.#commit('/api/booking/BookingCommitPWA', booking);
  }

  /** For guests. */
  holdBookingB2c(booking: BookingCommitRequest): Observable<BookingCommitResponse> {
    return this.#commit('/api/booking/BookingCommitPWAB2C', booking);
  }

  /** Also sends the ticket. */
  bookingCommitSendETicket(booking: BookingCommitRequest): Observable<BookingCommitResponse> {
    return this.#commit('/api/payment/BookingCommitSendEticket', booking);
  }

  addBookingComment(request: BookingCommentRequest): Observable<unknown> {
    return this.#http.post('/api/booking/AddComment', request);
  }

  SendEmailVoucher(request: VoucherMailRequest): Observable<unknown> {
    return this.#http.post('/api/common/SendEmailVoucher', request);
  }

  /** The member's credit with the airline; null without any. */
  RetrieveCreditShell(signature: string): Observable<CreditShell | null> {
    return this.#http.post<CreditShell | null>('/api/account/RetrieveCreditShel', { Signature: signature });
  }

  /** Fails for a code that doesn't exist. */
  checkPromotionCode(request: PromotionCodeRequest): Observable<unknown> {
    return this.#http.post('/api/booking/IsPromotionCodeExist', request);
  }

  /** Applies the code to the booking of the session. */
  setPromotionCode(request: PromotionCodeRequest): Observable<unknown> {
    return this.#http.post('/api/booking/ApplyPromotionCode', request);
  }

  /** Fails for a code that the travel fair doesn't know on that day of travel. */
  checkHxfrPromo({ promoCode, dot }: { promoCode: string; dot: string }): Observable<unknown> {
    return this.#http.get('/api/common/CheckPromoCode', { params: { promoCode, dot } });
  }

  /** Fills in the caller's own record, since later steps send it again. */
  #commit(path: string, booking: BookingCommitRequest): Observable<BookingCommitResponse> {
    if (this.#credentials.isB2CAuthenticated()) booking.IsBundling = true;
    const request = Object.assign(booking, { AppSource: this.#source.name });
    const hold = this.#http.post<BookingCommitResponse>(path, request);
    return this.#booking.holdFlights(booking.Signature, hold);
  }
}
