import { booleanAttribute, Component, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import caretDown from 'ionicons/svg/caret-down.svg' with { loader: 'text' };
import documentTextOutline from 'ionicons/svg/document-text-outline.svg' with { loader: 'text' };
import { PageStateService } from '../../core/page-state/page-state.service';
import { addIcons, IconComponent } from '../icon/icon.component';
import { PriceComponent } from '../price.component';
import { PageHeaderComponent } from './page-header.component';
import { COUNT_SOURCES, passengerCounts } from './passenger-counts';
import { PriceDetail } from './price-detail.service';

/** The header of the airline's own pages, with price and passengers on the steps of a booking. */
@Component({
  selector: 'app-header',
  imports: [IconComponent, PageHeaderComponent, PriceComponent, TranslatePipe],
  templateUrl: './header.component.html',
  styleUrl: './header.component.css',
  providers: [PriceDetail],
})
export class HeaderComponent {
  readonly #pageState = inject(PageStateService);
  readonly #priceDetail = inject(PriceDetail);

  /** A translation key, or a text as it is. */
  readonly pageTitle = input<string>('');
  readonly isShowBackButton = input(true, { transform: booleanAttribute });
  readonly isShowFlightCost = input(false, { transform: booleanAttribute });
  readonly isShowPrice = input(false, { transform: booleanAttribute });
  /** In the currency that the traveller sees; missing while it isn't known. */
  readonly totalPrice = input<number>();
  /** The currency of the total, if it isn't the traveller's. */
  readonly currency = input<string>();
  /** Whether the total opens its details. */
  readonly isShowIconCaretDown = input(false, { transform: booleanAttribute });
  /** The page itself must go back. */
  readonly backButtonEmitter = output<void>();

  constructor() {
    addIcons({ caretDown, documentTextOutline });
  }

  /** A getter, not a signal: other pages change the hand-over while this one is kept. */
  protected get passengers(): string {
    const { adults, children, infants } = passengerCounts(this.#pageState.peek(COUNT_SOURCES));
    return [adults, children, infants].filter(Boolean).join(' ');
  }

  protected handleBackButton(): void {
    this.backButtonEmitter.emit();
  }

  protected showDetailPrice(): void {
    void this.#priceDetail.open();
  }
}
