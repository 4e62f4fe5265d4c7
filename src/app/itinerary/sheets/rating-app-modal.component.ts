import { Component, inject, input, signal } from '@angular/core';
import { form, FormField, min, required } from '@angular/forms/signals';
import { IonTextarea } from '@ionic/angular/ion-textarea';
import { TranslatePipe } from '@ngx-translate/core';
import closeOutline from 'ionicons/svg/close-outline.svg' with { loader: 'text' };
import happyOutline from 'ionicons/svg/happy-outline.svg' with { loader: 'text' };
import sadOutline from 'ionicons/svg/sad-outline.svg' with { loader: 'text' };
import { firstValueFrom } from 'rxjs';
import { TripService } from '../../api/trip.service';
import { OpenSheet } from '../../core/overlays/open-sheet';
import { FormDirective } from '../../shared/forms/form.directive';
import { StarsFieldComponent } from '../../shared/forms/stars-field.component';
import { SubmitButtonComponent } from '../../shared/forms/submit-button.component';
import { addIcons, IconComponent } from '../../shared/icon/icon.component';

/** Asks how the traveller likes the app, once for each booking. A sheet of class "fitted" that answers nothing. */
@Component({
  selector: 'app-rating-app-modal',
  imports: [
    FormDirective,
    FormField,
    IconComponent,
    IonTextarea,
    StarsFieldComponent,
    SubmitButtonComponent,
    TranslatePipe,
  ],
  templateUrl: './rating-app-modal.component.html',
  styleUrl: './rating-app-modal.component.css',
  // The kit ignores the key on a sheet that its backdrop doesn't close.
  host: { '(document:keydown.escape)': 'sheet.close()' },
})
export class RatingModal {
  readonly #trips = inject(TripService);
  protected readonly sheet = inject(OpenSheet);

  /** "RATING_APP", the only kind there is. */
  readonly TypeModal = input<string>();
  readonly pnr = input.required<string>();
  /** Who is recorded as the author. */
  readonly email = input<string>();

  protected readonly satisfactionRating = [
    { word: 'unhappy', icon: 'sad-outline' },
    { word: 'happy', icon: 'happy-outline' },
  ];

  readonly #choices = signal({ Satisfaction: '', Star: 0, Comment: '' });
  protected readonly rating = form(
    this.#choices,
    ({ Satisfaction, Star, Comment }) => {
      required(Satisfaction);
      min(Star, 1);
      required(Comment);
    },
    { submission: { action: () => this.#send() } },
  );

  constructor() {
    addIcons({ closeOutline, happyOutline, sadOutline });
  }

  /** A rating that doesn't arrive is no trouble of the traveller's: the booking asks again next time. */
  async #send(): Promise<undefined> {
    await firstValueFrom(
      this.#trips.ratingApps({ PNR: this.pnr(), ...this.#choices(), CreatedBy: this.email() }),
    );
    this.sheet.close();
  }
}
