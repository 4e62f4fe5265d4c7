import { inject, Injectable } from '@angular/core';
import { EscapeKey } from '../core/overlays/escape-key';
import { SelectChoices } from '../core/overlays/select-choices';
import { ScreenFocus } from './screen-focus';
import { ScrollKeys } from './scroll-keys';

/** Handles the keyboard and "back" where Ionic doesn't. Injecting this class starts all listeners. */
@Injectable({ providedIn: 'root' })
export class Keyboard {
  protected readonly listeners = [EscapeKey, SelectChoices, ScreenFocus, ScrollKeys].map((listener) =>
    inject<unknown>(listener),
  );
}
