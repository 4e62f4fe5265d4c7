import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { fromEvent, merge } from 'rxjs';
import { BrowserHistory } from '../../platform/browser-history';

const opening = ['ionActionSheetWillPresent', 'ionPopoverWillPresent'];
const choices = '.select-action-sheet, .select-popover';

/** Makes "back" close the choices of an `ion-select`, which Ionic opens without `Overlays`. */
@Injectable({ providedIn: 'root' })
export class SelectChoices {
  readonly #history = inject(BrowserHistory);

  constructor() {
    merge(...opening.map((type) => fromEvent(document.body, type)))
      .pipe(takeUntilDestroyed())
      .subscribe(({ target }) => this.#closeOnBack(target as HTMLIonPopoverElement));
  }

  #closeOnBack(overlay: HTMLIonPopoverElement): void {
    if (!overlay.matches(choices)) return;
    const forget = this.#history.cover(() => void overlay.dismiss());
    void overlay.onWillDismiss().then(forget);
  }
}
