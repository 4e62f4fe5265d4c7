/*
 * Shows one of two groups of profile fields, personal or contact, in a single form and hands the
 * changed fields to whoever opened the sheet; it sends nothing to the airline itself. The inputs
 * supply the stored profile and the lists to choose from, and the form's entry is derived from
 * them. Choosing a province loads its cities into a list that replaces the one passed in.
 * Submitting turns the chosen codes back into whole records, from which the profile rules build
 * the change that closes the sheet.
 */
import { afterNextRender, Component, computed, inject, Injector, input, linkedSignal } from '@angular/core';
import { form, FormField, maxLength, required } from '@angular/forms/signals';
import { IonContent } from '@ionic/angular/ion-content';
import { IonInput } from '@ionic/angular/ion-input';
import { IonSelect } from '@ionic/angular/ion-select';
import { IonSelectOption } from '@ionic/angular/ion-select-option';
import { TranslatePipe } from '@ngx-translate/core';
import type { CityRecord, CountryRecord, ProvinceRecord, TitleOption } from 'contract/common';
import { ReferenceLists } from '../../api/reference-lists.service';
import { dateTostring } from '../../core/dates/calendar';
import { injectFailureReport } from '../../core/http/failure-report';
import { OpenSheet } from '../../core/overlays/open-sheet';
import { injectUnderCover } from '../../core/overlays/under-cover';
import type { UserProfile } from '../../core/session/user-profile';
import { SentencePipe } from '../../core/texts/sentence.pipe';
import { FieldDirective } from '../../shared/forms/field.directive';
import { FormDirective } from '../../shared/forms/form.directive';
import { PhoneFieldsComponent } from '../../shared/forms/phone-fields.component';
import { SubmitButtonComponent } from '../../shared/forms/submit-button.component';
import { PageHeaderComponent } from '../../shared/header/page-header.component';
import { PictureComponent } from '../../shared/picture.component';
import { SheetHandleComponent } from '../../shared/sheets/sheet-handle.component';
import { contactChange, personalChange, type ProfileMode, titleOf } from './profile-rules';

/** Changes one group of the profile. Closes with the role "confirm" and a `ProfileChange`. */
@Component({
  selector: 'app-profile-modal',
  imports: [
    FieldDirective,
    FormDirective,
    FormField,
    IonContent,
    IonInput,
    IonSelect,
    IonSelectOption,
    PageHeaderComponent,
    PhoneFieldsComponent,
    PictureComponent,
    SentencePipe,
    SheetHandleComponent,
    SubmitButtonComponent,
    TranslatePipe,
  ],
  templateUrl: './profile-modal.component.html',
  styles: `
    legend {
      margin-bottom: var(--s2);
    }
  `,
})
export class ProfileModalComponent {
  readonly #injector = inject(Injector);
  readonly #lists = inject(ReferenceLists);
  readonly #underCover = injectUnderCover();
  readonly #report = injectFailureReport();
  protected readonly sheet = inject(OpenSheet);

  readonly data = input<ProfileMode>('PERSONAL_INFO_CHANGE');
  readonly profile = input<Partial<UserProfile>>({});
  readonly salutation = input<readonly TitleOption[]>([]);
  readonly countries = input<readonly CountryRecord[]>([]);
  readonly states = input<readonly ProvinceRecord[]>([]);
  readonly cities = input<readonly CityRecord[]>([]);

  protected readonly isPersonal = computed(() => this.data() === 'PERSONAL_INFO_CHANGE');
  /**
   * For display only: the form keeps the stored `Dob`. A missing or empty date is passed on
   * without being formatted.
   */
  protected readonly birthday = computed(() => {
    const { Dob } = this.profile();
    return Dob && dateTostring(Dob, 'DD-MM-YYYY');
  });
  /**
   * Begins as the list passed in and is overwritten when another province is chosen. A new
   * `cities` input would reset it.
   */
  protected readonly citiesThere = linkedSignal(() => this.cities());

  /**
   * Writable, but derived anew, dropping what was typed, whenever the profile or one of the lists
   * read here changes. That is why the city is checked against `cities` and not `citiesThere`: a
   * freshly loaded list would otherwise undo the entry. A stored code that its list lacks becomes
   * '', so the field counts as empty and must be chosen again. The title ignores case, so "MR"
   * finds "Mr", and falls back to the first option; it is '' only if the list is empty.
   */
  readonly #entry = linkedSignal(() => {
    const {
      FirstName = '',
      Dob = '',
      Country = '',
      PhoneNumber = '',
      Address = '',
      State = '',
      City = '',
      ZipCode = '',
    } = this.profile();
    return {
      firstName: FirstName,
      dateOfBirth: Dob,
      title: titleOf(this.profile(), this.salutation())?.title ?? '',
      country: Country,
      phoneNumber: PhoneNumber,
      address: Address,
      province: this.states().some(({ provinceStateCode }) => provinceStateCode === State) ? State : '',
      city: this.cities().some(({ cityCode }) => cityCode === City) ? City : '',
      postalCode: ZipCode,
    };
  });
  protected readonly entry = form(
    this.#entry,
    (fields) => {
      // Both groups share the form, so each is required only while it is the one being changed.
      // Otherwise an empty field that belongs to the other group would block the submission.
      const inPersonal = { when: () => this.isPersonal() };
      const inContact = { when: () => !this.isPersonal() };
      // These two are only shown, but the airline accepts no profile without them.
      required(fields.firstName, inPersonal);
      required(fields.dateOfBirth, inPersonal);
      required(fields.title, inPersonal);
      required(fields.country, inPersonal);
      required(fields.phoneNumber, inPersonal);
      required(fields.address, inContact);
      maxLength(fields.address, 255);
      required(fields.province, inContact);
      required(fields.city, inContact);
      required(fields.postalCode, inContact);
    },
    { submission: { action: () => Promise.resolve(this.#save()) } },
  );

  /** Loads the cities of a province. If that fails, the province has to be chosen again. */
  protected async chooseProvince(province: string): Promise<void> {
    // The old city belongs to the old province. Emptying it makes the form incomplete until one of
    // the new cities is chosen.
    this.#entry.update((entry) => ({ ...entry, province, city: '' }));
    try {
      const cities = await this.#underCover(this.#lists.getCitiesByState(province));
      // Answers may arrive out of order. If A is chosen and then B, and the cities of A come last,
      // the entry already says B and they are dropped.
      if (this.#entry().province === province) this.citiesThere.set(cities);
    } catch (failure) {
      this.#report(failure);
      // Offline, the request fails at once. A select that is cleared before it is rendered keeps its text.
      const empty = () => this.#entry.update((entry) => ({ ...entry, province: '' }));
      // After the `await` there is no injection context any more, so the injector has to be passed
      // along.
      afterNextRender(empty, { injector: this.#injector });
    }
  }

  /**
   * The lookups may assert a result because the form submits only with its required fields filled,
   * and the codes come from these same lists. The city is sought in `citiesThere`, since `cities`
   * may still be those of the earlier province.
   */
  #save(): void {
    const { title, province, city, ...entry } = this.#entry();
    // `entry` still carries the fields of both groups. Each function picks out its own, so nothing
    // of the other group gets into the change.
    const change = this.isPersonal()
      ? personalChange({ ...entry, title: this.salutation().find((one) => one.title === title)! })
      : contactChange({
          ...entry,
          province: this.states().find(({ provinceStateCode }) => provinceStateCode === province)!,
          city: this.citiesThere().find(({ cityCode }) => cityCode === city)!,
        });
    this.sheet.close('confirm', change);
  }
}
