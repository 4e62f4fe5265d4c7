/*
 * Wraps the bag choice for a host that switches between pages by name. Going back only emits the
 * page's name, while a save first swaps the handover for the one that the passenger list needs.
 */
import { Component, inject, output } from '@angular/core';
import { PageStateService } from '../../core/page-state/page-state.service';
import { BagChoiceComponent } from './bag-choice.component';
import { BAG_CHOICE_HANDOVER, BAG_LIST_HANDOVER, type BagListHandover } from './bag-handovers';

/** The choice of a bag as a step of a host that has the list of passengers. */
@Component({
  selector: 'app-baglist',
  imports: [BagChoiceComponent],
  template: `<app-bag-choice (back)="changePage.emit('PAXLIST')" (saved)="leave($event)" />`,
  host: { class: 'screen' },
})
export class BagListComponent {
  readonly #pageState = inject(PageStateService);

  readonly changePage = output<'PAXLIST'>();

  protected leave(segment: BagListHandover['segment']): void {
    // Must be read before the replacement below, which puts the new handover in the place of this
    // one.
    const { requestBooking } = this.#pageState.peek(BAG_LIST_HANDOVER);
    this.#pageState.replace(BAG_CHOICE_HANDOVER, { segment, requestBooking });
    this.changePage.emit('PAXLIST');
  }
}
