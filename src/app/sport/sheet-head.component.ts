/*
 * Puts a title on a sheet and closes it, by the button of the header or by a swipe down. Both ways
 * end in the same method, so the sheet gets the same result from either.
 */
import { Component, inject, input } from '@angular/core';
import { OpenSheet } from '../core/overlays/open-sheet';
import { PageHeaderComponent } from '../shared/header/page-header.component';
import { SheetHandleComponent } from '../shared/sheets/sheet-handle.component';
import { SwipeDownDirective } from '../shared/sheets/swipe-down.directive';

/** The top of a community's sheet: its title, and the ways to close it. */
@Component({
  selector: 'app-sheet-head',
  imports: [PageHeaderComponent, SheetHandleComponent, SwipeDownDirective],
  template: `
    <app-page-header leave="close" [pageTitle]="heading()" (back)="close()" (appSwipeDown)="close()">
      <app-sheet-handle slot="top" />
    </app-page-header>
  `,
  styles: `
    :host {
      display: contents;
    }
    /* Wide screens have the header in one line, and nobody swipes there. */
    @media (min-width: 768px) {
      app-sheet-handle {
        display: none;
      }
    }
  `,
})
export class SheetHeadComponent {
  /**
   * Ties this component to a sheet: it can't be created where no `OpenSheet` is provided.
   */
  readonly #sheet = inject(OpenSheet);

  readonly heading = input.required<string>();

  protected close(): void {
    // The text is the result handed to the sheet, and carries no data from the content below.
    this.#sheet.close('close');
  }
}
