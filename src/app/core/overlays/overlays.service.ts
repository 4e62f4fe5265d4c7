import { DestroyRef, inject, Injectable, Injector, type Type } from '@angular/core';
import type { ActionSheetOptions, AlertOptions, ToastOptions } from '@ionic/angular';
import { BrowserHistory } from '../../platform/browser-history';
import { isReplaced } from '../release';
import { I18nService } from '../texts/i18n.service';
import { openOverlays } from './open-overlays';
import type { SheetAnswer, SheetOptions } from './open-sheet';
import type { OverlayKind, OverlayPresenter } from './overlay-presenter';

/** Failures are shown at the top, where the traveller looks first. */
export const failureToast: ToastOptions = { color: 'danger', position: 'top' };

/**
 * Toasts, alerts, sheets and waiting covers. Their code isn't part of the first load. It is fetched with the
 * first overlay of a kind, or earlier by `preload`, before the device can go offline.
 */
@Injectable({ providedIn: 'root' })
export class Overlays {
  readonly #injector = inject(Injector);
  readonly #life = inject(DestroyRef);
  readonly #history = inject(BrowserHistory);
  readonly #alerts = new Set<Promise<unknown>>();

  /** Fetches the code for one kind of overlay, or for all, and the texts that the first load lacks. */
  async preload(kind?: OverlayKind): Promise<OverlayPresenter> {
    // Caught at once: if the presenter is missing, too, an uncaught failure would ask for a toast, and so on.
    const texts = this.#injector
      .get(I18nService)
      .complete()
      .catch(() => undefined);
    const { fetchKit, OverlayPresenter } = await import('./overlay-presenter');
    // The app was destroyed in the meantime: show nothing.
    if (this.#life.destroyed) return new Promise(() => {});
    const presenter = this.#injector.get(OverlayPresenter);
    await Promise.all([fetchKit(kind), texts]);
    return presenter;
  }

  /** Each of its texts may be a key. */
  async toast(message: string, options: ToastOptions = {}): Promise<void> {
    await (await this.preload('toast')).toast(message, options);
  }

  failure(message: string): Promise<void> {
    return this.toast(message, failureToast);
  }

  /**
   * Says why a page or a sheet can't be fetched. Loads the app again if there is no page yet, or if a new release has
   * taken away even the message. Only once, since half a release would do it for ever. So never in a browser that hides
   * how the visit began.
   */
  async unfetched(hasPage = true): Promise<void> {
    const presenter = await this.preload('toast').catch(() => undefined);
    const [visit] = performance.getEntriesByType('navigation') as PerformanceNavigationTiming[];
    const isLost = !hasPage || (!presenter && (await isReplaced()));
    if (isLost && visit && visit.type !== 'reload') location.reload();
    else await presenter?.tellUnfetched();
  }

  /**
   * Shows an alert that a tap outside doesn't close. Resolves to the role of the button that was pressed, or
   * to undefined if the traveller goes back or presses the escape key. Each text may be a key.
   */
  async alert(options: AlertOptions): Promise<string | undefined> {
    const answer = this.preload('alert').then((presenter) => presenter.alert(options));
    this.#alerts.add(answer);
    return answer.finally(() => this.#alerts.delete(answer));
  }

  /** Resolves once no alert is open. For sheets that the app opens by itself: they would cover it. */
  async alertsAnswered(): Promise<void> {
    await Promise.allSettled(this.#alerts);
  }

  /** The overlays that are open now. Without spinners, which disappear when their call ends. */
  get open() {
    return openOverlays().filter((overlay) => overlay.localName !== 'ion-loading');
  }

  /** For a navigation by a link or a sign-out: the open overlays belong to the page before. */
  closeAll(open = this.open): Promise<unknown> {
    return Promise.all(open.map((overlay) => overlay.dismiss()));
  }

  /** Asks a question whose answers are "Cancel" and "Yes". */
  async confirm(header: string, message: string): Promise<boolean> {
    const buttons = [
      { text: 'dialog.logout.button.cancel', role: 'cancel' },
      { text: 'dialog.logout.button.yes', role: 'confirm' },
    ];
    return (await this.alert({ header, message, buttons })) === 'confirm';
  }

  /** An alert with nothing to decide. */
  async inform(message: string, options: AlertOptions = {}): Promise<void> {
    await this.alert({ message, buttons: ['button.ok'], ...options });
  }

  /** Resolves to the role of the pressed button, or to undefined after "back". Each text may be a key. */
  async actionSheet(options: ActionSheetOptions): Promise<string | undefined> {
    return (await this.preload('actionSheet')).actionSheet(options);
  }

  /**
   * Opens a sheet for `injectSheets` or an extra. While it is opening, a second call for the same component does nothing
   * and resolves to `{}`. To open two sheets of one component together, give each an `id`.
   */
  async sheet<Result>(
    opener: Injector,
    component: Type<unknown>,
    componentProps: Record<string, unknown>,
    options: SheetOptions,
  ): Promise<SheetAnswer<Result>> {
    // If the traveller goes back while the code is being fetched, they have left the sheet's page.
    const { place } = this.#history.entry;
    const presenter = await this.preload('sheet');
    const hasLeft = this.#history.entry.place < place;
    return hasLeft ? {} : presenter.sheet(opener, component, componentProps, options);
  }

  /**
   * Covers the screen while something runs, after `delay` milliseconds. With a `header` the cover is a sheet
   * with a running bar. Returns a function that removes the cover, or keeps it from appearing.
   */
  cover(message = 'Please wait...', delay = 0, header = ''): () => void {
    let ended = false;
    let uncover: (() => void) | undefined;
    const timer = setTimeout(async () => {
      const { OverlayPresenter } = await import('./overlay-presenter');
      if (!ended) uncover = this.#injector.get(OverlayPresenter).cover(message, header);
    }, delay);
    return () => {
      ended = true;
      clearTimeout(timer);
      uncover?.();
    };
  }
}
