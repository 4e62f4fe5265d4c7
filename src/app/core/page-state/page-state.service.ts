import { Injectable } from '@angular/core';
import { BehaviorSubject, distinctUntilChanged, type Observable, Subject } from 'rxjs';
import type { Handover } from './handover';

/** What an add-on flow tells the hub that embeds it. */
export interface AddOnUpdateEvent {
  /** The add-on: "seat", "meals", "baggage" … Or "refused", with the session for which the airline shows no seats. */
  status: string;
  state?: 'add' | 'delete' | 'update';
  data?: unknown;
  ref?: string;
}

/**
 * Hands records from one screen to the next, read and written through a `Handover`. Readers get the records
 * themselves, not copies. They are kept in memory only, and lost in a reload.
 */
@Injectable({ providedIn: 'root' })
export class PageStateService {
  /** The bag of the flow that is going on. */
  storage?: object | null;
  storageReschedule?: object | null;
  storageBooking?: object | null;
  storageRegister?: object | null;

  readonly #signatureHotel = new BehaviorSubject('');
  readonly #updates = new Subject<AddOnUpdateEvent>();

  readonly onDataChange$: Observable<AddOnUpdateEvent> = this.#updates.asObservable();
  readonly getSignatureHotel = this.#signatureHotel.pipe(distinctUntilChanged());

  /** The hand-over, if it is there. */
  read<Keys extends object>(handover: Handover<Keys>): Keys | undefined {
    const contents = this[handover.bag];
    return handover.isIn(contents) ? contents : undefined;
  }

  /** As much of the hand-over as is there, for a screen that can do without it. */
  peek<Keys extends object>(handover: Handover<Keys>): Partial<Keys> {
    return this[handover.bag] ?? {};
  }

  /** Replaces everything in the bag with this hand-over. */
  replace<Keys extends object>(handover: Handover<Keys>, keys: NoInfer<Keys>): void {
    this[handover.bag] = keys;
  }

  /** Adds keys to what the bag holds. Where both have a key, the new value wins. */
  merge<Keys extends object>(handover: Handover<Keys>, keys: NoInfer<Partial<Keys>>): void {
    this[handover.bag] = { ...this[handover.bag], ...keys };
  }

  /** Adds keys to what the bag holds. Where both have a key, the old value stays. */
  mergeUnder<Keys extends object>(handover: Handover<Keys>, keys: NoInfer<Partial<Keys>>): void {
    this[handover.bag] = { ...keys, ...this[handover.bag] };
  }

  /** Empties the bag that the hand-over travels in. */
  clear<Keys extends object>(handover: Handover<Keys>): void {
    this[handover.bag] = null;
  }

  /** Empties every bag, and drops the hotel's booking in progress. */
  forget(): void {
    this.storage = this.storageReschedule = this.storageBooking = this.storageRegister = null;
    this.changeSignatureHotel('');
  }

  publishUpdate(event: AddOnUpdateEvent): void {
    this.#updates.next(event);
  }

  changeSignatureHotel(signature: string): void {
    this.#signatureHotel.next(signature);
  }
}
