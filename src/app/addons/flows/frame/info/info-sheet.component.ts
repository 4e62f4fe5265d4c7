import { Component, computed, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { OpenSheet } from '../../../../core/overlays/open-sheet';
import { InAppBrowser } from '../../../../platform/in-app-browser';
import { SystemBrowser } from '../../../../platform/system-browser';
import { PageHeaderComponent } from '../../../../shared/header/page-header.component';
import { PictureComponent } from '../../../../shared/picture.component';
import { SheetHandleComponent } from '../../../../shared/sheets/sheet-handle.component';
import type { Info, InfoLink, InfoPoint } from './info';

/** The one sheet for the terms and details of every add-on. It shows what it is given, and answers nothing. */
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
