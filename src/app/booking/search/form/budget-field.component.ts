/*
 * Keeps one amount in rupiah, set by a slider or by a typed figure. Both ways end in `take`, which
 * holds the number within the budget's bounds, and the host shares it through the `amount` model.
 * On creation the field also moves the app to rupiah if another currency is chosen.
 */
import { Component, effect, type ElementRef, inject, model, signal, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import checkmarkOutline from 'ionicons/svg/checkmark-outline.svg' with { loader: 'text' };
import createOutline from 'ionicons/svg/create-outline.svg' with { loader: 'text' };
import { meant } from '../../../core/meant';
import { CurrencyService } from '../../../core/money/currency.service';
import { FigurePipe } from '../../../core/money/figure.pipe';
import { Overlays } from '../../../core/overlays/overlays.service';
import { addIcons, IconComponent } from '../../../shared/icon/icon.component';
import { budgetStep, maxBudget, minBudget, withinBounds } from '../rules/budget';

/** What a flight may cost, in rupiah: on a slider, or typed. */
@Component({
  selector: 'app-budget-field',
  imports: [FigurePipe, IconComponent, TranslatePipe],
  templateUrl: './budget-field.component.html',
  styleUrl: './budget-field.component.css',
})
export class BudgetFieldComponent {
  readonly #currency = inject(CurrencyService);
  readonly #overlays = inject(Overlays);
  private readonly typed = viewChild<ElementRef<HTMLInputElement>>('typed');

  readonly amount = model<number>();

  protected readonly isEditFocus = signal(false);
  /**
   * Were the bounds 300,000 and 3,000,000 and the step 500,000, the range would hold 5.4 steps;
   * six are used and the slider ends at 3,300,000. `take` brings such a value back to the highest
   * budget.
   */
  protected readonly slider = {
    min: minBudget,
    step: budgetStep,
    // Rounded up to a whole step, or the slider would stop short of the highest budget.
    max: minBudget + Math.ceil((maxBudget - minBudget) / budgetStep) * budgetStep,
  };

  constructor() {
    addIcons({ checkmarkOutline, createOutline });
    // Runs again when the input appears, so its old figure is selected and the first key replaces
    // it.
    effect(() => this.typed()?.nativeElement.select());
    void this.#checkCurrency();
  }

  protected take(amount: string): void {
    this.amount.set(withinBounds(Number(amount)));
  }

  protected inputAmountFocus(): void {
    this.isEditFocus.set(true);
  }

  protected inputAmountBlur(typed: string): void {
    // Taken before editing ends, so that the button that returns shows the new amount.
    this.take(meant.amount(typed));
    this.isEditFocus.set(false);
  }

  /** Switches to rupiah, the only currency in which the airline searches by budget. */
  async #checkCurrency(): Promise<void> {
    if (this.#currency.currency === 'IDR') return;
    await this.#overlays.alert({
      header: 'page.book.label.information',
      subHeader: 'page.book.label.curr.duo',
      message: 'IDR',
      cssClass: 'stressed',
      buttons: ['page.book.label.Ok'],
    });
    // Waits for the alert to close, so the currency doesn't change before the traveller has been
    // told.
    this.#currency.currency = 'IDR';
  }
}
