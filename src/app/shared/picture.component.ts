import { booleanAttribute, Component, computed, inject, input, signal } from '@angular/core';
import { START_CONFIG } from '../core/config/start-config';

/** A picture of the app or of the airline. Its frame stands before it arrives, so nothing moves when it does. */
@Component({
  selector: 'app-picture',
  template: `
    <img
      [src]="address()"
      [alt]="alt()"
      [loading]="eager() ? 'eager' : 'lazy'"
      decoding="async"
      [class.lost]="isLost()"
      (error)="onError()"
    />
  `,
  styles: `
    :host {
      display: block;
      width: var(--width);
      max-width: 100%;
    }
    img {
      width: 100%;
      height: 100%;
      object-fit: contain;
    }
    /* Readers still hear what it showed. The browser's sign for it would look like a broken page. */
    .lost {
      opacity: 0;
    }
    :host(.cover) {
      width: 100%;
    }
    :host(.cover) img {
      object-fit: cover;
    }
  `,
  host: {
    '[class.cover]': 'cover()',
    '[style.--width.px]': 'width()',
    '[style.aspect-ratio]': "width() + ' / ' + height()",
  },
})
export class PictureComponent {
  readonly #config = inject(START_CONFIG);

  /**
   * The app's own drawings lie under "/pictures" and come with it. A path that begins with "public" is one in
   * the airline's asset store, which knows it by the letter. A whole address is taken as it is.
   */
  readonly path = input.required<string>();
  /** The path of what stands in when the picture doesn't load. */
  readonly fallback = input<string>();
  /** Empty for a picture that only decorates. */
  readonly alt = input.required<string>();
  /** In pixels. A narrower place shrinks it. */
  readonly width = input.required<number>();
  readonly height = input.required<number>();
  /** For what is seen at once on a first page; all others load when they come near. */
  readonly eager = input(false, { transform: booleanAttribute });
  /** As wide as its place, filled to the edges; otherwise the whole picture shows. */
  readonly cover = input(false, { transform: booleanAttribute });

  readonly #failed = signal<readonly string[]>([]);
  readonly #shown = computed(() =>
    [this.path(), this.fallback()].find((path) => path && !this.#failed().includes(path)),
  );

  protected readonly isLost = computed(() => !this.#shown());
  protected readonly address = computed(() => {
    const path = this.#shown() ?? (this.fallback() || this.path());
    return /^(\/|https?:|data:|blob:)/.test(path) ? path : encodeURI(`${this.#config.assetUrl}/${path}`);
  });

  protected onError(): void {
    const shown = this.#shown();
    if (shown) this.#failed.update((failed) => [...failed, shown]);
  }
}
