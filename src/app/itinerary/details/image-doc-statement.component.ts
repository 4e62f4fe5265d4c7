import { Component, computed, inject, input, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { OpenSheet } from '../../core/overlays/open-sheet';
import { EmptyStateComponent } from '../../shared/empty/empty-state.component';
import { LoadFailedComponent } from '../../shared/empty/load-failed.component';
import { PageHeaderComponent } from '../../shared/header/page-header.component';

/**
 * Shows an uploaded document. Its address comes from a comment on the booking, which others can write. So it
 * is used only for a picture, never for a link or a frame, and its host isn't sent a referrer.
 */
@Component({
  selector: 'app-image-doc-statement',
  imports: [EmptyStateComponent, LoadFailedComponent, PageHeaderComponent, TranslatePipe],
  template: `
    <app-page-header leave="close" pageTitle="e-Statement Detail" (back)="closeModal()" />
    <div class="frame">
      @if (!address()) {
        <app-empty-state [heading]="'details.statement.no_picture' | translate" />
      } @else if (state() === 'failed') {
        <app-load-failed (retry)="state.set('loading')" />
      } @else {
        @if (state() === 'loading') {
          <span class="spinner muted"></span>
        }
        <img
          referrerpolicy="no-referrer"
          [src]="address()"
          alt="e-Statement Detail"
          (load)="state.set('shown')"
          (error)="state.set('failed')"
        />
      }
    </div>
  `,
  styles: `
    .frame {
      display: grid;
      flex: 1;
      grid-template: minmax(0, 1fr) / minmax(0, 1fr);
      place-items: center;
      min-height: 0;
      padding: var(--s4);
    }
    .frame > * {
      grid-area: 1 / 1;
    }
    img {
      max-height: 100%;
      box-shadow: var(--lift);
    }
  `,
})
export class ImageDocStatementComponent {
  readonly #sheet = inject(OpenSheet);

  readonly imageUrl = input<string>();

  /** Accepts only web addresses and absolute paths, not for instance `file:` or `javascript:`. */
  protected readonly address = computed(() => {
    const address = this.imageUrl()?.trim() ?? '';
    return /^(https?:\/\/|\/)/i.test(address) ? address : '';
  });
  protected readonly state = signal<'loading' | 'shown' | 'failed'>('loading');

  protected closeModal(): void {
    this.#sheet.close();
  }
}
