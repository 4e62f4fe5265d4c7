import { Injectable } from '@angular/core';
import { BehaviorSubject, distinctUntilChanged, type Observable, Subject } from 'rxjs';

/**
 * What screens hand to each other across a navigation. Each key has one owner: the file that writes it
 * first declares it, with its type, by adding to this interface:
 *
 *     declare module '../../core/page-state/page-state.service' {
 *       interface PageState { requestBooking: FlightSearchRequest }
 *     }
 */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type -- features add to it
export interface PageState {}

/** What an add-on flow tells the hub that embeds it. */
export interface AddOnUpdateEvent {
  /** The add-on: "seat", "meals", "baggage" … */
  status: string;
  state?: 'add' | 'delete' | 'update';
  data?: unknown;
  ref?: string;
}

/** The app's hand-over between screens. Nothing of it is stored: a restart begins with empty hands. */
@Injectable({ providedIn: 'root' })
export class PageStateService {
  /** The bag of the flow that is going on. The steps of a guest's booking open only while it holds something. */
  storage?: Partial<PageState> | null;
  storageReschedule?: Partial<RescheduleState> | null;
  storageBooking?: unknown;
  storageRegister?: RegisterHandover | null;

  readonly #signature = new BehaviorSubject('');
  readonly #signatureHotel = new BehaviorSubject('');
  readonly #updates = new Subject<AddOnUpdateEvent>();

  readonly onDataChange$: Observable<AddOnUpdateEvent> = this.#updates.asObservable();
  /** The reservation system's session of the booking in progress. */
  readonly getSignature = this.#signature.pipe(distinctUntilChanged());
  readonly getSignatureHotel = this.#signatureHotel.pipe(distinctUntilChanged());

  publishUpdate(event: AddOnUpdateEvent): void {
    this.#updates.next(event);
  }

  changeSignature(signature: string): void {
    this.#signature.next(signature);
  }

  changeSignatureHotel(signature: string): void {
    this.#signatureHotel.next(signature);
  }
}

/** Owned by the reschedule flow, which declares its fields the way `PageState` shows. */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type -- features add to it
export interface RescheduleState {}

/** Owned by the registration pages. */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type -- features add to it
export interface RegisterHandover {}
