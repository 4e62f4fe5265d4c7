/*
 * Fills a sheet with a header and the viewfinder. The opener gets the scanned text with the role
 * 'confirm', or no data if the header's close control was used.
 */
import { Component, inject, input } from '@angular/core';
import { OpenSheet } from '../../core/overlays/open-sheet';
import { PageHeaderComponent } from '../../shared/header/page-header.component';
import { ViewfinderComponent } from './viewfinder.component';

/** Closes with the first text that the camera reads. */
@Component({
  selector: 'app-scanner-sheet',
  imports: [PageHeaderComponent, ViewfinderComponent],
  template: `
    <app-page-header pageTitle="My Scan" leave="close" (back)="sheet.close()" />
    <app-viewfinder [camera]="camera()" (scanned)="sheet.close('confirm', $event)" />
  `,
  host: { class: 'screen' },
})
export class ScannerSheetComponent {
  protected readonly sheet = inject(OpenSheet);

  /**
   * Supplied by the opener in `injectScanner`, which also turns it off after the sheet has closed.
   */
  readonly camera = input.required<MediaStream>();
}
