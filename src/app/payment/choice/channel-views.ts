/*
 * Pairs a channel list with its terms, once for banks and once for stores. Each component switches
 * between the two by `store.showsTerms()`, and its own `provideChoice` settles the step and
 * channel that the store works with.
 */
import { Component } from '@angular/core';
import { atm, store } from '../steps/pay-steps';
import { AtmTermComponent, CsTermComponent } from '../steps/terms/step-views';
import { ChannelChoiceComponent } from './channel-choice.component';
import { bankList, storeList } from './channel-lists';
import { ChoiceView } from './choice-view';
import { provideChoice } from './choice.store';

/* The choice of a bank and that of a store, each with its terms, for a hub to place. */

@Component({
  selector: 'app-atm',
  imports: [AtmTermComponent, ChannelChoiceComponent],
  template: `
    @if (store.showsTerms()) {
      <app-atm-term (backButton)="store.handleBackButton()" />
    } @else {
      <app-channel-choice [list]="banks" />
    }
  `,
  providers: provideChoice({ from: 'ATM', channel: 'atm', step: atm, header: 'trail' }),
})
export class ATMComponent extends ChoiceView {
  /**
   * A template sees only members of its class, so the imported constant needs a field.
   */
  protected readonly banks = bankList;
}

/**
 * Built like the bank's page. The list, the terms and the choice provided must change together,
 * since all three belong to the same payment type.
 */
@Component({
  selector: 'app-cs',
  imports: [ChannelChoiceComponent, CsTermComponent],
  template: `
    @if (store.showsTerms()) {
      <app-cs-term (backButton)="store.handleBackButton()" />
    } @else {
      <app-channel-choice [list]="cs" />
    }
  `,
  providers: provideChoice({ from: 'CS', channel: 'store', step: store, header: 'trail' }),
})
export class CSComponent extends ChoiceView {
  protected readonly cs = storeList;
}
