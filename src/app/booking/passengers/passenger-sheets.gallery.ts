/*
 * Opens sheets at the tap of a button and prints what they answer. Both methods wait until their
 * sheet has closed and then write to the same signal, so each answer replaces the one before.
 */
import { JsonPipe } from '@angular/common';
import { Component, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { injectSheets } from '../../core/overlays/sheets';
import type { SheetType } from './sheet/sheet-kinds';
import type { Person } from './sheet/situation';
import { UpdatePaxModalComponent } from './sheet/update-pax-modal.component';
import { TopSpenderModalComponent } from './top-spender-modal.component';

/** The sheets of the passenger step that a flight booking of today doesn't open. */
@Component({
  selector: 'app-passenger-sheets-gallery',
  imports: [IonButton, IonContent, JsonPipe],
  template: `
    <ion-content>
      <div class="page">
        <ion-button (click)="edit('CONTACT-HOTEL')">Hotel contact</ion-button>
        <ion-button (click)="edit('PAX-HOTEL')">Hotel guest</ion-button>
        <ion-button (click)="invite()">Top spender</ion-button>
        <pre class="card">{{ answer() | json }}</pre>
      </div>
    </ion-content>
  `,
})
export default class PassengerSheetsGallery {
  readonly #sheets = injectSheets();
  /**
   * The sheet receives this signal itself, not its value. Both kinds of contact sheet share it, so
   * what one writes into it is there when the next opens.
   */
  readonly #person = signal<Person>({ PaxType: 'ADT' });

  protected readonly answer = signal({});

  protected async edit(Type: SheetType): Promise<void> {
    this.answer.set(
      await this.#sheets.open(
        UpdatePaxModalComponent,
        { Type, Datapax: this.#person },
        { cssClass: 'medium' },
      ),
    );
  }

  protected async invite(): Promise<void> {
    // With `backdropDismiss` off, a tap beside the sheet doesn't close it.
    this.answer.set(
      await this.#sheets.open(TopSpenderModalComponent, {}, { cssClass: 'fitted', backdropDismiss: false }),
    );
  }
}
