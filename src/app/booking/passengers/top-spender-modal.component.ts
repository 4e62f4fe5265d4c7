/*
 * Shows the invitation with a way to join, to decline or to read more. Joining and declining close
 * the sheet and hand the choice to the opener, while reading more opens a web page and leaves the
 * sheet waiting for its answer.
 */
import { Component, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { APP_CONFIG } from '../../core/config/config';
import { OpenSheet } from '../../core/overlays/open-sheet';
import { SentencePipe } from '../../core/texts/sentence.pipe';
import { InAppBrowser } from '../../platform/in-app-browser';
import { PictureComponent } from '../../shared/picture.component';

/** Invites to the top-spender programme. Both answers close it with the role "confirm" and `isAgree`. */
@Component({
  selector: 'top-spender-modal',
  imports: [IonButton, PictureComponent, SentencePipe, TranslatePipe],
  template: `
    <div class="page prompt">
      <app-picture
        path="public/assets/imgs/manage-booking/c19.png"
        alt=""
        [width]="160"
        [height]="120"
        eager
      />
      <h1>{{ 'page.top_spender.desc' | translate }}</h1>
      <button type="button" class="link" (click)="learnMore()">
        {{ 'page.rapid.label.popup.learn' | translate }}
      </button>
      <ion-button expand="block" (click)="answer(true)">{{ 'page.top_spender.join' | translate }}</ion-button>
      <ion-button expand="block" fill="outline" (click)="answer(false)">
        {{ 'page.rapid.label.popup.button.no' | translate | sentence }}
      </ion-button>
      <small class="error">{{ 'page.top_spender.note' | translate }}</small>
    </div>
  `,
})
export class TopSpenderModalComponent {
  readonly #sheet = inject(OpenSheet);
  readonly #browser = inject(InAppBrowser);
  readonly #config = inject(APP_CONFIG);

  /** Has no effect, although openers set it. */
  readonly TypeModal = input('');

  /**
   * The role is the same for yes and no, so the opener has to read `isAgree` and can't go by the
   * role.
   */
  protected answer(isAgree: boolean): void {
    this.#sheet.close('confirm', { isAgree });
  }

  /**
   * Doesn't wait for the browser, since nothing here depends on its result. The address is put
   * together from the configured airline site and a fixed path that brings its own slash.
   */
  protected learnMore(): void {
    void this.#browser.open(`${this.#config.webPages.airline}/bargaros-9-9`);
  }
}
