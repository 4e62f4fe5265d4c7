/*
 * Holds the terms of the rapid test and of the swab tests as data, and leaves their layout to the
 * shared info sheet. Each component builds its record once, from text keys and addresses in the
 * configuration.
 */
import { Component, inject, input, type OnInit } from '@angular/core';
import { APP_CONFIG } from '../../../core/config/config';
import { Logger } from '../../../core/log/logger';
import { type Info, InfoSheetComponent } from '../frame/info/info-sheet.component';

const log = new Logger('ShowInfoModalComponent');

/**
 * Takes strings too, for the parts of a split point: '4-1' gives "covid19.mmb_info.point4-1".
 */
const point = (number: number | string) => `covid19.mmb_info.point${number}`;

/** The terms of the rapid test. */
@Component({
  selector: 'app-show-info-modal',
  imports: [InfoSheetComponent],
  template: '<app-info-sheet [info]="info" />',
})
export class ShowInfoModalComponent implements OnInit {
  readonly #clinic = inject(APP_CONFIG).webPages.rapidTestClinic;

  /** Only logged: the terms are always the same. */
  readonly InfoModalType = input('');

  /**
   * Has to follow #clinic, which its initialiser reads. The list comes to sixteen points: 4, 9 and
   * 10 join several texts into one point each, and the spread at the end adds 12 to 16.
   */
  protected readonly info: Info = {
    title: 'Rapid Test',
    leave: 'back',
    lists: [
      {
        heading: 'covid19.mmb_info.terms',
        points: [
          point(1),
          point(2),
          { text: point(3), isRich: true },
          {
            text: [4, '4-1', '4-2'].map(point),
            link: { text: this.#clinic, address: this.#clinic, inApp: true },
          },
          point(5),
          point(6),
          { text: point(7), isRich: true },
          point(8),
          { text: [9, '9-1'].map(point) },
          { text: [10, '10-1'].map(point) },
          { text: point(11), stressed: 'covid19.mmb_info.call_center' },
          ...[12, 13, 14, 15, 16].map(point),
        ],
      },
    ],
  };

  ngOnInit(): void {
    // Inputs are set by now; in a constructor this would still be the empty default.
    log.debug(this.InfoModalType());
  }
}

/** The terms of the swab tests. */
@Component({
  selector: 'app-pcr-swab-tnc',
  imports: [InfoSheetComponent],
  template: '<app-info-sheet [info]="info" />',
})
export class PcrSwabTncComponent {
  /**
   * Declared before info, because fields are initialised in order and info reads it.
   */
  readonly #link = { text: 'pcrSwabTnc.tnc.info', address: inject(APP_CONFIG).webPages.swabTests };

  protected readonly info: Info = {
    title: 'T&C ZudaDaduvi',
    picture: 'public/assets/imgs/manage-booking/c19.png',
    isDrawing: true,
    lists: [{ points: ['pcrSwabTnc.tnc.no1', { text: 'pcrSwabTnc.tnc.no2', link: this.#link }] }],
  };
}
