import {
  Component,
  effect,
  type ElementRef,
  inject,
  model,
  type OnInit,
  signal,
  viewChild,
} from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import createOutline from 'ionicons/svg/create-outline.svg' with { loader: 'text' };
import { CurrencyService } from '../../../core/money/currency.service';
import { PricePipe } from '../../../core/money/price.pipe';
import { Overlays } from '../../../core/overlays/overlays.service';
import { I18nService } from '../../../core/texts/i18n.service';
import { addIcons, IconComponent } from '../../../shared/icon/icon.component';

// Rupiah.
const minBudget = 300_000;
const maxBudget = 3_000_000;
const firstBudget = 500_000;
const step = 200_000;

/** What a flight may cost, in rupiah: on a slider, or typed. Every new form starts from the same amount. */
@Component({
  selector: 'app-budget-field',
  imports: [IconComponent, PricePipe, TranslatePipe],
  templateUrl: './budget-field.component.html',
  styleUrl: './budget-field.component.css',
})
export class BudgetFieldComponent implements OnInit {
  readonly #overlays = inject(Overlays);
  readonly #texts = inject(I18nService);
  readonly #translate = inject(TranslateService);
  private readonly typed = viewChild<ElementRef<HTMLInputElement>>('typed');
  protected readonly currency = inject(CurrencyService);

  readonly amount = model<number>();

  protected readonly isEditFocus = signal(false);
  protected readonly minBudget = minBudget;
  protected readonly step = step;
  /** The last step is a short one: the slider goes on to its full length. */
  protected readonly sliderEnd = minBudget + Math.ceil((maxBudget - minBudget) / step) * step;

  constructor() {
    addIcons({ createOutline });
    effect(() => this.typed()?.nativeElement.select());
  }

  ngOnInit(): void {
    this.amount.set(firstBudget);
    void this.#checkCurrency();
  }

  protected slide(amount: number): void {
    this.amount.set(Math.min(amount, maxBudget));
  }

  protected inputAmountBlur(typed: string): void {
    this.amount.set(Math.min(Math.max(Number(typed), minBudget), maxBudget));
    this.isEditFocus.set(false);
  }

  /** The airline looks for a budget in rupiah alone. */
  async #checkCurrency(): Promise<void> {
    if (this.currency.currency === 'IDR') return;
    await this.#texts.complete();
    const text = (key: string) => this.#translate.instant(`page.book.label.${key}`) as string;
    await this.#overlays.alert({
      header: text('information'),
      message: `${text('curr.duo')} IDR`,
      buttons: [text('Ok')],
    });
    this.currency.currency = 'IDR';
  }
}
