import { Component, inject, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import { firstValueFrom } from 'rxjs';
import { PageStateService } from '../../core/page-state/page-state.service';
import { Visit } from '../../core/visit';
import { HeaderComponent } from '../../shared/header/header.component';
import { MANAGE_HANDOVER } from '../../travel/add-ons/manage-handover';
import { buildKey, buildReqBooking } from '../../travel/bookings/booked-search';
import { BookingLookup } from '../../travel/bookings/booking-lookup';
import { allowsSeeingPrices } from '../../travel/bookings/made-booking';
import { type AddTripPayload, bookingCodeForm } from '../lookup/booking-code-fields.component';
import { FindBookingComponent } from '../lookup/find-booking.component';
import { injectLookupReport } from '../lookup/lookup-report';

const retailLookup = { session: 'active', paths: 'plain', beside: ['stations', 'ticket'] } as const;

/** Where a customer of a shop or an agent finds a booking. Nothing of it stays on the device. */
@Component({
  selector: 'app-mybooking-retail',
  imports: [FindBookingComponent, HeaderComponent, IonContent],
  template: `
    <app-header [isShowBackButton]="false" />
    <ion-content>
      <div class="page">
        <h1 class="for-readers">Find My Booking</h1>
        <app-find-booking withIds [fields]="fields" [isLoading]="isLoading()" />
      </div>
    </ion-content>
  `,
})
export class MybookingRetailComponent {
  readonly #lookup = inject(BookingLookup);
  readonly #navigation = inject(NavController);
  readonly #pageState = inject(PageStateService);
  readonly #report = injectLookupReport();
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
      this.#report(error);
    } finally {
      this.isLoading.set(false);
    }
  }
}
