/*
 * Shows one toggle for each kind of message, bound to the store's status and usable only while
 * push messages are allowed. Otherwise a button below the list asks the browser for permission, or
 * is itself disabled after a refusal. The store is provided here, so each opening of the page gets
 * a new one, which checks the subscription again and is destroyed with the page.
 */
import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonToggle } from '@ionic/angular/ion-toggle';
import { TranslatePipe } from '@ngx-translate/core';
import { injectLeave } from '../../core/routing/leave';
import { SentencePipe } from '../../core/texts/sentence.pipe';
import { PageHeaderComponent } from '../../shared/header/page-header.component';
import { type Kind, kinds, PushNotifStore } from './push-notif.store';

/** Chooses the push messages that the member gets in this browser. */
@Component({
  selector: 'app-account-settings-pushnotif',
  imports: [IonButton, IonContent, IonToggle, PageHeaderComponent, SentencePipe, TranslatePipe],
  template: `
    <app-page-header pageTitle="page.pushnotif.label.title" (back)="leave()" />
    <ion-content>
      <div class="page">
        <div class="card list">
          @for (kind of kinds; track kind.flag) {
            <div>
              <ion-toggle
                #toggle
                justify="space-between"
                [disabled]="!store.isPushAllowed()"
                [checked]="store.status()[kind.flag]"
                (ionChange)="change(kind, toggle)"
              >
                <b>{{ kind.title | translate }}</b>
                <p class="muted s">{{ kind.desc | translate }}</p>
              </ion-toggle>
            </div>
          }
        </div>
        @if (!store.isPushAllowed()) {
          <ion-button
            expand="block"
            [disabled]="!store.isNotificationAllowed()"
            (click)="store.askPermission()"
          >
            {{ store.textContent() | translate | sentence }}
          </ion-button>
        }
      </div>
    </ion-content>
  `,
  styles: `
    ion-toggle {
      width: 100%;
    }
    /* Keeps the text of a disabled toggle readable: only the switch itself is faded. */
    ion-toggle.toggle-disabled {
      opacity: 1;
    }
    ion-toggle.toggle-disabled::part(track) {
      opacity: 0.4;
    }
  `,
  providers: [PushNotifStore],
})
export class PushNotifComponent {
  /**
   * Creating the store already starts the check of the subscription, if permission was granted
   * earlier.
   */
  protected readonly store = inject(PushNotifStore);
  protected readonly kinds = kinds;
  protected readonly leave = injectLeave('/members/account/settings');

  /** After a failure, sets the toggle back. The binding can't, since the status hasn't changed. */
  protected async change(kind: Kind, toggle: IonToggle): Promise<void> {
    // `toggle.checked` is read before the wait, so the request carries the value of this very tap.
    // The status is read after it, so the toggle returns to what is noted by then: if on and off
    // are tapped quickly and both fail, both resets write off.
    if (!(await this.store.change(kind, toggle.checked))) toggle.checked = this.store.status()[kind.flag];
  }
}
