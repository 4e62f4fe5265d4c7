import { inject, Injectable } from '@angular/core';
import { PhoneFrame } from '../../platform/phone-frame';
import { BackButton } from './back-button';
import { CheckVersionService } from './check-version.service';
import { LinksIntoApp } from './links-into-app';
import { PushMessages } from './push-messages';
import { TrackingConsent } from './tracking-consent';

/** How long the splash screen covers the start. */
const splashTime = 4500;

/** What a phone build does at its start, beside the app's own. */
@Injectable({ providedIn: 'root' })
export class PhoneStart {
  readonly #consent = inject(TrackingConsent);
  readonly #links = inject(LinksIntoApp);
  readonly #push = inject(PushMessages);
  readonly #frame = inject(PhoneFrame);
  readonly #backButton = inject(BackButton);
  readonly #version = inject(CheckVersionService);

  async run(): Promise<void> {
    // First of all, or a failure would leave the traveller in front of the splash screen.
    setTimeout(() => this.#frame.hideSplashScreen(), splashTime);
    void this.#version.check();
    const hasConsent = await this.#consent.check();
    await this.#links.follow();
    if (hasConsent) this.#push.receive();
    this.#frame.hideKeyboardBar();
    this.#frame.colourStatusBar();
    this.#frame.followNotch();
    this.#backButton.listen();
  }
}
