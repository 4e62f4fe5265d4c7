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
    }),
    AngularDelegate,
  ]);
}
