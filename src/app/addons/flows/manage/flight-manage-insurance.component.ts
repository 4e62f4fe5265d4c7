/*
 * Offers one insurance for the booking and reports to the hub that it was bought. The handover
 * decides at creation whether anything can be sold. When it can, `save` needs the ticked box and
 * then a confirmed question, publishes the update and returns to the hub. `close` also asks first,
 * but leaves without publishing.
 */
import { Component, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonFooter } from '@ionic/angular/ion-footer';
import { TranslatePipe } from '@ngx-translate/core';
import briefcaseOutline from 'ionicons/svg/briefcase-outline.svg' with { loader: 'text' };
import calendarClearOutline from 'ionicons/svg/calendar-clear-outline.svg' with { loader: 'text' };
import informationCircleOutline from 'ionicons/svg/information-circle-outline.svg' with { loader: 'text' };
import medkitOutline from 'ionicons/svg/medkit-outline.svg' with { loader: 'text' };
import timeOutline from 'ionicons/svg/time-outline.svg' with { loader: 'text' };
import { OneAtATime } from '../../../core/one-at-a-time';
import { Overlays } from '../../../core/overlays/overlays.service';
import { PageStateService } from '../../../core/page-state/page-state.service';
import { SentencePipe } from '../../../core/texts/sentence.pipe';
import { addIcons, IconComponent } from '../../../shared/icon/icon.component';
import { PictureComponent } from '../../../shared/picture.component';
import { PriceComponent } from '../../../shared/price.component';
import { injectInfo } from '../frame/info/info';
import type { Info } from '../frame/info/info-sheet.component';
import { StepOfferComponent } from '../frame/steps/step-offer.component';
import { StepPageComponent } from '../frame/steps/step-page.component';
import { insuranceFlow } from '../insurance/insurance-flow';
import { injectManagePages } from './manage-pages';

/** The older hub's only insurance. It covers the whole booking, and has a box to accept its terms. */
@Component({
  selector: 'app-flight-manage-insurance',
  imports: [
    IconComponent,
    IonButton,
    IonCheckbox,
    IonFooter,
    PictureComponent,
    PriceComponent,
    SentencePipe,
    StepOfferComponent,
    StepPageComponent,
    TranslatePipe,
  ],
  templateUrl: './flight-manage-insurance.component.html',
  styles: `
    ion-checkbox::part(label) {
      white-space: normal;
    }
  `,
})
export class FlightManageInsuranceComponent {
  readonly #pageState = inject(PageStateService);
  readonly #overlays = inject(Overlays);
  /**
   * Shared by the questions of `close` and `save`, so both pass through the same gate.
   */
  readonly #asking = new OneAtATime();

  protected readonly pages = injectManagePages();
  protected readonly showInformation = injectInfo();
  /**
   * Settles `refusal` once, at creation. A ban or an empty product list gives "notAllow", even if
   * insurance was bought too. Otherwise an existing insurance gives "bought", and false means that
   * it can be sold.
   */
  protected readonly handover = this.#pageState.read(insuranceFlow.handover)!;
  /** The key of the reason why there is nothing to buy. */
  protected readonly refusal =
    !this.handover.allowToInsurance || !this.handover.ssrInsListData.length
      ? 'page.ins.label.notAllow'
      : this.handover.isInsurance && 'page.ins.label.bought';
  /**
   * Starts unticked, so the terms have to be accepted anew at each visit. `save` reads it before
   * it asks anything.
   */
  protected readonly insCheckBox = signal(false);

  protected readonly benefits = [
    { icon: 'time-outline', text: 'page.ins.label.delay' },
    { icon: 'briefcase-outline', text: 'page.ins.label.baggage' },
    { icon: 'medkit-outline', text: 'page.ins.label.medic' },
    { icon: 'calendar-clear-outline', text: 'page.ins.label.cancelation' },
  ];
  protected readonly insurers = [
    { logo: '/pictures/insurance.svg', name: 'Sinarmas Insurance' },
    { logo: '/pictures/tail-mark.svg', name: 'Skyvale Shield' },
    { logo: '/pictures/insurance.svg', name: 'Pasarpolis' },
  ];
  /**
   * The points become the keys "page.ins.label.info.line1" to "page.ins.label.info.line4".
   */
  protected readonly details: Info = {
    title: 'page.ins.titleInfo',
    lists: [{ marks: 'bullets', points: [1, 2, 3, 4].map((line) => `page.ins.label.info.line${line}`) }],
    leave: 'button',
  };

  /**
   * The icons are imported as SVG text and must be registered before the template draws them.
   * `benefits` refers to four of them by name.
   */
  constructor() {
    addIcons({
      briefcaseOutline,
      calendarClearOutline,
      informationCircleOutline,
      medkitOutline,
      timeOutline,
    });
  }

  /**
   * Leaves only on a clear yes. If the question is declined or gives undefined, the page and its
   * ticked box stay as they are.
   */
  protected async close(): Promise<void> {
    if (await this.#ask('page.ins.dialog.title.cancel', 'page.ins.dialog.Message.cancel'))
      this.pages.replaceBy();
  }

  protected async save(): Promise<void> {
    // Without the tick the user gets a notice and `save` ends there: no question, no update, no
    // navigation.
    if (!this.insCheckBox())
      return this.#overlays.inform('Mohon pilih asuransi', { header: 'pilih asuransi' });
    if (!(await this.#ask('page.ins.dialog.title.confirm', 'page.ins.dialog.Message.confirm'))) return;
    // Published before leaving. The update carries only `true`, without product or price, so the
    // hub learns just that insurance was taken.
    this.#pageState.publishUpdate({ status: 'insurance', data: true });
    this.pages.replaceBy();
  }

  /**
   * Can resolve to undefined as well as to true or false. Both callers test for truth, so
   * undefined counts as a no.
   */
  #ask(header: string, message: string): Promise<boolean | undefined> {
    return this.#asking.run(() => this.#overlays.confirm(header, message));
  }
}
