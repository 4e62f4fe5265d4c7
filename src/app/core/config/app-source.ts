import { inject, Injectable } from '@angular/core';
import { Device } from '../../platform/device';
import { START_CONFIG } from './start-config';

/** The name under which this build speaks to the back end: phones and browsers have one each. */
@Injectable({ providedIn: 'root' })
export class AppSource {
  readonly #config = inject(START_CONFIG);
  readonly name = inject(Device).isPhone ? this.#config.sourceMobile : this.#config.source;
}
