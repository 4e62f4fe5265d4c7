/*
 * Offers the items of the occasion picked in the step before and saves one, with its sender, to
 * the current passenger. On entry it first asks about earlier surprises for the same occasion,
 * while stock and items load. A tap selects an item if there is room, and saving appends it and
 * goes back. Nothing is published from here: that happens when the list of occasions is confirmed.
 */
import { Component, inject, type OnInit, output, signal } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { IonButton } from '@ionic/angular/ion-button';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonInput } from '@ionic/angular/ion-input';
import { TranslatePipe } from '@ngx-translate/core';
import type { SurpriseEventItem } from 'contract/addons';
import { forkJoin } from 'rxjs';
import { AddOnService } from '../../../../api/add-on.service';
import { SurpriseSsrState } from '../../../../core/constants/enums';
import { Overlays } from '../../../../core/overlays/overlays.service';
import { LoadFailedComponent } from '../../../../shared/empty/load-failed.component';
import { SkeletonComponent } from '../../../../shared/loader/skeleton.component';
import { PictureComponent } from '../../../../shared/picture.component';
import { injectInfo } from '../../frame/info/info';
import type { AddOnStepEvent } from '../../frame/steps/step-host';
import { StepPageComponent } from '../../frame/steps/step-page.component';
import { SurpriseCatalogueService } from '../surprise-catalogue.service';
import { itemDetails, surpriseIcon } from '../wondera-info';
import { displacesAll, hasRoom } from './surprise-quota';
import { SurpriseSteps } from './surprise-steps.store';

/** One item of an occasion, and who sends it. */
@Component({
  selector: 'app-wondera-list-detail',
  imports: [
    IonButton,
    IonFooter,
    IonInput,
    LoadFailedComponent,
    PictureComponent,
    SkeletonComponent,
    StepPageComponent,
    TranslatePipe,
  ],
  templateUrl: './wondera-list.component.html',
  styleUrl: './boxes.css',
  host: { class: 'screen' },
})
export class WonderaList implements OnInit {
  readonly #steps = inject(SurpriseSteps);
  readonly #addOns = inject(AddOnService);
  readonly #catalogues = inject(SurpriseCatalogueService);
  readonly #overlays = inject(Overlays);
  readonly #showInfo = injectInfo();
  /**
   * The step before must set the event before this one is created, since it is read only once.
   */
  readonly #event = this.#steps.event()!;

  readonly backButton = output<AddOnStepEvent>();

  protected readonly icon = surpriseIcon;
  /**
   * The same object that `SurpriseSteps` holds, so what is pushed here is seen by the other steps.
   * `drop` replaces its `surpriseSsrs` array, so read that through the passenger each time.
   */
  protected readonly passenger = this.#steps.paxChoosen();
  protected readonly selected = signal<SurpriseEventItem | undefined>(undefined);
  protected readonly note = signal('');
  /**
   * Has a value only when both requests have completed, and fails if either does. Until then the
   * methods below fall back to 0.
   */
  protected readonly offer = rxResource({
    stream: () =>
      forkJoin({
        stock: this.#catalogues.stock(this.#steps.segment().segmentSellKey),
        items: this.#addOns.getEventById(this.#event.id),
      }),
  });

  ngOnInit(): void {
    void this.#makeRoom();
  }

  protected selectSurprise(item: SurpriseEventItem): void {
    // The last stock entry speaks for the whole flight, whichever item was tapped. `taken` counts
    // the surprises of all passengers on the segment, booked ones included. With 3 available and 2
    // taken there is room, with 1 and 1 there isn't, and without a loaded stock there is none.
    const available = this.offer.value()?.stock.at(-1)?.available ?? 0;
    const taken = this.#steps.segment().passenggers.flatMap(({ surpriseSsrs }) => surpriseSsrs).length;
    if (!hasRoom(available, taken))
      return void this.#overlays.toast('Maaf, ketersediaan produk telah habis pada penerbangan ini.');
    // Called without a list, `drop` removes all surprises of the passenger that aren't in the
    // booking. This takes effect with the tap, before anything is saved.
    if (displacesAll(item, this.passenger.surpriseSsrs)) this.#steps.drop();
    this.selected.set(item);
  }

  protected goDetails(item: SurpriseEventItem): void {
    // The details open even if there was no room and the item isn't selected.
    this.selectSurprise(item);
    this.#showInfo(itemDetails(item, 'Wondera Details', 'numbers'));
  }

  protected saveSurprise({ ssrCode, name }: SurpriseEventItem): void {
    // The state `NEW` is what lets `drop` remove it again. The price is 0 if the stock doesn't
    // list the code.
    this.passenger.surpriseSsrs.push({
      ssrCode,
      price: this.offer.value()?.stock.find((one) => one.ssrCode === ssrCode)?.price ?? 0,
      state: SurpriseSsrState.NEW,
      note: this.note(),
      event: this.#event.name,
      eventDetail: name,
      index: this.passenger.passenggerNumber,
    });
    // So that a second tap doesn't save it again.
    this.selected.set(undefined);
    this.leave();
  }

  protected leave(): void {
    this.backButton.emit({ type: 'BACK', from: 'LISTDETAIL' });
  }

  /** An occasion has only one item: asks whether to cancel the earlier one, and goes back after a "no". */
  async #makeRoom(): Promise<void> {
    const { name } = this.#event;
    // `filter` makes a new array, so the loop isn't disturbed when `drop` replaces the passenger's
    // list. The questions come one after the other, and a "no" keeps that surprise but doesn't
    // restore those already dropped.
    for (const earlier of this.passenger.surpriseSsrs.filter(({ event }) => event === name)) {
      const question = `Do you want to cancel ${earlier.eventDetail} from ${earlier.note} ?`;
      if (!(await this.#overlays.confirm(`cancel ${name}`, question))) return this.leave();
      this.#steps.drop([earlier]);
    }
  }
}
