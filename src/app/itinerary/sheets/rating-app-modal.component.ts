import { Component, computed, inject, input, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import closeOutline from 'ionicons/svg/close-outline.svg' with { loader: 'text' };
import happyOutline from 'ionicons/svg/happy-outline.svg' with { loader: 'text' };
import sadOutline from 'ionicons/svg/sad-outline.svg' with { loader: 'text' };
import { firstValueFrom } from 'rxjs';
import { TripService } from '../../api/trip.service';
import { OneAtATime } from '../../core/one-at-a-time';
import { OpenSheet } from '../../core/overlays/open-sheet';
import { StarsFieldComponent } from '../../shared/forms/stars-field.component';
import { addIcons, IconComponent } from '../../shared/icon/icon.component';

/**
 * Asks how the traveller likes the app, once for each booking, in a sheet of class "fitted". It opens by
 * itself, often on a first visit, so it avoids loading a library for its three fields.
 */
@Component({
  selector: 'app-rating-app-modal',
  imports: [IconComponent, IonButton, StarsFieldComponent, TranslatePipe],
  templateUrl: './rating-app-modal.component.html',
  styleUrl: './rating-app-modal.component.css',
})
export class RatingModal {
  readonly #trips = inject(TripService);
  protected readonly sheet = inject(OpenSheet);

  /** Always "RATING_APP". */
  readonly TypeModal = input<string>();
  readonly pnr = input.required<string>();
  /** Recorded as the author. */
  readonly email = input<string>();

  protected readonly satisfactionRating = [
    { word: 'unhappy', icon: 'sad-outline' },
    { word: 'happy', icon: 'happy-outline' },
  ];

  protected readonly face = signal('');
  protected readonly stars = signal(0);
  protected readonly remark = signal('');
  readonly #sending = new OneAtATime();
  protected readonly canSend = computed(
    () => !!this.face() && !!this.stars() && !!this.remark() && !this.#sending.isRunning(),
  );

  constructor() {
    addIcons({ closeOutline, happyOutline, sadOutline });
  }

  /** A failure isn't reported: the traveller will be asked again the next time. */
  protected async send(): Promise<void> {
    const rating = { Satisfaction: this.face(), Star: this.stars(), Comment: this.remark() };
    await this.#sending.run(async () => {
      await firstValueFrom(
        this.#trips.ratingApps({ PNR: this.pnr(), ...rating, CreatedBy: this.email() ?? '' }),
      );
      this.sheet.close();
    });
  }
}
