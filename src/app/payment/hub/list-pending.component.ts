import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** Replaces banks or stores that are loading, or failed to. One line only: the other ways to pay work. */
@Component({
  selector: 'app-list-pending',
  imports: [TranslatePipe],
  template: `
    @if (hasFailed()) {
      <div class="row" role="alert">
        <p class="grow">
          <b>{{ 'load.failed' | translate }}</b>
          <small class="muted">{{ 'load.failed.advice' | translate }}</small>
        </p>
        <button type="button" class="link" (click)="retry.emit()">
          {{ 'button.retry' | translate }}
        </button>
      </div>
    } @else {
      <span class="bone"></span>
    }
  `,
  styles: `
    :host,
    small {
      display: block;
    }
    .bone {
      height: 44px;
    }
  `,
})
export class ListPendingComponent {
  readonly hasFailed = input.required<boolean>();
  readonly retry = output();
}
