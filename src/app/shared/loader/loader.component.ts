import { booleanAttribute, Component, input } from '@angular/core';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { SkeletonComponent, type SkeletonKind } from './skeleton.component';

/** What a screen shows while it waits: a small spinner with a word, or the shape of the page that is coming. */
@Component({
  selector: 'app-comps-loader',
  imports: [IonSpinner, SkeletonComponent],
  template: `
    @if (isLoading()) {
      <span class="row"><ion-spinner [color]="color()" aria-hidden="true" /> {{ message() }}</span>
    }
    @if (page(); as page) {
      @if (page !== 'ONE_LIST' || !isLoading()) {
        <app-skeleton [kind]="page" />
      }
    }
  `,
  styles: `
    /* Above the shape of a page, the word is its first card. */
    .row:not(:last-child) {
      margin-bottom: var(--s4);
      padding: var(--s4);
      border-radius: var(--r-card);
      background: var(--surface);
      box-shadow: var(--lift);
    }
    ion-spinner {
      width: 20px;
      height: 20px;
    }
    .ion-color-grey3 {
      --ion-color-base: var(--ink-3);
    }
  `,
  host: { role: 'status' },
})
export class LoaderComponent {
  readonly isLoading = input(false, { transform: booleanAttribute });
  readonly message = input<string>();
  /** A colour of the control kit, or "grey3" for a spinner that stands quietly among other things. */
  readonly color = input<string>();
  readonly page = input<SkeletonKind>();
}
