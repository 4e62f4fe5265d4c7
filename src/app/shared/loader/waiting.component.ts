import { Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** A spinner in the place of controls, about as high as they are. */
@Component({
  selector: 'app-waiting',
  imports: [TranslatePipe],
  template: `<i class="spinner"></i><span class="s muted">{{ 'search.running' | translate }}</span>`,
  styles: `
    :host {
      display: grid;
      place-content: center;
      justify-items: center;
      gap: var(--s3);
      min-height: 192px;
    }
    .spinner {
      width: var(--s8);
      height: var(--s8);
      border-width: 3px;
      color: var(--green);
    }
  `,
  host: { role: 'status' },
})
export class WaitingComponent {}
