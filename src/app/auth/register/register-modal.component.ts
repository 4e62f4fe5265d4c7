import { Component, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { OpenSheet } from '../../core/overlays/open-sheet';

/** What the sheet is confirmed with: the address that its opener is to open. */
export interface RegisterChoice {
  RegisterPage: string;
}

/** A low sheet that asks how somebody wants to register. Open it with `cssClass: 'fitted'`. */
@Component({
  selector: 'app-register-modal',
  imports: [IonButton, TranslatePipe],
  template: `
    @if (TypeModal() === 'REG_CHOOSE') {
      <div class="page">
        <span class="handle"></span>
        <h2 hidden>{{ 'page.login.label.register' | translate }}</h2>
        <ion-button expand="block" shape="round" (click)="choose('/public/register')">
          {{ 'page.register.chooser.skyvale' | translate }}
        </ion-button>
      </div>
    }
  `,
  styles: `
    .page {
      width: 100%;
    }
    .handle {
      justify-self: center;
      width: 40px;
      height: var(--s1);
      border-radius: var(--r-chip);
      background: var(--ink-3);
      opacity: 0.4;
    }
  `,
})
export class RegisterModalComponent {
  readonly #sheet = inject(OpenSheet);

  readonly TypeModal = input('');

  protected choose(RegisterPage: string): void {
    this.#sheet.close('confirm', { RegisterPage } satisfies RegisterChoice);
  }
}
