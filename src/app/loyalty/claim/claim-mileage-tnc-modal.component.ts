/*
 * Shows the claim terms as a translated list in a sheet. A swipe on the handle and the button for
 * screen readers both close it through the injected OpenSheet, and no result is handed back.
 */
import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { OpenSheet } from '../../core/overlays/open-sheet';
import { SheetHandleComponent } from '../../shared/sheets/sheet-handle.component';

/** Which miles can be claimed, and by whom. */
@Component({
  selector: 'app-claim-mileage-tnc-modal',
  imports: [SheetHandleComponent, TranslatePipe],
  template: `
    <app-sheet-handle (swipeDown)="sheet.close()" />
    <div class="body prose">
      <h2>{{ 'page.claim-mileage.tnc.title' | translate }}:</h2>
      <ul>
        @for (rule of rules; track rule) {
          <li>{{ 'page.claim-mileage.tnc.description.' + rule | translate }}</li>
        }
      </ul>
    </div>
    <!-- For screen readers: others swipe the sheet down, or tap outside. -->
    <button type="button" class="for-readers" tabindex="-1" (click)="sheet.close()">
      {{ 'button.close' | translate }}
    </button>
  `,
  styles: `
    .body {
      padding: 0 var(--s5) var(--s6);
    }
    li + li {
      margin-top: var(--s2);
    }
  `,
})
export class ClaimMileageTncModalComponent {
  protected readonly sheet = inject(OpenSheet);
  /**
   * Each word ends a text key: 'first' reads 'page.claim-mileage.tnc.description.first'. A further
   * word needs its text too, and must be unique because the list is tracked by it.
   */
  protected readonly rules = ['first', 'second', 'third', 'fourth', 'fifth'];
}
