import { inject, Injectable } from '@angular/core';
import { EscapeKey } from '../core/overlays/escape-key';
import { SelectChoices } from '../core/overlays/select-choices';
import { ScreenFocus } from './screen-focus';

/** Whoever gets about by keyboard, or steps back, needs more than the kit does. All listen from now on. */
@Injectable({ providedIn: 'root' })
export class Keyboard {
  protected readonly listeners = [inject(EscapeKey), inject(SelectChoices), inject(ScreenFocus)];
}
