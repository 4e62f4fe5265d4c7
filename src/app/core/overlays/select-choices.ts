import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { fromEvent, merge } from 'rxjs';
import { BrowserHistory } from '../../platform/browser-history';

const opening = ['ionActionSheetWillPresent', 'ionPopoverWillPresent'];
const choices = '.select-action-sheet, .select-popover';

/**
 * For the choices of an `ion-select`, which Ionic opens without `Overlays`: "back" closes them, and a field that
 * is tapped meanwhile keeps the focus.
 */
@Injectable({ providedIn: 'root' })
export class SelectChoices {
  readonly #history = inject(BrowserHistory);

  constructor() {
    merge(...opening.map((type) => fromEvent(document.body, type)))
      .pipe(takeUntilDestroyed())
      .subscribe(({ target }) => this.#closeOnBack(target as HTMLIonPopoverElement));
    fromEvent(document.body, 'ionDismiss')
      .pipe(takeUntilDestroyed())
      .subscribe(({ target }) => leaveFocus(target as HTMLIonSelectElement));
  }

  #closeOnBack(overlay: HTMLIonPopoverElement): void {
    if (!overlay.matches(choices)) return;
    const forget = this.#history.cover(() => void overlay.dismiss());
    void overlay.onWillDismiss().then(forget);
  }
}

/**
 * Ionic focuses the select right after this event. But while the choices were closing, the traveller may have
 * tapped the next field, and would lose what they type there.
 */
function leaveFocus(select: HTMLIonSelectElement): void {
  select.inert = !!document.activeElement?.matches('input, textarea');
  queueMicrotask(() => (select.inert = false));
}
