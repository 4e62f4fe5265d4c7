/*
 * Lets the traveller tick special requests on a sheet, which closes on Done. The ticks live in
 * `chosen`, which starts from the requests passed in, so a tick doesn't alter those. `tick`
 * rebuilds the list each time, and `done` passes on its latest state.
 */
import { Component, inject, input, linkedSignal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { OpenSheet } from '../../core/overlays/open-sheet';
import { PageHeaderComponent } from '../../shared/header/page-header.component';
import { HotelSpecialRequest } from '../booking-state';

@Component({
  selector: 'app-special-requests',
  imports: [IonButton, IonCheckbox, IonContent, IonFooter, PageHeaderComponent],
  template: `
    <app-page-header pageTitle="Special Request" leave="none" />
    <ion-content>
      <div class="page">
        <div class="card list">
          @for (request of all; track request) {
            <div>
              <ion-checkbox
                justify="space-between"
                [checked]="chosen().includes(request)"
                (ionChange)="tick(request, $event.detail.checked)"
                >{{ request }}</ion-checkbox
              >
            </div>
          }
        </div>
      </div>
    </ion-content>
    <ion-footer>
      <div class="foot"><ion-button expand="block" (click)="done()">Done</ion-button></div>
    </ion-footer>
  `,
  host: { class: 'screen' },
})
export class SpecialRequestsComponent {
  readonly #sheet = inject(OpenSheet);
  readonly SelectedSpecialRequest = input<readonly HotelSpecialRequest[]>([]);

  protected readonly all = Object.values(HotelSpecialRequest);
  /**
   * Follows the input until a tick, and starts over if the input changes.
   */
  protected readonly chosen = linkedSignal(() => this.SelectedSpecialRequest());

  protected tick(request: HotelSpecialRequest, isTicked: boolean): void {
    // Filtering `all` keeps the order of the enum and rules out duplicates: with Early Checkin
    // chosen, ticking Smoking Room gives Smoking Room, Early Checkin. Unticking a request drops it
    // and keeps the others.
    this.chosen.update((chosen) =>
      this.all.filter((one) => (one === request ? isTicked : chosen.includes(one))),
    );
  }

  protected done(): void {
    this.#sheet.close('confirm', this.chosen());
  }
}
