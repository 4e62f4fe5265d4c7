/*
 * Connects the wrapping screen to its store, which is provided here and so lives as long as the
 * screen. Typed text goes to the store, which turns it into an allowed count, and the field is
 * then set to that count. The terms are loaded only when they are asked for.
 */
import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import addOutline from 'ionicons/svg/add-outline.svg' with { loader: 'text' };
import removeOutline from 'ionicons/svg/remove-outline.svg' with { loader: 'text' };
import { PageTypeEnum } from '../../../core/constants/enums';
import { EmptyScreenComponent } from '../../../shared/empty/empty-screen.component';
import { addIcons, IconComponent } from '../../../shared/icon/icon.component';
import { PriceComponent } from '../../../shared/price.component';
import { injectInfoSheet } from '../frame/info/info';
import { PassengerPageComponent, type Slogan } from '../frame/passenger-page.component';
import { WrappingStore } from './wrapping.store';
import { wrapLimit } from './wraps';

/** How many bags each passenger has wrapped, journey after journey. */
@Component({
  selector: 'app-mmb-wrapping',
  imports: [EmptyScreenComponent, IconComponent, PassengerPageComponent, PriceComponent, TranslatePipe],
  providers: [WrappingStore],
  templateUrl: './mmb-wrapping.component.html',
  styleUrl: './mmb-wrapping.component.css',
  host: { class: 'screen' },
})
export class MmbWrappingComponent {
  readonly #showSheet = injectInfoSheet();
  protected readonly store = inject(WrappingStore);

  protected readonly limit = wrapLimit;
  protected readonly nothingOffered = PageTypeEnum.WRAPPING_EMPTY;
  protected readonly slogan: Slogan = {
    title: 'valewrap.title',
    text: 'valewrap.subtitle',
    picture: 'public/assets/imgs/icon/wrapping.svg',
    hasInfo: true,
  };

  constructor() {
    addIcons({ addOutline, removeOutline });
  }

  /** Shows the accepted count in the field, even if that hasn't changed. The field may be empty meanwhile. */
  protected onInput(field: HTMLInputElement): void {
    // The store has to take the text first, as the next step reads the count back. "25" becomes 20
    // if no pieces are bought, and the field then shows 20. An emptied field counts as 0 but stays
    // blank, so that a new number can be typed.
    this.store.type(field.value);
    if (field.value) this.onBlur(field);
  }

  /**
   * Puts the count back into a field that was left empty, which then shows 0.
   */
  protected onBlur(field: HTMLInputElement): void {
    field.value = `${this.store.wrapCount()}`;
  }

  protected showInformation(): void {
    // A promise of the component, passed on without waiting for it.
    const screen = import('./wrapping-tnc.component').then((file) => file.WrappingTncComponent);
    this.#showSheet(screen, { TypeModal: 'INFO' });
  }
}
