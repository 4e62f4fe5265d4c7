/*
 * Shows the drawn miles card in a sheet and saves it as a file on request. The opener passes the
 * picture twice, as an address to display and as a file to store, along with the name of its
 * owner. Saving reports its outcome in a toast and leaves the sheet open, which ends only through
 * `close`.
 */
import { Component, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import closeOutline from 'ionicons/svg/close-outline.svg' with { loader: 'text' };
import type { MemberCardImage } from '../../api/account.service';
import { Logger } from '../../core/log/logger';
import { OneAtATime } from '../../core/one-at-a-time';
import { OpenSheet } from '../../core/overlays/open-sheet';
import { Overlays } from '../../core/overlays/overlays.service';
import { Files } from '../../platform/files';
import { addIcons, IconComponent } from '../../shared/icon/icon.component';

const log = new Logger('AccountViewCardModalComponent');

/** Shows the picture of a miles card, for the member to keep. */
@Component({
  selector: 'app-view-card-modal',
  imports: [IconComponent, IonButton, TranslatePipe],
  template: `
    <button
      type="button"
      class="icon-button"
      [attr.aria-label]="'button.close' | translate"
      (click)="close()"
    >
      <app-icon name="close-outline" />
    </button>
    <h1 class="for-readers">{{ 'account.card' | translate }}</h1>
    <img alt="" [src]="imgCardUrl()" />
    <ion-button [disabled]="saving.isRunning()" (click)="save()">{{ 'button.save' | translate }}</ion-button>
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 560px);
      place-content: safe center;
      justify-items: center;
      gap: var(--s5);
      width: 100%;
      height: 100%;
      padding: var(--s4) var(--s4) calc(var(--s4) + var(--ion-safe-area-bottom, 0px));
      overflow: auto;
    }
    .icon-button {
      justify-self: end;
      border-radius: 50%;
      background: rgb(0 0 0 / 0.5);
      color: #fff;
      font-size: 1.125rem;
    }
    img {
      /* Leaves room for both buttons in a low window. */
      width: min(100%, 80vh);
      border-radius: 8px;
    }
    ion-button {
      --border-radius: var(--r-chip);
      min-width: 160px;
    }
  `,
  // A click on the dimmed page around the card closes the sheet.
  host: { '(click)': '$event.target === $event.currentTarget && close()' },
})
export class AccountViewCardModalComponent {
  readonly #sheet = inject(OpenSheet);
  readonly #files = inject(Files);
  readonly #overlays = inject(Overlays);

  /** An object URL of the picture. */
  readonly imgCardUrl = input.required<string>();
  /**
   * The same picture as data. This is what gets saved, while the URL only serves the `img`
   * element.
   */
  readonly imgFile = input.required<MemberCardImage>();
  /**
   * Begins the file's name: the user `ann` gets `ann_miles_card.png`.
   */
  readonly userName = input.required<string>();

  /**
   * Also read by the template, which disables the save button as long as a run lasts.
   */
  protected readonly saving = new OneAtATime();

  constructor() {
    addIcons({ closeOutline });
  }

  /**
   * Doesn't release the picture's URL. That belongs to the opener, which revokes it once the sheet
   * is done.
   */
  protected close(): void {
    this.#sheet.close('cancel');
  }

  protected async save(): Promise<void> {
    await this.saving.run(async () => {
      try {
        // Without a true result there is no toast, so success is reported only for a file that was
        // really saved.
        const isSaved = await this.#files.save(this.imgFile(), `${this.userName()}_miles_card.png`);
        if (isSaved) await this.#overlays.toast('Image saved successfully');
      } catch (failure) {
        // The failure ends here, in the log and a toast. As the sheet stays open, the member can
        // try again.
        log.error('The card was not saved', failure);
        await this.#overlays.toast('Oops!, Error occurred when saving image');
      }
    });
  }
}
