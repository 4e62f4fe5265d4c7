import { Component, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';

/** The footer of the pages that sell rapid tests. */
@Component({
  selector: 'app-rapid-buttons',
  imports: [IonButton, TranslatePipe],
  template: `
    <div class="fields" [class.pairs]="canSave()">
      <ion-button fill="outline" (click)="closed.emit()">
        <span class="sentence">{{ 'page.ins.label.close' | translate }}</span>
      </ion-button>
      @if (canSave()) {
        <ion-button (click)="saved.emit()">
          <span class="sentence">{{ 'page.ins.label.save' | translate }}</span>
        </ion-button>
      }
    </div>
  `,
  host: { class: 'foot' },
})
export class RapidButtonsComponent {
  readonly canSave = input(true);
  readonly closed = output();
  readonly saved = output();
}
