import { Component, inject, output, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonInput } from '@ionic/angular/ion-input';
import { meant } from '../../core/meant';
import { Overlays } from '../../core/overlays/overlays.service';

/** Asks for the number of a shipment. The airline finds it however its groups are separated. */
@Component({
  selector: 'app-check-insurance',
  imports: [IonButton, IonInput],
  template: `
    <form class="card stack" lang="en" novalidate (submit)="check($event)">
      <ion-input
        fill="outline"
        label="SMU Number / Air Way Bill Number"
        labelPlacement="stacked"
        autocomplete="off"
        enterkeyhint="search"
        [value]="awbno()"
        (ionInput)="awbno.set($event.detail.value ?? '')"
      />
      <ion-button expand="block" type="submit">Check My Cargo</ion-button>
    </form>
  `,
})
export class CheckInsuranceComponent {
  readonly #overlays = inject(Overlays);

  readonly checkButton = output<{ awbno: string }>();

  protected readonly awbno = signal('');

  protected check(submission: Event): void {
    submission.preventDefault();
    const awbno = meant.text(this.awbno());
    if (!awbno) return void this.#overlays.toast('AWB No must fill', { duration: 5000 });
    // Cleared here, since a quick answer may arrive before the loader has replaced this form.
    this.awbno.set('');
    this.checkButton.emit({ awbno });
  }
}
