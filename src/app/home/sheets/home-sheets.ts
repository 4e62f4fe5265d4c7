import { inject } from '@angular/core';
import { APP_CONFIG } from '../../core/config/config';
import { injectSheets } from '../../core/overlays/sheets';
import type { HomeModalData } from './home-modal.component';

/** Opens a home's own sheet, and answers whether it was confirmed. Of two, the later one lies on top. */
export function injectHomeModal(): (type: HomeModalData['type']) => Promise<boolean> {
  const sheets = injectSheets();
  return async (type) => {
    const { role } = await sheets.open(
      import('./home-modal.component').then((sheet) => sheet.HomeModalComponent),
      { Data: { type } },
      // The notice has no control: only a tap beside it closes it, so it leaves room for one.
      { id: type, cssClass: type === 'UNDERMT' ? 'fitted centred' : undefined },
    );
    return role === 'confirm';
  };
}

/** What every home opens with while the airline's systems are being worked on; at other times it does nothing. */
export function injectMaintenanceNotice(): () => Promise<boolean> {
  const open = injectHomeModal();
  const { isMaintenance } = inject(APP_CONFIG);
  return async () => isMaintenance && open('UNDERMT');
}
