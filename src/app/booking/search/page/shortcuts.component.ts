/*
 * Shows two buttons and emits an event for each, so the host decides where they lead. The grid
 * keeps them side by side while each gets at least 9.5rem, and otherwise puts one below the other.
 * A host that sets the class "tall" on the element gets high cards with large icons, but only from
 * a width of 768px.
 */
import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import medkitOutline from 'ionicons/svg/medkit-outline.svg' with { loader: 'text' };
import walletOutline from 'ionicons/svg/wallet-outline.svg' with { loader: 'text' };
import { addIcons, IconComponent } from '../../../shared/icon/icon.component';

/** The ways to the travel regulations and to the search by budget, side by side. */
@Component({
  selector: 'app-shortcuts',
  imports: [IconComponent, TranslatePipe],
  template: `
    <button type="button" class="card row" (click)="regulations.emit()">
      <app-icon name="medkit-outline" />
      {{ 'covid19.travel_restrictions' | translate }}
    </button>
    <button type="button" class="card row" (click)="budget.emit()">
      <app-icon name="wallet-outline" />
      {{ budgetLabel() | translate }}
    </button>
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(min(100%, 9.5rem), 1fr));
      gap: var(--s3);
      font-size: var(--t-s);
    }
    button.card {
      min-height: 44px;
      font-size: inherit;
      font-weight: 650;
    }
    button.card app-icon {
      color: var(--green-700);
    }
    /* Beside a tall neighbour, the icon is at the top of the card, and the label at the bottom. */
    @media (min-width: 768px) {
      :host(.tall) button.card {
        flex-direction: column;
        align-items: start;
        justify-content: space-between;
        min-height: 140px;
        padding: var(--s5);
        font-size: var(--t-xl);
        letter-spacing: -0.01em;
        line-height: 1.25;
      }
      :host(.tall) button.card app-icon {
        font-size: 2.5rem;
      }
    }
  `,
})
export class ShortcutsComponent {
  /** A text or its key. */
  readonly budgetLabel = input('page.book.label.flight_budget');
  /**
   * Both outputs carry no value: the tap itself is the whole message.
   */
  readonly budget = output();
  readonly regulations = output();

  constructor() {
    // The templates ask for icons by their names with hyphens, so medkitOutline here serves
    // "medkit-outline" above. An icon that is added to the template has to be registered here too.
    addIcons({ medkitOutline, walletOutline });
  }
}
