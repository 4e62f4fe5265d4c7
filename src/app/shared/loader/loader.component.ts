/*
 * Reports loading through a host with the role "status", whose content comes and goes. The
 * spinner's row follows `isLoading` and the placeholder follows `page`, so both can show at once.
 * "ONE_LIST" is the exception: its placeholder is left out while `isLoading` is set.
 */
import { booleanAttribute, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { SkeletonComponent, type SkeletonKind } from './skeleton.component';

/** Shown while a screen is loading: a small spinner with a text, or a placeholder for the page. */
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
    /* Above a page's placeholder, the text looks like the first card. */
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
  /**
   * The transform lets a bare `isLoading` attribute count as true.
   */
  readonly isLoading = input(false, { transform: booleanAttribute });
  /**
   * If missing or empty, the translated 'search.running' takes its place, in the class
   * "for-readers".
   */
  readonly message = input<string>();
  /** "grey3" for an inconspicuous spinner beside other content. */
  readonly color = input<'primary' | 'grey3'>('primary');
  /**
   * Apart from "ONE_LIST", it doesn't depend on `isLoading`: the placeholder stays until the
   * caller unsets this.
   */
  readonly page = input<SkeletonKind>();
}
