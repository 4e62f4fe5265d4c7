/*
 * Shows either the claimed discount or an error, as the opener's inputs say, and hands the
 * member's answer back as the role of the closing sheet. The page that opens it goes on to the
 * search for "close" and stays for "close-error", so the two roles must not be mixed up.
 */
import { Component, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { OpenSheet } from '../../core/overlays/open-sheet';
import { EmptyStateComponent } from '../../shared/empty/empty-state.component';

/** Shows the outcome of a claim. The benefit may be a text, or its key. */
@Component({
  selector: 'claim-vale-treats-modal',
  imports: [EmptyStateComponent, IonButton, TranslatePipe],
  template: `
    <div class="page prompt">
      @if (TypeModal() === 'claim') {
        <div class="discount">
          <span lang="id">DISKON</span>
          <b>{{ valueBenefit() }}</b>
        </div>
        <h1>{{ benefit() && (benefit() | translate) }}</h1>
        <ion-button expand="block" lang="en" (click)="sheet.close('close')">Close</ion-button>
      } @else {
        <app-empty-state heading="Cant Claim" lang="en" />
        <ion-button expand="block" fill="outline" lang="en" (click)="sheet.close('close-error')"
          >Close</ion-button
        >
      }
    </div>
  `,
  styles: `
    .page {
      align-content: space-evenly;
      min-height: 60vh;
    }
    .discount {
      display: grid;
      place-content: center;
      justify-self: center;
      width: min(100%, 12.25rem);
      aspect-ratio: 1;
      border-radius: 50%;
      background: var(--green-act);
      color: #fff;
      font-weight: 700;
    }
    .discount b {
      font-size: 3rem;
      line-height: 1.1;
      overflow-wrap: anywhere;
    }
  `,
})
export class ClaimValeTreatsModalComponent {
  /**
   * The template tests for "claim" alone, and whatever else comes here is shown as an error.
   */
  readonly TypeModal = input.required<'claim' | 'error'>();
  readonly valueBenefit = input('');
  /**
   * By default the translate pipe returns a key it doesn't know unchanged, which is why a plain
   * text can pass through it as well.
   */
  readonly benefit = input('');

  protected readonly sheet = inject(OpenSheet);
}
