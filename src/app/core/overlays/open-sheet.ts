import { Injectable } from '@angular/core';
import type { ModalOptions } from '@ionic/angular';

/** The sheet that a screen stands in. A screen that stands in none has nothing to close. */
@Injectable({ providedIn: 'root', useValue: { close: () => {} } })
export abstract class OpenSheet {
  /** Answers the opener. It may be called while the sheet is still opening; only the first call counts. */
  abstract close(role?: string, data?: unknown): void;
}

export interface SheetAnswer<Result> {
  role?: string;
  data?: Result;
}

/** `keyboardClose` is left to the kit: where it's off, a sheet doesn't take the focus. */
export interface SheetOptions extends Omit<ModalOptions, 'component' | 'componentProps' | 'keyboardClose'> {
  /** Calls the sheet off, or closes it. For one that nobody has asked for, and that the traveller may outrun. */
  signal?: AbortSignal;
}
