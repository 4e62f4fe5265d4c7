import { inject, Injectable } from '@angular/core';
import { EscapeKey } from '../core/overlays/escape-key';
import { SelectChoices } from '../core/overlays/select-choices';
import { ScreenFocus } from './screen-focus';

/** Handles the keyboard and "back" where Ionic doesn't. Injecting this class starts all listeners. */
@Injectable({ providedIn: 'root' })
export class Keyboard {
  protected readonly listeners = [inject(EscapeKey), inject(SelectChoices), inject(ScreenFocus)];
}
