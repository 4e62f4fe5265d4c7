import { booleanAttribute, Component, computed, inject, input, output, untracked } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import type { BookingRecord, JourneyStationDetail } from 'contract/reservation';
import mail from 'ionicons/svg/mail.svg' with { loader: 'text' };
import { take } from 'rxjs';
import { PageTypeEnum } from '../../core/constants/enums';
import { RoutePaths } from '../../core/constants/route-paths';
import { EventBus } from '../../core/page-state/event-bus';
import { PageStateService } from '../../core/page-state/page-state.service';
import { CredentialsService } from '../../core/session/credentials.service';
import { addIcons } from '../icon/icon.component';
import { EmptyStateComponent } from './empty-state.component';
import { type EmptyScreenAction, emptyScreens } from './empty-screens';
import { PaymentStatusComponent } from './payment-status.component';
import { saleOfUnpaidBooking } from './unpaid-booking';

/** Fills a screen, or a part of it, when there is nothing to show or the traveller may not go on. */
@Component({
  selector: 'app-comps-empty-screen',
  imports: [EmptyStateComponent, IonButton, PaymentStatusComponent, TranslatePipe],
  templateUrl: './empty-screen.component.html',
  styles: ':host { display: contents }',
})
export class EmptyScreenComponent {
  readonly #translate = inject(TranslateService);
  readonly #navigation = inject(NavController);
  readonly #events = inject(EventBus);
  readonly #pageState = inject(PageStateService);
  readonly #credentials = inject(CredentialsService);

  readonly isEmpty = input(false, { transform: booleanAttribute });
  readonly type = input<PageTypeEnum>();
  /** The code of the booking that the payment kinds are about. */
  readonly bc = input<string>();
  readonly getBookingData = input<BookingRecord>();
  readonly journeyStationDetailItem = input<readonly JourneyStationDetail[]>([]);
  readonly buttonEmpty = output<{ type: string; from: string }>();

  protected readonly kinds = PageTypeEnum;
  protected readonly screen = computed(() => emptyScreens[this.type()!]);
  /** In the language in which the screen was opened. */
  protected readonly texts = computed(() => {
    const { title = '', message = '' } = this.screen() ?? {};
    return untracked(() => ({
      title: [title].flat().map((line) => this.#text(line)),
      message: this.#text(message),
    }));
  });

  readonly #actions: Record<EmptyScreenAction, () => unknown> = {
    book: () => this.#leave(RoutePaths.HOME_MEMBER_PATH),
    pay: () => this.#goToPayment(),
    itinerary: () => this.#leave('/public-itinerary', { pnr: this.bc() }),
    home: () => this.#events.publish('gohome:clicked'),
    find: () => this.buttonEmpty.emit({ type: 'findBook', from: 'TRACKING' }),
  };

  constructor() {
    addIcons({ mail });
  }

  protected act(action: EmptyScreenAction): void {
    this.#actions[action]();
  }

  protected showItinerary(): void {
    this.#events.publish('goItinerary:clicked');
  }

  #goToPayment(): void {
    this.#pageState.getSignature.pipe(take(1)).subscribe((signature) => {
      const handover: object = {
        dataSsr: saleOfUnpaidBooking(this.#credentials, signature, this.bc()),
        dataBooking: this.getBookingData(),
        dataSummary: this.getBookingData(),
        journeyStationDetailItem: this.journeyStationDetailItem(),
        recordLocator: this.bc(),
      };
      this.#pageState.storage = handover;
      this.#leave(RoutePaths.PAYMENT_MEMBER_PATH);
    });
  }

  #leave(address: string, queryParams?: Record<string, unknown>): void {
    void this.#navigation.navigateRoot(address, { queryParams, replaceUrl: true });
  }

  #text(key: string): string {
    return key && (this.#translate.instant(key) as string);
  }
}
