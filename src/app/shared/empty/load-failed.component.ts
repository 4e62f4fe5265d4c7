import { Component, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { EmptyStateComponent } from './empty-state.component';

/** Shown in place of something that couldn't be loaded, to try again. Other actions can be placed inside. */
@Component({
  selector: 'app-load-failed',
  imports: [EmptyStateComponent, IonButton, TranslatePipe],
  template: `
    <app-empty-state [heading]="heading() | translate" [message]="message() | translate">
      <ion-button fill="outline" (click)="retry.emit()">{{ 'button.retry' | translate }}</ion-button>
      <ng-content />
    </app-empty-state>
  `,
  styles: `
    /* The content has its own padding, as in every empty card. */
    :host {
      padding: 0;
    }
  `,
  host: { class: 'card', role: 'alert' },
})
export class LoadFailedComponent {
  /** Both are keys. */
  readonly heading = input('load.failed');
  readonly message = input('load.failed.advice');
  readonly retry = output();
}
