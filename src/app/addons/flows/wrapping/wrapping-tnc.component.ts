/*
 * Shows the four terms of the wrapping in an info sheet, provided that it is opened with the type
 * 'INFO'.
 */
import { Component, input } from '@angular/core';
import { type Info, InfoSheetComponent } from '../frame/info/info-sheet.component';

/** The terms of the wrapping. */
@Component({
  selector: 'app-wrapping-tnc',
  imports: [InfoSheetComponent],
  template: `
    @if (TypeModal() === 'INFO') {
      <app-info-sheet [info]="info" />
    }
  `,
})
export class WrappingTncComponent {
  /**
   * Must keep this name, since the opener passes it as a key. Any value but 'INFO' shows nothing.
   */
  readonly TypeModal = input.required<string>();

  protected readonly info: Info = {
    title: 'Terms and Conditions ValeWrapping',
    lists: [{ points: [1, 2, 3, 4].map((number) => `valewrap.tnc.no${number}`) }],
  };
}
