import { inject, Injectable } from '@angular/core';
import { EscapeKey } from '../core/overlays/escape-key';
import { SelectChoices } from '../core/overlays/select-choices';
import { ScreenFocus } from './screen-focus';

/** For who gets about without a mouse, and by steps back. All listen from now on. */
@Injectable({ providedIn: 'root' })
export class Keyboard {
  protected readonly listeners = [inject(EscapeKey), inject(SelectChoices), inject(ScreenFocus)];
}
