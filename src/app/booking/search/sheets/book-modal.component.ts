import { Component, inject, input, ViewEncapsulation } from '@angular/core';
import { PageHeaderComponent } from '../../../shared/header/page-header.component';
import { OpenSheet } from '../../../core/overlays/open-sheet';

/**
 * The frame of every sheet of the search: a title with the way out, what there is to pick, and below it
 * whatever stands in a `footer`. It fills a phone; on a wide screen it is a card above the page.
 */
@Component({
  selector: 'app-book-modal',
  imports: [PageHeaderComponent],
  template: `
    <app-page-header [leave]="canClose() ? 'close' : 'none'" [pageTitle]="heading()" (back)="closeModal()">
      <ng-content select="[head]" />
    </app-page-header>
    <div class="body"><ng-content /></div>
    <ng-content select="footer" />
  `,
  styleUrl: './book-modal.component.css',
  // The size of a sheet is a matter of the element around it.
  encapsulation: ViewEncapsulation.None,
})
export class BookModalComponent {
  readonly #sheet = inject(OpenSheet);

  /** A text or its key. */
  readonly heading = input.required<string>();
  readonly canClose = input(true);

  protected closeModal(): void {
    this.#sheet.close();
  }
}
