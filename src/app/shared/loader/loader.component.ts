import { booleanAttribute, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { SkeletonComponent, type SkeletonKind } from './skeleton.component';

/** What a screen shows while it waits: a small spinner with a word, or the shape of the page that is coming. */
@Component({
  selector: 'app-comps-loader',
  imports: [SkeletonComponent, TranslatePipe],
  template: `
    @if (isLoading()) {
      <span class="row">
        <i class="spinner" [class.quiet]="color() === 'grey3'"></i>
        @if (message()) {
          {{ message() }}
        } @else {
          <span class="for-readers">{{ 'search.running' | translate }}</span>
        }
      </span>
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
    .spinner {
      color: var(--green-act);
    }
    .quiet {
      color: var(--ink-3);
    }
  `,
  host: { role: 'status' },
})
export class LoaderComponent {
  readonly isLoading = input(false, { transform: booleanAttribute });
  readonly message = input<string>();
  /** "grey3" for a spinner that stands quietly among other things. */
  readonly color = input<'primary' | 'grey3'>('primary');
  readonly page = input<SkeletonKind>();
}
