import { Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** In the middle of what is on its way. */
@Component({
  selector: 'app-cargo-waiting',
  imports: [TranslatePipe],
  template: `<span class="spinner" role="status" [attr.aria-label]="'Please wait...' | translate"></span>`,
  styles: `
    :host {
      display: grid;
      place-items: center;
      min-height: 120px;
      color: var(--green-act);
    }
    :host(.tall) {
      min-height: 60vh;
    }
  `,
})
export class CargoWaitingComponent {}
