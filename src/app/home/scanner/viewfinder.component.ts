/*
 * Plays the given camera stream in a video element and has `QrScanner` look for a code in it. The
 * scan starts after the first render and emits `scanned` at most once. Destruction aborts `#gone`,
 * whose signal the scan was given, and turns the camera off.
 */
import {
  afterNextRender,
  Component,
  DestroyRef,
  type ElementRef,
  inject,
  input,
  output,
  viewChild,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { QrScanner } from '../../platform/qr-scanner';

/** Shows the camera's picture until a code is read. Then, or when destroyed, turns the camera off. */
@Component({
  selector: 'app-viewfinder',
  imports: [TranslatePipe],
  template: `
    <video #preview autoplay playsinline aria-hidden="true" [muted]="true" [srcObject]="camera()"></video>
    <i aria-hidden="true"></i>
    <p>{{ 'scanner.advice' | translate }}</p>
  `,
  styles: `
    :host {
      position: relative;
      display: grid;
      flex: 1;
      place-content: center;
      justify-items: center;
      gap: var(--s6);
      overflow: hidden;
      padding: var(--s6);
      background: var(--ink);
      color: #fff;
      text-align: center;
    }
    video {
      position: absolute;
      inset: 0;
      width: 100%;
      height: 100%;
      object-fit: cover;
    }
    i {
      position: relative;
      width: min(68vw, 50vh, 300px);
      aspect-ratio: 1;
      border: 3px solid;
      border-radius: var(--r-sheet);
      box-shadow: 0 0 0 100vmax rgb(0 0 0 / 0.6);
    }
    p {
      position: relative;
      font-weight: 600;
    }
  `,
})
export class ViewfinderComponent {
  readonly #scanner = inject(QrScanner);
  readonly #gone = new AbortController();
  private readonly preview = viewChild.required<ElementRef<HTMLVideoElement>>('preview');

  readonly camera = input.required<MediaStream>();
  readonly scanned = output<string>();

  constructor() {
    // The scan reads from the video element, and the required `preview` query would throw before
    // the view exists.
    afterNextRender(() => void this.#scan());
    inject(DestroyRef).onDestroy(() => {
      // Aborted first, so that the scan is told to stop before its camera is turned off.
      this.#gone.abort();
      // After a successful scan this is the second call for the same stream, so `destroy` has to
      // accept one that is already off.
      this.#scanner.destroy(this.camera());
    });
  }

  async #scan(): Promise<void> {
    const text = await this.#scanner.scan(this.preview().nativeElement, this.#gone.signal);
    if (text === undefined) return;
    // Turned off before the text is passed on, as the parent may keep this component while it
    // responds.
    this.#scanner.destroy(this.camera());
    this.scanned.emit(text);
  }
}
