import { Component, computed, inject, signal, viewChild } from '@angular/core';
import { form, FormField, submit } from '@angular/forms/signals';
import { IonInput } from '@ionic/angular/ion-input';
import { IonSelect } from '@ionic/angular/ion-select';
import { IonSelectOption } from '@ionic/angular/ion-select-option';
import { TranslatePipe } from '@ngx-translate/core';
import { RoutePaths } from '../../core/constants/route-paths';
import { dateTostring } from '../../core/dates/calendar';
import { injectSheets } from '../../core/overlays/sheets';
import { injectInnerPage } from '../../core/routing/inner-page';
import { injectLeave } from '../../core/routing/leave';
import type { Country } from '../../shared/countries/country-list';
import { SimpleWizard } from '../../shared/wizard/simple-wizard.component';
import { WizardStep } from '../../shared/wizard/wizard-step.component';
import { FieldDirective } from '../../shared/forms/field.directive';
import { showFaults } from '../../shared/forms/show-faults';
import { PasswordFieldComponent } from '../../shared/forms/password-field.component';
import { PickerFieldComponent } from '../../shared/forms/picker-field.component';
import { AuthPageComponent } from '../layout/auth-page.component';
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
    PasswordFieldComponent,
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
  readonly #sheets = injectSheets();

  /** Makes "back" return to the first step. It would otherwise leave the page, and lose all entries. */
  readonly #secondStep = injectInnerPage(
    // Stays while the entries are sent: if they are refused, they are corrected on this step.
    () => !this.registerForm().submitting() && this.wizard().back(),
  );
  private readonly wizard = viewChild.required(SimpleWizard);

  protected readonly store = inject(RegisterStore);
  protected readonly home = injectLeave(RoutePaths.HOME_PUBLIC_PATH);
  protected readonly registerForm = form(signal(blankRegistration), registrationRules);
  protected readonly step = signal(1);

  protected readonly birthday = computed(() => {
    const day = this.registerForm.dob().value();
    return day && dateTostring(day, 'DD-MM-YYYY');
  });

  /** The required fields of the current step. */
  readonly #needed = computed(() => {
    const { title, firstname, lastname, dob, country, phone, email, password, confirmPassword } =
      this.registerForm;
    const fields =
      this.step() === 1
        ? [title, firstname, lastname, dob, country.name, phone]
        : [email, password, confirmPassword];
    return fields.map((field) => field());
  });

  /** Whether the wizard may go on. The second step only has to be filled in: the back end checks it. */
  protected readonly stepCondition = computed(() =>
    this.#needed().every((field) => field.value().trim() && (this.step() === 2 || field.valid())),
  );

  protected showStep(step: number): void {
    this.step.set(step);
    if (step === 1) this.#secondStep.end();
    else void this.#secondStep.open();
  }

  // The sheets are imported when they open: they need parts of Ionic that the page itself doesn't.

  protected async chooseBirthday(): Promise<void> {
    const { DateSheetComponent } = await import('../../shared/forms/date-sheet.component');
    const { dob } = this.registerForm;
    const inputs = { name: 'page.register.label.dob', day: dob().value() };
    const day = await this.#sheets.ask<string>(DateSheetComponent, inputs, {
      cssClass: 'fitted',
    });
    if (day) dob().value.set(day);
    dob().markAsTouched();
  }

  protected async chooseCountry(): Promise<void> {
    const { CountryListComponent } = await import('../../shared/countries/country-list.component');
    const { country } = this.registerForm;
    const chosen = await this.#sheets.ask<Country>(CountryListComponent);
    if (chosen) country().value.set(chosen);
    country().markAsTouched();
  }

  /** The enter key does what the wizard's main button does, or shows why that is disabled. */
  protected goOn(): void {
    if (this.stepCondition()) {
      if (this.wizard().isOnFinalStep()) this.finish();
      else void this.wizard().next();
      return;
    }
    showFaults(this.#needed());
  }

  protected finish(): void {
    void submit(this.registerForm, {
      action: () => this.store.register(this.registerForm().value()),
      ignoreValidators: 'all',
    });
  }
}
