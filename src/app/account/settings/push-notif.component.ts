import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonToggle } from '@ionic/angular/ion-toggle';
import { TranslatePipe } from '@ngx-translate/core';
import { injectLeave } from '../../core/routing/leave';
import { PageHeaderComponent } from '../../shared/header/page-header.component';
import { type Kind, kinds, PushNotifStore } from './push-notif.store';

/** Chooses the push messages that the member gets in this browser. */
@Component({
  selector: 'app-account-settings-pushnotif',
  imports: [IonButton, IonContent, IonToggle, PageHeaderComponent, TranslatePipe],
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
            {{ store.textContent() | translate }}
          </ion-button>
        }
      </div>
    </ion-content>
  `,
  styles: `
    ion-toggle {
      width: 100%;
    }
    /* What they are for is to be read before they can be used. */
    ion-toggle::part(label) {
      opacity: 1;
    }
  `,
  providers: [PushNotifStore],
})
export class PushNotifComponent {
  protected readonly store = inject(PushNotifStore);
  protected readonly kinds = kinds;
  protected readonly leave = injectLeave('/members/account/settings');

  /** What the airline hasn't heard of goes back to where it was. */
  protected async change(kind: Kind, toggle: IonToggle): Promise<void> {
    const state = toggle.checked;
    if (!(await this.store.change(kind, state))) toggle.checked = !state;
  }
}
