import { booleanAttribute, Component, inject, input, ViewEncapsulation } from '@angular/core';
import { PageHeaderComponent } from '../../../shared/header/page-header.component';
import { SheetHandleComponent } from '../../../shared/sheets/sheet-handle.component';
import { OpenSheet } from '../../../core/overlays/open-sheet';

/**
 * The frame of the search's sheets: a header with a title and a close button, the content, and a `footer`
 * below it. It fills a phone; on a wide screen, it is a card above the page.
 */
@Component({
  selector: 'app-book-modal',
  imports: [PageHeaderComponent, SheetHandleComponent],
  template: `
    @if (hasHandle()) {
      <app-sheet-handle (swipeDown)="closeModal()" />
    }
    @if (heading() === undefined) {
      <ng-content select="header" />
    } @else {
      <app-page-header
        [leave]="leave()"
        [pageTitle]="heading()!"
        [titleLang]="headingLang()"
        (back)="closeModal()"
      >
        <ng-container slot="top"><ng-content select="app-brand" /></ng-container>
        <ng-content select="[head]" />
      </app-page-header>
    }
    <div class="body"><ng-content /></div>
    <ng-content select="footer" />
  `,
  styleUrl: './book-modal.component.css',
  // The styles also set the size of the `ion-modal` around this element.
  encapsulation: ViewEncapsulation.None,
  host: { class: 'screen' },
})
export class BookModalComponent {
  readonly #sheet = inject(OpenSheet);

  /** A text or its key. A sheet without one brings a `header` of its own. */
  readonly heading = input<string>();
  /** The language of a heading that isn't a key. Null if the sheet has translated it. */
  readonly headingLang = input<string | null>('en');
  /** The icon of the button that closes the sheet, if there is one. */
  readonly leave = input<'close' | 'back' | 'none'>('close');
  /** A bar at the top closes it on a downward swipe. */
  readonly hasHandle = input(false, { transform: booleanAttribute });
  /** The role with which it closes when nothing was picked. */
  readonly closeRole = input<string>();
  /** For a later step of a sheet: goes back to the step before, instead of closing the sheet. */
  readonly stepBack = input<() => void>();

  protected closeModal(): void {
    const stepBack = this.stepBack();
    if (stepBack) stepBack();
    else this.#sheet.close(this.closeRole());
  }
}
