/*
 * Shows a close button and, while canSave is true, a save button beside it; it only emits the
 * taps, and the page decides what they do.
 */
import { Component, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { SentencePipe } from '../../../core/texts/sentence.pipe';

/** The footer of the pages that sell rapid tests. */
@Component({
  selector: 'app-rapid-buttons',
  imports: [IonButton, SentencePipe, TranslatePipe],
  template: `
    <div class="fields" [class.pairs]="canSave()">
      <ion-button fill="outline" (click)="closed.emit()">
        {{ 'page.ins.label.close' | translate | sentence }}
      </ion-button>
      @if (canSave()) {
        <ion-button (click)="saved.emit()">
          {{ 'page.ins.label.save' | translate | sentence }}
        </ion-button>
      }
    </div>
  `,
  host: { class: 'foot' },
})
export class RapidButtonsComponent {
  /**
   * When false, the close button stands alone and saved can't be emitted.
   */
  readonly canSave = input(true);
  readonly closed = output();
  readonly saved = output();
}
