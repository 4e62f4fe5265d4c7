import { inject, Injectable } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { CryptoService } from '../../core/session/crypto.service';

/** The content of a tracking link: the code as typed, and a last name unless a member's own list opens it. */
export type TrackingCodeRecord = { pnr: string; lastname: string } | { pnr: string; isMember: true };

/** Opens the tracking page, which needs only what its address contains. */
@Injectable({ providedIn: 'root' })
export class TrackingLink {
  readonly #crypto = inject(CryptoService);
  readonly #navigation = inject(NavController);

  open(record: TrackingCodeRecord, options?: { replaceUrl: boolean }): Promise<boolean> {
    const code = this.#crypto.encryptAES(JSON.stringify(record));
    return this.#navigation.navigateForward('/tracking/main', { queryParams: { code }, ...options });
  }

  /** Undefined for an incomplete or forged code. */
  read(code: string): TrackingCodeRecord | undefined {
    try {
      const { pnr, lastname, isMember } = JSON.parse(this.#crypto.decryptAES(code)) as Record<
        string,
        unknown
      >;
      if (typeof pnr !== 'string') return undefined;
      if (isMember === true) return { pnr, isMember };
      return typeof lastname === 'string' ? { pnr, lastname } : undefined;
    } catch {
      return undefined;
    }
  }
}
