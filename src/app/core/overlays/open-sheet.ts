import { Injectable } from '@angular/core';
import type { ModalOptions } from '@ionic/angular';

/** The sheet around a screen. For a screen that isn't in a sheet, `close` does nothing. */
@Injectable({ providedIn: 'root', useValue: { close: () => {} } })
export abstract class OpenSheet {
  /** Closes the sheet with an answer for its opener, even while it is opening. Only the first call counts. */
  abstract close(role?: string, data?: unknown): void;
}

export interface SheetAnswer<Result> {
  role?: string;
  data?: Result;
}

/** Not `keyboardClose`: if it were false, Ionic wouldn't move the focus into the sheet. */
export interface SheetOptions extends Omit<ModalOptions, 'component' | 'componentProps' | 'keyboardClose'> {
  /** Closes the sheet or keeps it from opening, for one that the app opens by itself. */
  signal?: AbortSignal;
}
