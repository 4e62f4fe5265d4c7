import { Component, computed, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { OpenSheet } from '../../../../core/overlays/open-sheet';
import { InAppBrowser } from '../../../../platform/in-app-browser';
import { SystemBrowser } from '../../../../platform/system-browser';
import { PageHeaderComponent } from '../../../../shared/header/page-header.component';
import { PictureComponent } from '../../../../shared/picture.component';
import { SheetHandleComponent } from '../../../../shared/sheets/sheet-handle.component';

/** The content of an information sheet. Each text may be a key. */
export interface Info {
  title: string;
  /** A second line of the title. */
  subtitle?: string;
  /** A path in the asset store, or a whole address. */
  picture?: string;
  /** Shows the whole picture. Others are cropped to a banner. */
  isDrawing?: boolean;
  lists?: readonly InfoList[];
  /** How it is left: by the bar at its top (the default), a "Close" button at its foot, or a back arrow. */
  leave?: 'handle' | 'button' | 'back';
}

export interface InfoList {
  heading?: string;
  /** Numbers by default. */
  marks?: 'numbers' | 'bullets' | 'none';
  points: readonly (string | InfoPoint)[];
}

interface InfoPoint {
  /** Several texts are joined by blanks. */
  text: string | readonly string[];
  /** Whether the text contains `<b>`. Only for our own texts, never for those of the back end. */
  isRich?: boolean;
  /** Follows the text, in bold. */
  stressed?: string;
  /** Follows the text. It opens in the system's browser, unless it is `inApp`. */
  link?: InfoLink;
  bullets?: readonly string[];
}

interface InfoLink {
  text: string;
  address: string;
  inApp?: boolean;
}

/** The sheet for the terms and details of all add-ons. */
@Component({
  selector: 'app-info-sheet',
  imports: [IonButton, PageHeaderComponent, PictureComponent, SheetHandleComponent, TranslatePipe],
  templateUrl: './info-sheet.component.html',
  styleUrl: './info-sheet.component.css',
})
export class InfoSheetComponent {
  readonly #systemBrowser = inject(SystemBrowser);
  readonly #inAppBrowser = inject(InAppBrowser);
  protected readonly sheet = inject(OpenSheet);

  readonly info = input.required<Info>();

  protected readonly leave = computed(() => this.info().leave ?? 'handle');
  protected readonly lists = computed(() =>
    (this.info().lists ?? []).map(({ heading, marks = 'numbers', points }) => ({
      heading,
      marks,
      points: points.map((given) => {
        const point: InfoPoint = typeof given === 'string' ? { text: given } : given;
        return { ...point, texts: [point.text].flat().filter(Boolean) };
      }),
    })),
  );

  protected open(event: Event, { address, inApp }: InfoLink): void {
    event.preventDefault();
    void (inApp ? this.#inAppBrowser : this.#systemBrowser).open(address);
  }
}
