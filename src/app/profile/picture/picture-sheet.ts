import { inject } from '@angular/core';
import { injectSheets } from '../../core/overlays/sheets';
import { CredentialsService } from '../../core/session/credentials.service';

/** Returns a function that opens the member's picture, and resolves to whether a new one was uploaded. */
export function injectPictureSheet(): (imgProfilePict: string) => Promise<boolean> {
  const sheets = injectSheets();
  const session = inject(CredentialsService);

  return async (imgProfilePict) => {
    let isActionUpdate = false;
    await sheets.open(
      import('./profile-picture-modal.component').then((m) => m.ProfilePictureModalComponent),
      { imgProfilePict, userName: session.credentials?.username, onUpload: () => (isActionUpdate = true) },
    );
    return isActionUpdate;
  };
}
