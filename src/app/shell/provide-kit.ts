import { type EnvironmentProviders, makeEnvironmentProviders, provideAppInitializer } from '@angular/core';
import { AngularDelegate, ConfigToken } from '@ionic/angular/common';
import { initialize } from '@ionic/core/components';

const config = {
  mode: 'md',
  backButtonText: '',
  // The phone's back button has a handler of our own.
  hardwareBackButton: false,
  // What a sheet is opened with reaches its inputs, which are signals.
  useSetInputAPI: true,
} as const;

/**
 * Does the same as the kit's `provideIonicAngular`, which would also put its sheets and popovers into the first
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
 * On a low window not the content scrolls, but its page (see `low.css`). Whoever asks the content for what scrolls gets
 * that then: our pages, and the kit itself, which brings a field clear of the keyboard.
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
