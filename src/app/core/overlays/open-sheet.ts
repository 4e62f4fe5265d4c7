import { Injectable } from '@angular/core';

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
