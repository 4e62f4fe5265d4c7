/*
 * Leads through three routed pages that pass their state on by handovers: the chosen segment goes
 * into `MEAL_SEGMENT`, and the segment with its offer and the chosen passenger into `MEAL_CHOICE`.
 * Each page writes the handover before it opens the next one, which reads it once while being
 * created. The passenger page loads the airline's offer and stays open below the meal list, so it
 * refreshes when the visitor returns. `mealItems` gives the last two pages the same texts and the
 * same record field to work on.
 */
import { Component, inject, viewChild } from '@angular/core';
import { PageTypeEnum } from '../../../../core/constants/enums';
import { PageStateService } from '../../../../core/page-state/page-state.service';
import { LoadFailedComponent } from '../../../../shared/empty/load-failed.component';
import type { AddOnPassenger, AddOnSegment } from '../../../../travel/add-ons/add-on-segment';
import { injectInfo } from '../../frame/info/info';
import { injectSegmentOffer } from '../../frame/segment-offer';
import { SegmentListComponent } from '../../frame/steps/segment-list.component';
import { StepOfferComponent } from '../../frame/steps/step-offer.component';
import { StepPageComponent } from '../../frame/steps/step-page.component';
import { injectTripSignature } from '../../frame/trip-signature';
import { injectManagePages } from '../../manage/manage-pages';
import type { ItemKind } from '../items/item-kind';
import { ItemListComponent } from '../items/item-list.component';
import { ItemPassengersComponent } from '../items/item-passengers.component';
import type { ItemOffer } from '../items/meal-options';
import { MEAL_CHOICE, MEAL_SEGMENT, MEAL_SEGMENTS } from '../meal-handovers';

// The older hub's meal pages: one each to choose a segment, a passenger, and that passenger's meals.

const mealItems: ItemKind = {
  title: 'page.meals.title',
  status: 'meals',
  lines: 'mealSsrCodes',
  showsUnpriced: false,
  emptyScreen: PageTypeEnum.MEALS_EMPTY,
  cancelQuestion: ['cancel meal', 'Do you want to cancel meals?'],
  emptyQuestion: ['pilih Meals', 'tidak ada tambahan meals?'],
};

/** The common frame of the pages for segments and for passengers. */
@Component({
  selector: 'app-meals-page',
  imports: [StepOfferComponent, StepPageComponent],
  template: `
    <app-step-page pageTitle="page.meals.title" (back)="pages.back()">
      <app-step-offer
        heading="page.meals.label.pick"
        picture="/pictures/meal.svg"
        (info)="showInformation({ title: 'page.meals.titleInfo', leave: 'button' })"
      >
        from idr 50.000
      </app-step-offer>
      <ng-content />
    </app-step-page>
  `,
  host: { class: 'screen' },
})
export class MealsPageComponent {
  /**
   * Used by the template for the way back, so the two pages in this frame don't handle it
   * themselves.
   */
  protected readonly pages = injectManagePages();
  protected readonly showInformation = injectInfo();
}

/**
 * The first step: a tap on a segment is the choice, without a button to confirm it.
 */
@Component({
  selector: 'app-meals',
  imports: [MealsPageComponent, SegmentListComponent],
  template: `
    <app-meals-page
      ><app-segment-list [segments]="segments" (chosen)="chooseSegment($event)"
    /></app-meals-page>
  `,
})
export class MealsComponent {
  readonly #pageState = inject(PageStateService);
  readonly #pages = injectManagePages();

  /**
   * Read without a check for null, so the page depends on its route being opened only with this
   * handover in place.
   */
  protected readonly segments = this.#pageState.read(MEAL_SEGMENTS)!.segments;

  protected chooseSegment(segment: AddOnSegment): void {
    // Merged before opening, because the next page reads its segment in a field initializer.
    this.#pageState.merge(MEAL_SEGMENT, { segment });
    this.#pages.open('meals/mealspassenger');
  }
}

/**
 * The second step. It loads the segment's offer at once, shows the passengers meanwhile as
 * loading, and replaces them with a retry after a failure.
 */
@Component({
  selector: 'app-meal-passenger',
  imports: [ItemPassengersComponent, LoadFailedComponent, MealsPageComponent],
  template: `
    <app-meals-page>
      @if (offer.state() === 'failed') {
        <app-load-failed (retry)="load()" />
      } @else {
        <app-item-passengers
          [kind]="kind"
          [segment]="segment"
          [isLoading]="offer.state() === 'loading'"
          (addSsr)="addSsr($event)"
        />
      }
    </app-meals-page>
  `,
})
export class MealPassengerComponent {
  readonly #pageState = inject(PageStateService);
  readonly #signature = injectTripSignature();
  readonly #pages = injectManagePages();
  /**
   * The airline's latest answer, kept to be handed on with the passenger. Undefined until the
   * first load succeeds.
   */
  #paxSsr?: ItemOffer;

  /**
   * Undefined while the failure is shown, since the list isn't in the page then.
   */
  private readonly passengers = viewChild(ItemPassengersComponent);

  protected readonly kind = mealItems;
  protected readonly segment = this.#pageState.read(MEAL_SEGMENT)!.segment;
  /**
   * The callback keeps the answer for `addSsr`. The template needs only the state: "failed" swaps
   * the list for the retry, and "loading" is passed on to it.
   */
  protected readonly offer = injectSegmentOffer('getMealsAvailability', (paxSsr) => (this.#paxSsr = paxSsr));

  constructor() {
    // Runs after the field initializers, so the segment, the signature and the offer loader are
    // ready.
    this.load();
  }

  /** The page stays open below the meal list. On return, it must show what was saved there. */
  ionViewWillEnter(): void {
    this.passengers()?.refresh();
  }

  /**
   * Serves the first load and the retry alike. The signature is read anew for each call.
   */
  protected load(): void {
    this.offer.load(this.segment, this.#signature());
  }

  protected addSsr(paxChoosen: AddOnPassenger): void {
    // The answer goes along with the passenger, so the meal list gets it from the handover and
    // needn't load it here again.
    this.#pageState.merge(MEAL_CHOICE, { segment: this.segment, paxSsr: this.#paxSsr, paxChoosen });
    this.#pages.open('meals/mealspassenger/meallist');
  }
}

/**
 * The third step. The handover supplies the passenger and the offer, and `mealItems` says which
 * records to work on.
 */
@Component({
  selector: 'app-meal-list',
  imports: [ItemListComponent],
  template: '<app-item-list [kind]="kind" [choice]="choice" (back)="leave()" (done)="leave()" />',
})
export class MealListComponent {
  readonly #pages = injectManagePages();

  protected readonly kind = mealItems;
  protected readonly choice = inject(PageStateService).read(MEAL_CHOICE)!;

  /**
   * Going back and finishing lead to the same page. It is returned to rather than opened anew,
   * which is what lets its `ionViewWillEnter` refresh the counts.
   */
  protected leave(): void {
    this.#pages.returnTo('meals/mealspassenger');
  }
}
