/*
 * Shows a text in a sheet and tells the opener, through the role passed to OpenSheet, how the
 * reader left it. The inputs fill the template, and the two closing methods differ only in that
 * role.
 */
import { booleanAttribute, Component, inject, input, type OnInit } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { Logger } from '../../core/log/logger';
import { PageHeaderComponent } from '../header/page-header.component';
import { PictureComponent } from '../picture.component';
import { OpenSheet } from '../../core/overlays/open-sheet';

const log = new Logger('TncModalComponent');

/** A sheet with terms to read. It closes with the role "confirm" when the traveller goes on. */
@Component({
  selector: 'app-tnc-modal',
  imports: [IonButton, IonContent, IonFooter, PageHeaderComponent, PictureComponent],
  templateUrl: './tnc-modal.component.html',
  styles: `
    app-picture {
      border-radius: var(--r-field);
      overflow: hidden;
    }
  `,
  host: { '[attr.title]': 'null' },
})
export class TncModalComponent implements OnInit {
  readonly #sheet = inject(OpenSheet);

  /**
   * The host binding to null keeps an attribute of this name off the element, where a browser
   * would show it as a tooltip.
   */
  readonly title = input('');
  readonly subtitle = input('');
  readonly bannerUrl = input('');
  /** HTML, which Angular sanitises. */
  readonly content = input<string>();
  /**
   * The bare attribute counts as true, and the text "false" as false.
   */
  readonly isSubmitable = input(false, { transform: booleanAttribute });
  readonly submitText = input('redeem');

  ngOnInit(): void {
    // Not in the constructor, where the inputs aren't set yet.
    log.debug('INIT', this.content());
  }

  close(): void {
    this.#sheet.close();
  }

  submit(): void {
    this.#sheet.close('confirm');
  }
}
