import {
  booleanAttribute,
  Component,
  computed,
  inject,
  input,
  type OnInit,
  output,
  untracked,
} from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import type { BookingRecord, JourneyStationDetail } from 'contract/reservation';
import mail from 'ionicons/svg/mail.svg' with { loader: 'text' };
import { PageTypeEnum } from '../../core/constants/enums';
import { Logger } from '../../core/log/logger';
import { SentencePipe } from '../../core/texts/sentence.pipe';
import { addIcons } from '../icon/icon.component';
import { EmptyStateComponent } from './empty-state.component';
import { type EmptyScreenAction, emptyScreens, type WayOut } from './empty-screens';
import { PaymentStatusComponent } from './payment-status.component';

const log = new Logger('EmptyScreenComponent');

/** Fills a screen, or a part of it, when there is nothing to show or the traveller may not go on. */
@Component({
  selector: 'app-comps-empty-screen',
  imports: [EmptyStateComponent, IonButton, PaymentStatusComponent, SentencePipe, TranslatePipe],
  templateUrl: './empty-screen.component.html',
  styles: ':host(:not(.card)) { display: contents }',
  host: { '[attr.data-unpaid]': 'screen()?.isUnpaid' },
})
export class EmptyScreenComponent implements OnInit {
  readonly #translate = inject(TranslateService);

  readonly isEmpty = input(false, { transform: booleanAttribute });
  readonly type = input<PageTypeEnum>();
  /** The code of the booking that the payment kinds are about. */
  readonly bc = input<string>();
  readonly getBookingData = input<BookingRecord>();
  readonly journeyStationDetailItem = input<readonly JourneyStationDetail[]>([]);
  /** Not used: the widget takes all data of the booking from `getBookingData`. */
  readonly bookingSummary = input<object>({ bookingInfo: {}, priceInfoDetail: null });
  readonly buttonEmpty = output<{ type: string; from: string }>();
  /** For `EmptyScreenWays`, which knows where each leads. */
  readonly wayOut = output<WayOut>();

  protected readonly kinds = PageTypeEnum;
  protected readonly screen = computed(() => emptyScreens[this.type()!]);
  /** In the language in which the screen was opened. */
  protected readonly texts = computed(() => {
    const { title = '', message = '', phone = '', button } = this.screen() ?? {};
    return untracked(() => ({
      title: [title].flat().map((line) => this.#text(line)),
      message: this.#text(message),
      phone: this.#text(phone),
      labelbtn: this.#text(button?.text ?? ''),
    }));
  });

  constructor() {
    addIcons({ mail });
  }

  ngOnInit(): void {
    if (this.type() === PageTypeEnum.PROCESS_PAYMENT_STATUS)
      log.debug('screen payment', this.getBookingData());
  }

  protected act(action: EmptyScreenAction): void {
    if (action === 'find') return this.buttonEmpty.emit({ type: 'findBook', from: 'TRACKING' });
    const stations = this.journeyStationDetailItem();
    this.wayOut.emit({ action, bc: this.bc(), booking: this.getBookingData(), stations });
  }

  #text(key: string): string {
    return key && (this.#translate.instant(key) as string);
  }
}
