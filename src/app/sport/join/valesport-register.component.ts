/*
 * Holds the registration form and passes its values to the store, which does the registering and
 * opens the payment. The values live in one signal, prefilled from the session, and the form's
 * locks follow the store's state. Loading starts with the page; choosing a sport waits for it and
 * then opens a sheet. The store is provided here, so its lists and the member's id belong to this
 * page's instance.
 */
import { Component, inject, signal } from '@angular/core';
import { disabled, form, FormField } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonInput } from '@ionic/angular/ion-input';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import { TranslatePipe } from '@ngx-translate/core';
import type { SportProgrammeCategory } from 'contract/sport';
import { dateTostring } from '../../core/dates/calendar';
import { injectSheets } from '../../core/overlays/sheets';
import { endForwardOnChange } from '../../core/routing/way-forward';
import { CredentialsService } from '../../core/session/credentials.service';
import { LoadFailedComponent } from '../../shared/empty/load-failed.component';
import { FieldDirective } from '../../shared/forms/field.directive';
import { PhoneFieldsComponent } from '../../shared/forms/phone-fields.component';
import { PickerFieldComponent } from '../../shared/forms/picker-field.component';
import { PageHeaderComponent } from '../../shared/header/page-header.component';
import { LoaderComponent } from '../../shared/loader/loader.component';
import { NavigationService } from '../navigation.service';
import { PriceFootComponent } from '../price-foot.component';
import { prefilled } from './registration';
import { ValeSportRegisterStore } from './valesport-register.store';

/** The form with which a member of the airline joins the sports community. */
@Component({
  selector: 'app-valesport-register',
  imports: [
    FieldDirective,
    FormField,
    IonButton,
    IonContent,
    IonFooter,
    IonInput,
    IonRadio,
    IonRadioGroup,
    LoadFailedComponent,
    LoaderComponent,
    PageHeaderComponent,
    PhoneFieldsComponent,
    PickerFieldComponent,
    PriceFootComponent,
    TranslatePipe,
  ],
  templateUrl: './valesport-register.component.html',
  styles: `
    .genders {
      gap: var(--s6);
    }
  `,
  providers: [ValeSportRegisterStore],
})
export class ValeSportRegisterComponent {
  readonly #sheets = injectSheets();
  readonly #credentials = inject(CredentialsService);
  /**
   * The whole record, kept beside the form: `hobby` holds just the sport's name, while the payment
   * needs its id.
   */
  readonly #sport = signal<SportProgrammeCategory | undefined>(undefined);

  protected readonly store = inject(ValeSportRegisterStore);
  protected readonly way = inject(NavigationService);
  /**
   * Filled once, so later changes of the session don't reach the form. Initializers run in order:
   * the credentials must stand above this field, and the form that wraps it below.
   */
  protected readonly entry = signal(
    prefilled(this.#credentials.guestFirstCredentials, this.#credentials.userDetails),
  );
  protected readonly registerForm = form(this.entry, (fields) => {
    // The name and the e-mail address open only after an attempt fails without an id. If
    // registering succeeds and the payment then fails, they stay locked.
    disabled(fields.firstName, { when: () => !this.store.isEditable() });
    disabled(fields.email, { when: () => !this.store.isEditable() });
    // Unlike the name, the phone number is open from the start. It locks once there is an id,
    // because the store then skips registering and would ignore a new number.
    for (const field of [fields.countryCode, fields.phoneNumber])
      disabled(field, { when: () => !!this.store.userId() });
  });

  constructor() {
    void this.store.load();
    endForwardOnChange(this.entry);
  }

  protected get birthday(): string {
    const { dateOfBirth } = this.entry();
    // "1990-05-17" is shown as "17-05-1990". An empty date is returned as it is, without being
    // formatted.
    return dateOfBirth && dateTostring(dateOfBirth, 'DD-MM-YYYY');
  }

  protected async showValeSportProgram(): Promise<void> {
    // Stops when there are no sports to offer. After a failed load, this call has already tried
    // again.
    if (!(await this.store.loadSports())) return;
    const sheet = import('./valesport-program-select.component').then(
      (m) => m.ValeSportProgramSelectModalComponent,
    );
    const sport = await this.#sheets.ask<SportProgrammeCategory>(sheet, {
      programValeSport: this.store.sports(),
      price: this.store.valeSportInfo.price,
      selected: this.#sport()?.id,
    });
    // Without an answer from the sheet, the earlier sport and the form's `hobby` both stay.
    if (!sport) return;
    // Set together with `hobby`, or the form would name one sport while `join` sends another.
    this.#sport.set(sport);
    this.registerForm.hobby().value.set(sport.name);
  }

  protected join(): void {
    void this.store.processRegister(this.entry(), this.#sport());
  }
}
