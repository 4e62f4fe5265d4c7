/*
 * Collects a passenger and a flight and hands them over as a claim to the page that sends it. The
 * form starts with the member's own data, or with the values typed before if the history entry
 * says that the last claim was refused. Stations come from sheets rather than from typing.
 * Submitting stores the claim in the page state first and then navigates, since the next page
 * reads it from there.
 */
import { Component, inject, signal } from '@angular/core';
import { form, FormField } from '@angular/forms/signals';
import { IonContent } from '@ionic/angular/ion-content';
import { IonInput } from '@ionic/angular/ion-input';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { BookingSheets } from '../../booking/search/sheets/booking-sheets.service';
import { injectSheets } from '../../core/overlays/sheets';
import { PageStateService } from '../../core/page-state/page-state.service';
import { injectEntryState } from '../../core/routing/entry-state';
import { CredentialsService } from '../../core/session/credentials.service';
import { FieldDirective } from '../../shared/forms/field.directive';
import { focusFirst } from '../../shared/forms/focus-first';
import { FormDirective } from '../../shared/forms/form.directive';
import { PickerFieldComponent } from '../../shared/forms/picker-field.component';
import { SubmitButtonComponent } from '../../shared/forms/submit-button.component';
import { PageHeaderComponent } from '../../shared/header/page-header.component';
import { PictureComponent } from '../../shared/picture.component';
import { injectBackToMiles } from '../back-to-miles';
import {
  claimAddress,
  type ClaimEntry,
  claimRules,
  type MissingMiles,
  RETRO_CLAIMS,
  retroClaim,
} from './claim';

/** Asks for the miles of a flight that haven't arrived. */
@Component({
  selector: 'app-claim-mileage',
  imports: [
    FieldDirective,
    FormDirective,
    FormField,
    IonContent,
    IonInput,
    PageHeaderComponent,
    PickerFieldComponent,
    PictureComponent,
    SubmitButtonComponent,
    TranslatePipe,
  ],
  templateUrl: './claim-mileage.component.html',
  styleUrl: './claim-mileage.component.css',
  providers: [BookingSheets],
})
export class ClaimMileageComponent {
  readonly #credentials = inject(CredentialsService);
  readonly #entryState = injectEntryState<ClaimEntry>();
  readonly #pageState = inject(PageStateService);
  readonly #navigation = inject(NavController);
  readonly #stations = inject(BookingSheets);
  readonly #sheets = injectSheets();

  protected readonly back = injectBackToMiles();
  /**
   * Without a code this gives the empty string, so that an unchosen station doesn't appear as " -
   * ".
   */
  protected readonly nameOf = ({ code, name }: MissingMiles['departure']) => code && `${code} - ${name}`;
  /**
   * The starting values are read here, once, while the fields are initialised. The credentials,
   * entry state and page state must therefore be declared above this line.
   */
  protected readonly entry = form(signal(this.#refused() ?? this.#ofMember()), claimRules, {
    submission: { action: () => this.#next() },
  });

  ionViewDidEnter(): void {
    focusFirst([this.entry.firstname()]);
  }

  protected showDeparture(): Promise<void> {
    return this.#choose('departure', 'ORIGIN');
  }

  protected showArrival(): Promise<void> {
    return this.#choose('arrival', 'DESTINATION');
  }

  protected showInfo(): void {
    // Opening the terms takes the focus from a field, which must not be marked as missing for that.
    this.entry().reset();
    void this.#sheets.open(
      import('./claim-mileage-tnc-modal.component').then((sheet) => sheet.ClaimMileageTncModalComponent),
      {},
      { cssClass: 'fitted' },
    );
  }

  /**
   * The page state may still hold an older entry, so the flag in the history decides. A form
   * opened afresh has no flag and starts without the old names.
   */
  #refused(): MissingMiles | undefined {
    return this.#entryState.read().isRefused ? this.#pageState.peek(RETRO_CLAIMS).entry : undefined;
  }

  #ofMember(): MissingMiles {
    // An empty username falls back to the email as well, not only a missing one. Without a card
    // the memberId stays empty, and claimRules then keeps the form invalid.
    const { username, email } = this.#credentials.credentials ?? {};
    return {
      memberId: this.#credentials.loyaltyTrailMiles?.cardNumber ?? '',
      username: username || email || '',
      firstname: '',
      lastname: '',
      pnr: '',
      departure: { code: '', name: '' },
      arrival: { code: '', name: '' },
    };
  }

  async #choose(which: 'departure' | 'arrival', Type: 'ORIGIN' | 'DESTINATION'): Promise<void> {
    // The departure's code goes along for both sheets. It is empty until a departure has been
    // chosen.
    const OriginCode = this.entry.departure.code().value();
    const title = `page.claim-mileage.form.lbl-${which}`;
    const { role, data } = await this.#stations.station({ Type, OriginCode }, title);
    const field = this.entry[which];
    // Closing the sheet without a confirmed choice keeps the station that was there.
    if (role === 'confirm' && data) field().value.set({ code: data.code, name: data.name });
    // The station is picked in a sheet, so the field is marked as touched here. One that is still
    // empty then counts as missing, except after 'errorORI'.
    if (role !== 'errorORI') field.code().markAsTouched();
  }

  async #next(): Promise<void> {
    const customerNumber = this.#credentials.credentials?.customer_number ?? '';
    const entry = this.entry().value();
    // This must come before the navigation: the route of the next page is guarded by this
    // hand-over. The entry is stored beside the claim so that a refusal can bring back the names
    // of the stations too, which the claim itself lacks.
    this.#pageState.replace(RETRO_CLAIMS, { retroClaims: [retroClaim(entry, customerNumber)], entry });
    await this.#navigation.navigateForward(`${claimAddress}/claim-process`, { replaceUrl: true });
  }
}
