import { inject } from '@angular/core';
import { APP_CONFIG } from '../../core/config/config';
import { injectSheets } from '../../core/overlays/sheets';
import { isMobile } from './mobile-browser';
import { ShareTrackingComponent } from './share-tracking.component';
import { popUp, shareAddress, type ShareChannel, trackingLink } from './share-window';

/** Returns a function that asks for a service, and opens it with the link of a tracking code. */
export function injectShareFlight(): (paramCode: string) => Promise<void> {
  const config = inject(APP_CONFIG);
  const sheets = injectSheets();

  return async (paramCode) => {
    const answer = await sheets.ask<{ shareTo: ShareChannel }>(
      ShareTrackingComponent,
      {},
      { cssClass: 'fitted' },
    );
    if (!answer) return;
    const onPhone = isMobile(navigator);
    const link = trackingLink(config.urlShareTracking, paramCode, location.origin);
    const address = shareAddress(answer.shareTo, link, config, onPhone);

    // The services refuse to be shown inside a frame.
    const isFramed = window !== window.top;
    if (onPhone && !isFramed) return void window.open(address, '_self');
    const page = onPhone
      ? window.open(address, '_blank')
      : window.open(address, ...popUp(answer.shareTo, window));
    // A third party's page must not have access to the app's window.
    if (page) page.opener = null;
  };
}
