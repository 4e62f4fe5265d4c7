/*
 * Lets the member pick one sport and hands its whole record back to the opener. The radio group
 * deals only in ids; the record is looked up from the current id and the list, and the price in
 * the foot and the button both follow that lookup. Until it finds a sport, the foot gets 0 and the
 * button stays disabled.
 */
import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import type { SportProgrammeCategory } from 'contract/sport';
import { OpenSheet } from '../../core/overlays/open-sheet';
import { PictureComponent } from '../../shared/picture.component';
import { ProgrammePriceComponent } from '../programme-price.component';
import { PriceFootComponent } from '../price-foot.component';
import { SheetHeadComponent } from '../sheet-head.component';

/** The sports of a programme, one of which the member chooses. All cost the same. */
@Component({
  selector: 'app-valesport-program-select',
  imports: [
    IonButton,
    IonContent,
    IonFooter,
    IonRadio,
    IonRadioGroup,
    PictureComponent,
    PriceFootComponent,
    ProgrammePriceComponent,
    SheetHeadComponent,
  ],
  template: `
    <app-sheet-head heading="Choose Program ValeSport" />
    <ion-content>
      <ion-radio-group
        class="page"
        aria-label="Choose Program ValeSport"
        [value]="radioValue()"
        (ionChange)="radioValue.set($event.detail.value)"
      >
        @for (sport of programValeSport(); track sport.id) {
          <ion-radio
            class="card"
            justify="space-between"
            [class.chosen]="sport.id === radioValue()"
            [value]="sport.id"
          >
            <span class="row">
              <app-picture [path]="sport.image" alt="" [width]="48" [height]="48" />
              <span>
                <b>{{ sport.name }}</b>
                <app-programme-price size="small" [amount]="price()" isYearly />
              </span>
            </span>
          </ion-radio>
        }
      </ion-radio-group>
    </ion-content>
    <ion-footer>
      <app-price-foot [price]="programSelected() ? price() : 0">
        <ion-button
          expand="block"
          [disabled]="!programSelected()"
          (click)="sheet.close('confirm', programSelected())"
        >
          Join Now
        </ion-button>
      </app-price-foot>
    </ion-footer>
  `,
  styles: `
    .row {
      gap: var(--s3);
    }
    app-picture {
      flex: none;
      width: 48px;
      padding: 6px;
      border-radius: 50%;
      background: var(--green-50);
    }
    b {
      display: block;
    }
  `,
})
export class ValeSportProgramSelectModalComponent {
  protected readonly sheet = inject(OpenSheet);

  /**
   * A sport's `id` is the radio value, the tracking key and the search key at once, so ids must be
   * unique: with duplicates the lookup would return the first.
   */
  readonly programValeSport = input.required<readonly SportProgrammeCategory[]>();
  readonly price = input.required<number>();
  /** The id of the sport that was chosen before. */
  readonly selected = input<number>();

  /**
   * Starts from the earlier choice but can be written, which an input can't. With `selected` 7,
   * picking 9 changes only this signal, so the opener's choice stays 7 unless the sheet is
   * confirmed. A new value of `selected` would reset it.
   */
  protected readonly radioValue = linkedSignal(this.selected);
  /**
   * Undefined when nothing is chosen, and also when the earlier id is no longer in the list, so
   * that a sport not on offer can't be confirmed.
   */
  protected readonly programSelected = computed(() =>
    this.programValeSport().find(({ id }) => id === this.radioValue()),
  );
}
