import { type EnvironmentProviders, makeEnvironmentProviders, provideAppInitializer } from '@angular/core';
import { AngularDelegate, ConfigToken } from '@ionic/angular/common';
import { initialize } from '@ionic/core/components';

const config = {
  mode: 'md',
  backButtonText: '',
  // The phone's back button has a handler of our own.
  hardwareBackButton: false,
  // Lets Ionic set a sheet's inputs, which are signals.
  useSetInputAPI: true,
} as const;

/**
 * Does the same as Ionic's `provideIonicAngular`, which would also put its sheets and popovers into the first
 * load. Here they come with the first overlay (see `Overlays`).
 */
export function provideKit(): EnvironmentProviders {
  return makeEnvironmentProviders([
    { provide: ConfigToken, useValue: config },
    provideAppInitializer(() => {
      document.documentElement.classList.add('ion-ce');
      initialize(config);
      void scrollWholePages();
    }),
    AngularDelegate,
  ]);
}

/**
 * On a low window, the whole page scrolls instead of its `ion-content` (see `low.css`). Makes
 * `getScrollElement` return the page then, for our own code and for Ionic, which scrolls fields clear of the
 * keyboard.
 */
async function scrollWholePages(): Promise<void> {
  const { prototype } = (await customElements.whenDefined('ion-content')) as {
    prototype: HTMLIonContentElement;
  };
  const { getScrollElement } = prototype;
  prototype.getScrollElement = async function () {
    const own = await getScrollElement.call(this);
    const isGrown = getComputedStyle(own).overflowY === 'visible';
    return (isGrown && this.closest<HTMLElement>('.screen, .ion-page')) || own;
  };
}
