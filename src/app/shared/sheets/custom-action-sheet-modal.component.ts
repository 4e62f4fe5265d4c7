import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { form, FormField } from '@angular/forms/signals';
import { IonInput } from '@ionic/angular/ion-input';
import { TranslatePipe } from '@ngx-translate/core';
import { OpenSheet } from '../../core/overlays/open-sheet';
import { FieldDirective } from '../forms/field.directive';
import { focusFirst } from '../forms/focus-first';
import { FormDirective } from '../forms/form.directive';
import { SubmitButtonComponent } from '../forms/submit-button.component';
import { SheetHandleComponent } from './sheet-handle.component';

/** Texts or their keys. */
const contents = {
  PROMO_INPUT: { caption: 'Promo code', button: 'page.book.label.flight_search_start' },
};

/**
 * A small sheet that asks for one thing, chosen by `mode`; open it with the class "fitted". It answers with the
 * text as it was typed: with the role "confirm" from its button, and with "cancel" when it is swiped away.
 */
@Component({
  selector: 'app-custom-action-sheet-modal',
  imports: [
    FieldDirective,
    FormDirective,
    FormField,
    IonInput,
    SheetHandleComponent,
    SubmitButtonComponent,
    TranslatePipe,
  ],
  template: `
    <app-sheet-handle (swipeDown)="cancel()" />
    <form class="stack" [appForm]="entry">
      <h1 class="for-readers">{{ content().caption | translate }}</h1>
      <ion-input
        autocomplete="off"
        autocapitalize="characters"
        enterkeyhint="done"
        [appField]="content().caption"
        [formField]="entry.code"
      />
      <app-submit-button>{{ content().button | translate }}</app-submit-button>
    </form>
    <!-- For those who can neither swipe nor see the page behind. -->
    <button type="button" class="for-readers" tabindex="-1" (click)="cancel()">
      {{ 'button.close' | translate }}
    </button>
  `,
  styles: `
    form {
      padding: 0 var(--s4) calc(var(--s4) + var(--ion-safe-area-bottom, 0px));
    }
  `,
})
export class CustomActionSheetModalComponent {
  readonly #sheet = inject(OpenSheet);

  readonly mode = input.required<keyof typeof contents>();
  /** What the field starts with. */
  readonly promoCode = input('');

  readonly #typed = linkedSignal(() => ({ code: this.promoCode() }));
  protected readonly content = computed(() => contents[this.mode()]);
  protected readonly entry = form(this.#typed, {
    submission: { action: () => Promise.resolve(this.#sheet.close('confirm', this.#typed().code)) },
  });

  ionViewDidEnter(): void {
    focusFirst([this.entry.code()]);
  }

  protected cancel(): void {
    this.#sheet.close('cancel', this.#typed().code);
  }
}
