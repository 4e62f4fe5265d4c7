import { inject, Injectable } from '@angular/core';
import { APP_CONFIG } from '../../core/config/config';

/** Tells who may not be added to a booking. */
@Injectable({ providedIn: 'root' })
export class BlackListPaxListService {
  readonly #namePaxList = inject(APP_CONFIG).passengerBlackList.map((entry) => entry.toUpperCase());

  /** Whether one entry holds both names, anywhere in it. Entries write a name of two words as one. */
  isBlackListed(firstName: string | null | undefined, lastName: string | null | undefined): boolean {
    if (!firstName || !lastName) return false;
    const names = [firstName, lastName].map((name) => name.replace(' ', '').toUpperCase());
    return this.#namePaxList.some((entry) => names.every((name) => entry.includes(name)));
  }
}
