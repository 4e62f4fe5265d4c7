/*
 * Offers the ways to register and hands the chosen address back through the open sheet. It doesn't
 * navigate itself: that is left to whoever opened it.
 */
import { Component, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { OpenSheet } from '../../core/overlays/open-sheet';
import { SentencePipe } from '../../core/texts/sentence.pipe';
import { SheetHandleComponent } from '../../shared/sheets/sheet-handle.component';

/** The sheet's answer: the address that its opener has to open. */
export interface RegisterChoice {
  RegisterPage: string;
}

/** A low sheet that asks how somebody wants to register. Open it with `cssClass: 'fitted'`. */
@Component({
  selector: 'app-register-modal',
  imports: [IonButton, SentencePipe, SheetHandleComponent, TranslatePipe],
  template: `
    @if (TypeModal() === 'REG_CHOOSE') {
      <app-sheet-handle (swipeDown)="close()" />
      <div class="page">
        <h2 hidden>{{ 'page.login.label.register' | translate }}</h2>
        <ion-button expand="block" shape="round" (click)="choose('/public/register')">
          {{ 'page.register.chooser.skyvale' | translate | sentence }}
        </ion-button>
      </div>
    }
  `,
  styles: `
    .page {
      width: 100%;
      padding-top: 0;
    }
  `,
})
export class RegisterModalComponent {
  readonly #sheet = inject(OpenSheet);

  /**
   * Anything but "REG_CHOOSE", including the empty default, leaves the sheet blank, without even
   * the handle to swipe it away.
   */
  readonly TypeModal = input('');

  /**
   * Passes neither role nor data, so openers must be ready for a missing answer.
   */
  protected close(): void {
    this.#sheet.close();
  }

  protected choose(RegisterPage: string): void {
    // The check against RegisterChoice keeps this answer in step with the type that openers ask
    // for.
    this.#sheet.close('confirm', { RegisterPage } satisfies RegisterChoice);
  }
}
