import { Component, inject, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import { firstValueFrom } from 'rxjs';
import { injectFailureReport } from '../../core/http/failure-report';
import { Overlays } from '../../core/overlays/overlays.service';
import { PageStateService } from '../../core/page-state/page-state.service';
import { Visit } from '../../core/visit';
import { FormDirective } from '../../shared/forms/form.directive';
import { SubmitButtonComponent } from '../../shared/forms/submit-button.component';
import { HeaderComponent } from '../../shared/header/header.component';
import { SkeletonComponent } from '../../shared/loader/skeleton.component';
import { PictureComponent } from '../../shared/picture.component';
import { MANAGE_HANDOVER } from '../../travel/add-ons/manage-handover';
import { buildKey, buildReqBooking } from '../../travel/bookings/booked-search';
import { BookingLookup, WrongLastName } from '../../travel/bookings/booking-lookup';
import { allowsSeeingPrices } from '../../travel/bookings/made-booking';
import {
  type AddTripPayload,
  BookingCodeFieldsComponent,
  bookingCodeForm,
} from '../add-trip/booking-code-fields.component';
import { failedLookup, lookupToast, wrongLastName } from './lookup-messages';

const retailLookup = { session: 'active', paths: 'plain', beside: ['stations', 'ticket'] } as const;

/** Where a customer of a shop or an agent finds a booking. Nothing of it stays on the device. */
@Component({
  selector: 'app-mybooking-retail',
  imports: [
    BookingCodeFieldsComponent,
    FormDirective,
    HeaderComponent,
    IonContent,
    PictureComponent,
    SkeletonComponent,
    SubmitButtonComponent,
  ],
  template: `
    <app-header [isShowBackButton]="false" />
    <ion-content>
      <div class="page">
        <h1 class="for-readers">Find My Booking</h1>
        @if (isLoading()) {
          <app-skeleton kind="ONE_LIST" role="status" aria-busy="true" />
        } @else {
          <form class="card stack" [appForm]="fields">
            <app-booking-code-fields withIds [fields]="fields" />
            <app-submit-button>Find My Booking</app-submit-button>
          </form>
          <app-picture
            path="public/assets/imgs/perjalanan-baru.png"
            alt=""
            [width]="640"
            [height]="280"
            cover
          />
        }
      </div>
    </ion-content>
  `,
  styles: `
    app-picture {
      overflow: hidden;
      border-radius: var(--r-card);
    }
  `,
})
export class MybookingRetailComponent {
  readonly #lookup = inject(BookingLookup);
  readonly #navigation = inject(NavController);
  readonly #overlays = inject(Overlays);
  readonly #pageState = inject(PageStateService);
  readonly #report = injectFailureReport({ ...failedLookup, toast: lookupToast });
  readonly #route = inject(ActivatedRoute);
  readonly #visit = new Visit();

  protected readonly isLoading = signal(false);
  protected readonly fields = bookingCodeForm((typed) => this.#next(typed));

  ionViewWillEnter(): void {
    this.#pageState.clear(MANAGE_HANDOVER);
  }

  ionViewWillLeave(): void {
    this.#visit.end();
    this.fields().reset({ pnr: '', lastname: '' });
  }

  async #next({ pnr, lastname }: AddTripPayload): Promise<void> {
    this.#visit.begin();
    const isStillWanted = this.#visit.watch();
    this.isLoading.set(true);
    try {
      const { booking, ticket, request } = await firstValueFrom(
        this.#lookup.find(pnr, retailLookup, lastname),
      );
      if (!isStillWanted()) return;
      this.#pageState.replace(MANAGE_HANDOVER, {
        requestBooking: buildReqBooking(booking, request.Signature),
        keySelected: buildKey(booking),
        isFromMyBooking: true,
        allowSeePrice: allowsSeeingPrices(booking, ticket),
      });
      const promo = this.#route.snapshot.queryParamMap.get('promo') ?? undefined;
      await this.#navigation.navigateForward('/itinerary-retail', {
        queryParams: { pnr, lastname, promo },
        replaceUrl: true,
      });
    } catch (error) {
      if (error instanceof WrongLastName) void this.#overlays.toast(wrongLastName, lookupToast);
      else this.#report(error);
    } finally {
      this.isLoading.set(false);
    }
  }
}
