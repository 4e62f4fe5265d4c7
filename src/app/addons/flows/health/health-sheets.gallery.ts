/*
 * Lists a button for each health sheet under a readable label, and prints what the opened sheet
 * resolves to. The labels and openers are pairs, so a new entry in the record is enough to get
 * another button.
 */
import { Component, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { injectHealthSheets } from './health-sheets';

/** Opens each sheet, and shows its answer. */
@Component({
  selector: 'app-health-sheets-gallery',
  imports: [IonButton, IonContent],
  template: `
    <ion-content>
      <div class="page">
        @for (sheet of sheets; track $index) {
          <ion-button fill="outline" (click)="open(sheet[1])">{{ sheet[0] }}</ion-button>
        }
        <output>{{ answer() }}</output>
      </div>
    </ion-content>
  `,
})
export default class HealthSheetsGallery {
  readonly #health = injectHealthSheets();
  protected readonly sheets = Object.entries<() => unknown>({
    'Rapid test: offer': () => this.#health.ask('RAPID_BOOKING'),
    'Rapid test: e-mail': () => this.#health.ask('RAPID_EMAIL'),
    'Rapid test: terms': () => this.#health.showRapidTerms(),
    'Swab test: offer': () => this.#health.ask('PCRSWAB'),
    'Swab test: terms': () => this.#health.showSwabTerms(),
    'Travel requirements': () => this.#health.showCovidUpdateInfo(),
  });
  protected readonly answer = signal('');

  protected async open(sheet: () => unknown): Promise<void> {
    // The show methods return nothing, so their buttons empty the output at once. Those that call
    // ask change it only after the sheet has closed.
    this.answer.set(JSON.stringify(await sheet()));
  }
}
