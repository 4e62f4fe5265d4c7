import { inject } from '@angular/core';
import { APP_CONFIG } from '../../core/config/config';
import { injectSheets } from '../../core/overlays/sheets';
import type { HomeModalData } from './home-modal.component';

/** Returns a function that opens a sheet of the home pages, and resolves to whether it was confirmed. */
export function injectHomeModal(): (type: HomeModalData['type']) => Promise<boolean> {
  const sheets = injectSheets();
  return async (type) => {
    const { role } = await sheets.open(
      import('./home-modal.component').then((sheet) => sheet.HomeModalComponent),
      { Data: { type } },
      // The notice has no buttons. It doesn't fill the screen, so that a tap outside can close it.
      { id: type, cssClass: type === 'UNDERMT' ? 'fitted centred' : undefined },
    );
    return role === 'confirm';
  };
}

/** Returns a function that shows the maintenance notice, but only during maintenance. */
export function injectMaintenanceNotice(): () => Promise<boolean> {
  const open = injectHomeModal();
  const { isMaintenance } = inject(APP_CONFIG);
  return async () => isMaintenance && open('UNDERMT');
}
