import { DestroyRef, inject, Injectable, Injector, type Type } from '@angular/core';
import type { ActionSheetOptions, AlertOptions, ToastOptions } from '@ionic/angular';
import { BrowserHistory } from '../../platform/browser-history';
import { I18nService } from '../texts/i18n.service';
import { openOverlays } from './open-overlays';
import type { SheetAnswer, SheetOptions } from './open-sheet';
import type { OverlayKind, OverlayPresenter } from './overlay-presenter';

/** What went wrong stands where the traveller looks first. */
export const failureToast: ToastOptions = { color: 'danger', position: 'top' };

/**
 * Toasts, alerts, sheets and waiting covers. No first page needs one: what shows them is fetched with the first of a
 * kind, or by `preload`, before the device can go offline.
 */
@Injectable({ providedIn: 'root' })
export class Overlays {
  readonly #injector = inject(Injector);
  readonly #life = inject(DestroyRef);
  readonly #history = inject(BrowserHistory);
  readonly #alerts = new Set<Promise<unknown>>();

  /** Fetches what one kind of overlay needs, or all of them. Their texts may be others than the first page's. */
  async preload(kind?: OverlayKind): Promise<OverlayPresenter> {
    const texts = this.#injector.get(I18nService).complete();
    const { fetchKit, OverlayPresenter } = await import('./overlay-presenter');
    // An app that has ended says nothing more.
    if (this.#life.destroyed) return new Promise(() => {});
    const presenter = this.#injector.get(OverlayPresenter);
    await Promise.all([fetchKit(kind), texts.catch(() => undefined)]);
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
   * Shows an alert that no tap beside it closes, and answers with the role of its button: with none when the traveller
   * goes back instead, or presses the escape key. Each of its texts may be a key.
   */
  async alert(options: AlertOptions): Promise<string | undefined> {
    const answer = this.preload('alert').then((presenter) => presenter.alert(options));
    this.#alerts.add(answer);
    return answer.finally(() => this.#alerts.delete(answer));
  }

  /** For a sheet that nobody has asked for: it would cover an alert of the page before. */
  async alertsAnswered(): Promise<void> {
    await Promise.allSettled(this.#alerts);
  }

  /** What lies over the page at this moment. A spinner isn't among it: it ends with its call. */
  get open() {
    return openOverlays().filter((overlay) => overlay.localName !== 'ion-loading');
  }

  /** When a link, or the end of a session, leads to another page: what lies open belongs to the one before. */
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

  /** Like a sheet it closes when the traveller goes back in the browser. Each of its texts may be a key. */
  async actionSheet(options: ActionSheetOptions): Promise<string | undefined> {
    return (await this.preload('actionSheet')).actionSheet(options);
  }

  /**
   * The work behind `injectSheets`. The second tap of a double tap opens nothing and gets no answer. Two sheets
   * of one screen that are meant to open together each have an `id`.
   */
  async sheet<Result>(
    opener: Injector,
    component: Type<unknown>,
    componentProps: Record<string, unknown>,
    options: SheetOptions,
  ): Promise<SheetAnswer<Result>> {
    // Whoever goes back before there is a sheet leaves the page, and the sheet belongs to it.
    const { place } = this.#history.entry;
    const presenter = await this.preload('sheet');
    const hasLeft = this.#history.entry.place < place;
    return hasLeft ? {} : presenter.sheet(opener, component, componentProps, options);
  }

  /**
   * Covers the screen while something runs, after `delay` milliseconds. With a `header` the cover is a sheet with
   * a running bar. Returns what takes the cover away: called before the cover is there, it keeps it from showing.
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
