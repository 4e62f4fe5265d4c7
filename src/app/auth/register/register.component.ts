import { Component, computed, inject, signal } from '@angular/core';
import { form, FormField, submit } from '@angular/forms/signals';
import { IonInput } from '@ionic/angular/ion-input';
import { IonSelect } from '@ionic/angular/ion-select';
import { IonSelectOption } from '@ionic/angular/ion-select-option';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { RoutePaths } from '../../core/constants/route-paths';
import { dateTostring } from '../../core/dates/calendar';
import { Overlays } from '../../core/overlays/overlays.service';
import type { Country } from '../../shared/countries/country-list';
import { CountryListComponent } from '../../shared/countries/country-list.component';
import { SimpleWizard } from '../../shared/wizard/simple-wizard.component';
import { WizardStep } from '../../shared/wizard/wizard-step.component';
import { DateSheetComponent } from '../forms/date-sheet.component';
import { FieldDirective } from '../forms/field.directive';
import { PickerFieldComponent } from '../forms/picker-field.component';
import { AuthPageComponent } from '../layout/auth-page.component';
import { NewPasswordComponent } from '../password/new-password.component';
import { RegisterStore } from './register.store';
import { blankRegistration, registrationRules } from './registration';

@Component({
  selector: 'app-register',
  imports: [
    AuthPageComponent,
    FieldDirective,
    FormField,
    IonInput,
    IonSelect,
    IonSelectOption,
    NewPasswordComponent,
    PickerFieldComponent,
    SimpleWizard,
    TranslatePipe,
    WizardStep,
  ],
  templateUrl: './register.component.html',
  styleUrl: './register.component.css',
  providers: [RegisterStore],
})
export class RegisterComponent {
  readonly #overlays = inject(Overlays);
  readonly #navigation = inject(NavController);

  protected readonly store = inject(RegisterStore);
  protected readonly registerForm = form(signal(blankRegistration), registrationRules);
  protected readonly step = signal(1);

  protected readonly birthday = computed(() => {
    const day = this.registerForm.dob().value();
    return day && dateTostring(day, 'DD-MM-YYYY');
  });

  /** Whether the wizard may go on. What the second step holds is for the back end to judge. */
  protected readonly stepCondition = computed(() => {
    const { title, firstname, lastname, dob, country, phone, email, password } = this.registerForm;
    if (this.step() === 1)
      return [title, firstname, lastname, dob, country.name, phone].every(
        (field) => field().valid() && field().value().trim(),
      );
    return [email, password.newPassword, password.confirmPassword].every((field) => field().value().trim());
  });

  protected home(): void {
    void this.#navigation.navigateBack(RoutePaths.HOME_PUBLIC_PATH, { replaceUrl: true });
  }

  protected async chooseBirthday(): Promise<void> {
    const { dob } = this.registerForm;
    const { role, data } = await this.#overlays.sheet<string>(DateSheetComponent, { day: dob().value() });
    if (role === 'confirm' && data) dob().value.set(data);
    dob().markAsTouched();
  }

  protected async chooseCountry(): Promise<void> {
    const { country } = this.registerForm;
    const { role, data } = await this.#overlays.sheet<Country>(CountryListComponent);
    if (role === 'confirm' && data) country().value.set(data);
    country().markAsTouched();
  }

  protected finish(): void {
    void submit(this.registerForm, {
      action: () => this.store.register(this.registerForm().value()),
      ignoreValidators: 'all',
    });
  }
}
