import { Component, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { EmptyStateComponent } from './empty-state.component';

/** Stands in the place of something that didn't arrive, and offers to ask again. Other ways on are placed inside. */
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
    /* What stands inside brings its own room, as in every empty card. */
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
