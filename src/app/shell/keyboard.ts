import { inject, Injectable } from '@angular/core';
import { EscapeKey } from '../core/overlays/escape-key';
import { ScreenFocus } from './screen-focus';

/** For who gets about without a mouse. Both listen from now on. */
@Injectable({ providedIn: 'root' })
export class Keyboard {
  protected readonly listeners = [inject(EscapeKey), inject(ScreenFocus)];
}
