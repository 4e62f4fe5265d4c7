/*
 * Turns each PayStep definition into a component that can be placed by its selector. Every view
 * renders the same terms page and differs only in the definition it provides. The page, its
 * StepStore and its GatewayVisit share the view's injector, and StepView passes the store's left
 * stream out as the backButton output.
 */
import { Component, Directive, inject, type Provider } from '@angular/core';
import { outputFromObservable } from '@angular/core/rxjs-interop';
import { GatewayVisit } from '../engine/gateway-visit.service';
import { PAY_STEP, type PayStep } from '../engine/pay-step';
import { StepStore } from '../engine/step.store';
import { atm, card, onlineDebit, retailStore, store, virtualAccount, wallet } from '../pay-steps';
import { TermsPageComponent } from './terms-page.component';

/* The terms page under the name of each way to pay, for hubs and choice pages to place. */

const template = '<app-terms-page />';

function provideStep(step: PayStep): Provider[] {
  // Provided per component, so each view that is placed has its own store and gateway visit, and
  // their state ends with the view.
  return [{ provide: PAY_STEP, useValue: step }, GatewayVisit, StepStore];
}

/**
 * The decorator lets the subclasses inherit both the host class and the output.
 */
@Directive({ host: { class: 'screen' } })
export abstract class StepView {
  /**
   * The store is found here because each subclass lists it among its own providers; a subclass
   * without provideStep would lack its PAY_STEP.
   */
  readonly backButton = outputFromObservable(inject(StepStore).left);
}

@Component({ selector: 'app-cc-term', imports: [TermsPageComponent], template, providers: provideStep(card) })
export class CcTermComponent extends StepView {}

@Component({
  selector: 'app-wp-term',
  imports: [TermsPageComponent],
  template,
  providers: provideStep(wallet),
})
export class WpTermComponent extends StepView {}

@Component({ selector: 'app-atm-term', imports: [TermsPageComponent], template, providers: provideStep(atm) })
export class AtmTermComponent extends StepView {}

@Component({
  selector: 'app-bca-va',
  imports: [TermsPageComponent],
  template,
  providers: provideStep(virtualAccount),
})
export class BcaVaComponent extends StepView {}

@Component({
  selector: 'app-cs-term',
  imports: [TermsPageComponent],
  template,
  providers: provideStep(store),
})
export class CsTermComponent extends StepView {}

/**
 * Unlike the other store view, its step declares no voucher, spends credit before the hold and
 * names its own completion.
 */
@Component({
  selector: 'app-cs-term-retail',
  imports: [TermsPageComponent],
  template,
  providers: provideStep(retailStore),
})
export class CsTermRetailComponent extends StepView {}

@Component({
  selector: 'app-op-term',
  imports: [TermsPageComponent],
  template,
  providers: provideStep(onlineDebit),
})
export class OpTermComponent extends StepView {}
