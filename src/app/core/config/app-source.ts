import { inject, Injectable } from '@angular/core';
import { Device } from '../../platform/device';
import { START_CONFIG } from './start-config';

/** The name that this build gives in requests to the back end. Phones and browsers have one each. */
@Injectable({ providedIn: 'root' })
export class AppSource {
  readonly #config = inject(START_CONFIG);
  readonly name = inject(Device).isPhone ? this.#config.sourceMobile : this.#config.source;
}
