/*
 * Turns an airline's offer into a list to tick and, on Confirm, writes the ticked items into the
 * passenger's record. The kind input supplies the texts, the record's field and the status to
 * publish, so the logic is the same for each kind of item. Ticks stay in a local signal until
 * then, so going back leaves the record as it was. Where to go next is left to the parent, through
 * `back` and `done`.
 */
import { Component, computed, inject, input, output, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonFooter } from '@ionic/angular/ion-footer';
import personOutline from 'ionicons/svg/person-outline.svg' with { loader: 'text' };
import { OneAtATime } from '../../../../core/one-at-a-time';
import { Overlays } from '../../../../core/overlays/overlays.service';
import { PageStateService } from '../../../../core/page-state/page-state.service';
import { EmptyScreenComponent } from '../../../../shared/empty/empty-screen.component';
import { trail } from '../../../../shared/header/trails';
import { addIcons, IconComponent } from '../../../../shared/icon/icon.component';
import { StepPageComponent } from '../../frame/steps/step-page.component';
import type { ItemKind, MealChoiceHandover } from './item-kind';
import { linesOf, optionsOf } from './meal-options';
import { MealOptionsComponent } from './meal-options.component';

/** The screen on which one passenger ticks items for one segment. */
@Component({
  selector: 'app-item-list',
  imports: [
    EmptyScreenComponent,
    IconComponent,
    IonButton,
    IonFooter,
    MealOptionsComponent,
    StepPageComponent,
  ],
  template: `
    @let passenger = choice().paxChoosen;
    <app-step-page [pageTitle]="kind().title" [trail]="trail()" (back)="back.emit()">
      @if (listMeal().length) {
        <h2 class="row" translate="no">
          <app-icon class="s" name="person-outline" /> {{ passenger.firstName }} {{ passenger.lastName }}
        </h2>
        <app-meal-options
          hasDetail
          [options]="listMeal()"
          [showsUnpriced]="kind().showsUnpriced"
          [(ticked)]="ticked"
        />
      } @else {
        <div class="card"><app-comps-empty-screen isEmpty [type]="kind().emptyScreen" /></div>
      }
      @if (listMeal().length) {
        <ion-footer>
          <div class="foot"><ion-button expand="block" (click)="saveMeal()">Confirm</ion-button></div>
        </ion-footer>
      }
    </app-step-page>
  `,
  host: { class: 'screen' },
})
export class ItemListComponent {
  readonly #overlays = inject(Overlays);
  readonly #pageState = inject(PageStateService);
  readonly #saving = new OneAtATime();

  readonly kind = input.required<ItemKind>();
  readonly choice = input.required<MealChoiceHandover>();
  readonly trail = input(trail('managing', 'Extra'));
  readonly back = output();
  /** Emitted when the items are saved, or none are wanted. */
  readonly done = output();

  /**
   * Leaves out what was bought before: if the offer lists A and B and `mealBought` holds A, only B
   * remains. An empty result shows the empty screen and hides the button.
   */
  protected readonly listMeal = computed(() => optionsOf(this.choice().paxSsr, this.choice().paxChoosen));
  /**
   * Holds codes, not options. A code that isn't in the current list is dropped by linesOf when
   * saving.
   */
  protected readonly ticked = signal<readonly string[]>([]);

  constructor() {
    addIcons({ personOutline });
  }

  protected async saveMeal(): Promise<void> {
    // The question is awaited inside the run, so the run lasts until the traveller has answered.
    await this.#saving.run(async () => {
      const { status, lines, emptyQuestion } = this.kind();
      const { segment, paxChoosen } = this.choice();
      // Follows the list's order, not the order of the taps: options A, B, C with ticks [C, A]
      // give lines for A, then C.
      const chosen = linesOf(this.listMeal(), this.ticked());
      if (chosen.length) {
        // Replaces the list instead of adding to it. The record belongs to the segment, so this
        // must come first for the published segment to contain the items.
        paxChoosen[lines] = chosen;
        this.#pageState.publishUpdate({ status, state: 'add', data: segment });
      } else if (!(await this.#overlays.confirm(...emptyQuestion))) return;
      this.done.emit();
    });
  }
}
