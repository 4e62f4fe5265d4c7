import { Component, inject, input, signal } from '@angular/core';
import { form, FormField } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { IonInput } from '@ionic/angular/ion-input';
import { TranslatePipe } from '@ngx-translate/core';
import closeOutline from 'ionicons/svg/close-outline.svg' with { loader: 'text' };
import { OpenSheet } from '../../../core/overlays/open-sheet';
import { addIcons, IconComponent } from '../../../shared/icon/icon.component';
import { PictureComponent } from '../../../shared/picture.component';
import type { RapidTestModalType } from './health-sheets';

/** The three questions of the health services. Each closes with a role and a small record. */
@Component({
  selector: 'app-rapid-test-modal',
  imports: [FormField, IconComponent, IonButton, IonInput, PictureComponent, TranslatePipe],
  templateUrl: './rapid-test-modal.component.html',
})
export class RapidTestModalComponent {
  protected readonly sheet = inject(OpenSheet);

  readonly TypeModal = input.required<RapidTestModalType>();

  protected readonly fields = form(signal({ emailRapid: '' }));

  constructor() {
    addIcons({ closeOutline });
  }
}
