/*
 * Shows a bottom sheet with one button for each service and reports which one was pressed. A press
 * closes the sheet with the channel's code, which goes back to the function from
 * `injectShareFlight`. That function builds the address and opens the window, so nothing is shared
 * from here. The cross and a swipe down close the sheet without a choice.
 */
import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import closeOutline from 'ionicons/svg/close-outline.svg' with { loader: 'text' };
import logoFacebook from 'ionicons/svg/logo-facebook.svg' with { loader: 'text' };
import logoTwitter from 'ionicons/svg/logo-twitter.svg' with { loader: 'text' };
import logoWhatsapp from 'ionicons/svg/logo-whatsapp.svg' with { loader: 'text' };
import { OpenSheet } from '../../core/overlays/open-sheet';
import { addIcons, IconComponent } from '../../shared/icon/icon.component';
import { SheetHandleComponent } from '../../shared/sheets/sheet-handle.component';
import type { ShareChannel } from './share-window';

/** Asks to which service to share the link. Closes with "confirm" and `shareTo`. */
@Component({
  selector: 'app-share-tracking',
  imports: [IconComponent, SheetHandleComponent, TranslatePipe],
  template: `
    <app-sheet-handle (swipeDown)="sheet.close()" />
    <h1 class="center" lang="en">Share To</h1>
    <div class="services">
      @for (service of services; track service.shareTo) {
        <button type="button" (click)="sheet.close('confirm', { shareTo: service.shareTo })">
          <span><app-icon [name]="service.logo" /></span>
          {{ service.label }}
        </button>
      }
    </div>
    <button
      type="button"
      class="corner"
      [attr.aria-label]="'button.close' | translate"
      (click)="sheet.close()"
    >
      <app-icon name="close-outline" />
    </button>
  `,
  styles: `
    h1 {
      font-size: var(--t-l);
    }
    .services {
      display: grid;
      grid-template-columns: repeat(3, 1fr);
      padding: var(--s5) var(--s4) calc(var(--s6) + var(--ion-safe-area-bottom, 0px));
    }
    .services button {
      display: grid;
      justify-items: center;
      gap: var(--s2);
      font-size: var(--t-s);
      font-weight: 600;
    }
    span {
      display: grid;
      place-items: center;
      width: 60px;
      height: 60px;
      border-radius: var(--r-card);
      background: var(--surface);
      box-shadow: var(--lift);
      color: var(--green-700);
      font-size: 1.875rem;
    }
  `,
})
export class ShareTrackingComponent {
  protected readonly sheet = inject(OpenSheet);
  /**
   * Each `shareTo` is a key of the channel table in `share-window.ts`, so a new service needs an
   * entry there too. Labels are shown as written, without translation. The grid has three columns,
   * so a fourth service would start a second row.
   */
  protected readonly services: readonly { shareTo: ShareChannel; label: string; logo: string }[] = [
    { shareTo: 'FB', label: 'Facebook', logo: 'logo-facebook' },
    { shareTo: 'TW', label: 'Twitter', logo: 'logo-twitter' },
    { shareTo: 'WA', label: 'Whatsapp', logo: 'logo-whatsapp' },
  ];

  constructor() {
    // The template and `services` use these icons by their names in kebab case: `logoWhatsapp` is
    // asked for as "logo-whatsapp". Change an import, this call and the name together.
    addIcons({ closeOutline, logoFacebook, logoTwitter, logoWhatsapp });
  }
}
