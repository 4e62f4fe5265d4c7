/*
 * Renders one radio list for whichever `Setting` is provided under `SETTING`, so the same page
 * serves every list-like setting. The group reads `current`, and a pick goes through `ionChange`
 * straight to `choose`, with no save step in between. The option string is the radio's value and
 * also its tracking key, so the options must be distinct.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import { TranslatePipe } from '@ngx-translate/core';
import { injectLeave } from '../../core/routing/leave';
import { PageHeaderComponent } from '../../shared/header/page-header.component';
import { SETTING } from './settings';

/** Lets the member choose the language, or the currency of the prices. */
@Component({
  selector: 'app-account-settings-choices',
  imports: [IonContent, IonRadio, IonRadioGroup, PageHeaderComponent, TranslatePipe],
  template: `
    <app-page-header [pageTitle]="setting.title" (back)="leave()" />
    <ion-content>
      <div class="page">
        <ion-radio-group
          class="card"
          [attr.aria-label]="setting.title | translate"
          [value]="setting.current"
          (ionChange)="setting.choose($event.detail.value)"
        >
          <div class="list">
            @for (option of setting.options; track option) {
              <div>
                <ion-radio justify="space-between" [value]="option">
                  <b translate="no">{{ setting.symbolOf(option) | translate }}</b>
                  {{ setting.nameOf(option) | translate }}
                </ion-radio>
              </div>
            }
          </div>
        </ion-radio-group>
      </div>
    </ion-content>
  `,
  styles: `
    b {
      display: inline-block;
      min-width: 48px;
    }
  `,
})
export class ChoicesComponent {
  /**
   * The token has no default factory: creating the page throws unless a provider above it supplies
   * the setting.
   */
  protected readonly setting = inject(SETTING);
  protected readonly leave = injectLeave('/members/account/settings');
}
