/*
 * Backs a page of sample controls, most of them plain Ionic ones. Two form controls are put into a
 * failed state from the start, so that their faults can be seen without typing, and a cover can be
 * shown for a moment.
 */
import { Component, inject } from '@angular/core';
import { FormControl, ReactiveFormsModule, Validators } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonInput } from '@ionic/angular/ion-input';
import { IonInputPasswordToggle } from '@ionic/angular/ion-input-password-toggle';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import { IonSelect } from '@ionic/angular/ion-select';
import { IonSelectOption } from '@ionic/angular/ion-select-option';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';
import { IonTextarea } from '@ionic/angular/ion-textarea';
import { IonToggle } from '@ionic/angular/ion-toggle';
import { Overlays } from '../../core/overlays/overlays.service';
import { SearchFieldComponent } from '../forms/search-field.component';

@Component({
  selector: 'app-controls-samples',
  imports: [
    IonButton,
    IonCheckbox,
    IonInput,
    IonInputPasswordToggle,
    IonRadio,
    IonRadioGroup,
    IonSelect,
    IonSelectOption,
    IonSkeletonText,
    IonTextarea,
    IonToggle,
    ReactiveFormsModule,
    SearchFieldComponent,
  ],
  templateUrl: './controls.samples.html',
})
export class ControlsSamples {
  protected readonly overlays = inject(Overlays);
  /**
   * Has no @, so the email rule fails.
   */
  protected readonly mail = new FormControl('sari.skyvale.test', (control) => Validators.email(control));
  /**
   * Empty, so the required rule fails.
   */
  protected readonly title = new FormControl('', (control) => Validators.required(control));

  /**
   * A failed rule alone isn't enough: Ionic shows a field's error only once it is also touched.
   */
  constructor() {
    this.mail.markAsTouched();
    this.title.markAsTouched();
  }

  /**
   * `cover()` is called at once, and what it returns is called by the timer two seconds later.
   * Wrapping the whole expression in a function would delay the cover itself.
   */
  protected wait(): void {
    setTimeout(this.overlays.cover(), 2000);
  }
}
