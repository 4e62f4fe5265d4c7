import { booleanAttribute, Component, computed, inject, input, signal } from '@angular/core';
import { START_CONFIG } from '../core/config/start-config';

/** A picture of the app or of the airline. Its space is reserved, so that nothing moves when it loads. */
@Component({
  selector: 'app-picture',
  // `loading` must stay before `src`: Safari starts to load a picture as soon as `src` is set.
  template: `
    <img
      [loading]="eager() ? 'eager' : 'lazy'"
      [src]="address()"
      [alt]="alt()"
      decoding="async"
      [class.lost]="isLost()"
      (error)="onError()"
    />
  `,
  styles: `
    :host {
      /* In a block, Safari would add the host's padding to the height of the picture. */
      display: grid;
      grid: 100% / 100%;
      width: var(--width);
      max-width: 100%;
    }
    img {
      width: 100%;
      height: 100%;
      object-fit: contain;
    }
    /* Hides the browser's icon for a broken picture, but keeps the text for screen readers. */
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
   * Paths under "/pictures" are the app's own drawings. A path that begins with "public" is in the airline's
   * asset store, which is case-sensitive. A whole address is used as it is.
   */
  readonly path = input.required<string>();
  /** The path of a replacement, if the picture can't be loaded. */
  readonly fallback = input<string>();
  /** Empty for a picture that only decorates. */
  readonly alt = input.required<string>();
  /** In pixels. The picture shrinks if there is less space. */
  readonly width = input.required<number>();
  readonly height = input.required<number>();
  /** For pictures that are visible at once on a first page. All others are loaded when they come near. */
  readonly eager = input(false, { transform: booleanAttribute });
  /** Fills the available width, and may be cropped. Otherwise, the whole picture is shown. */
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
