import {
  createEnvironmentInjector,
  EnvironmentInjector,
  inject,
  Injectable,
  Injector,
  type Type,
} from '@angular/core';
import type { ActionSheetOptions, AlertOptions, ModalOptions, ToastOptions } from '@ionic/angular';
import { TranslateService } from '@ngx-translate/core';

/**
 * Toasts, alerts, sheets and waiting covers. The kit's part for them is fetched with the first one (or by
 * `preload`, before the device can go offline), since no first page needs it.
 */
@Injectable({ providedIn: 'root' })
export class Overlays {
  readonly #injector = inject(Injector);
  readonly #environment = inject(EnvironmentInjector);
  readonly #onTheirWay = new Map<unknown, Promise<unknown>>();
  #modals?: Injector;

  /** Fetches what every overlay needs. */
  preload(): Promise<unknown> {
    return this.#controllers();
  }

  /** Says a text, or the one that belongs to a key. */
  async toast(message: string, options: ToastOptions = {}): Promise<void> {
    // One failure is often noticed in two places at once.
    await this.#presentOnce(`toast ${message}`, async () => {
      const { ToastController } = await this.#controllers();
      return this.#injector.get(ToastController).create({
        duration: 3000,
        position: 'bottom',
        ...options,
        message: this.#textOf(message),
      });
    });
  }

  /** A toast that says what went wrong, where the traveller looks first. */
  failure(message: string): Promise<void> {
    return this.toast(message, { color: 'danger', position: 'top' });
  }

  /** Shows an alert that only its buttons close, and answers with the role of the one that did. */
  async alert(options: AlertOptions): Promise<string | undefined> {
    const alert = await this.#presentOnce(JSON.stringify([options.header, options.message]), async () => {
      const { AlertController } = await this.#controllers();
      const controller = this.#injector.get(AlertController);
      return controller.create({ backdropDismiss: false, keyboardClose: true, ...options });
    });
    return (await alert.onDidDismiss()).role;
  }

  /** An alert with nothing to decide. */
  async inform(message: string, options: AlertOptions = {}): Promise<void> {
    await this.alert({ message, buttons: [this.#textOf('button.ok')], ...options });
  }

  async actionSheet(options: ActionSheetOptions): Promise<string | undefined> {
    const { ActionSheetController } = await this.#controllers();
    const sheet = await this.#injector.get(ActionSheetController).create(options);
    await sheet.present();
    return (await sheet.onDidDismiss()).role;
  }

  /** Opens a screen as a sheet and answers with how it was closed. */
  async sheet<Result>(
    component: Type<unknown>,
    inputs: Record<string, unknown> = {},
    options: Partial<ModalOptions> = {},
  ): Promise<{ role?: string; data?: Result }> {
    const modal = await this.#presentOnce(component, async () => {
      const modals = await this.#modalController();
      return modals.create({ component, componentProps: inputs, ...options });
    });
    nameAfterHeading(modal);
    // Whoever goes back in the browser leaves the page, and the sheet belongs to it.
    const close = () => void modal.dismiss();
    addEventListener('popstate', close);
    const result = await modal.onDidDismiss<Result>();
    removeEventListener('popstate', close);
    return result;
  }

  /** Closes the topmost sheet with a role and a result for the one that opened it. */
  async closeSheet(role?: string, data?: unknown): Promise<void> {
    await (await this.#modalController()).dismiss(data, role);
  }

  /**
   * Covers the screen while something runs, after `delay` milliseconds. Returns what takes the cover away:
   * called before the cover is there, it keeps it from showing.
   */
  cover(message = 'Please wait...', delay = 0): () => void {
    let ended = false;
    let overlay: HTMLIonLoadingElement | undefined;
    const timer = setTimeout(async () => {
      const { LoadingController } = await this.#controllers();
      if (ended) return;
      overlay = await this.#injector.get(LoadingController).create({ message });
      if (!ended) await overlay.present();
      if (ended) await overlay.dismiss();
    }, delay);
    return () => {
      ended = true;
      clearTimeout(timer);
      void overlay?.dismiss();
    };
  }

  /** What is no key is the text itself. */
  #textOf(key: string): string {
    return key && (this.#injector.get(TranslateService).instant(key) as string);
  }

  /** A double tap opens one overlay: the second tap gets the one that is still on its way. */
  async #presentOnce<Overlay extends { present(): Promise<void> }>(
    what: unknown,
    create: () => Promise<Overlay>,
  ): Promise<Overlay> {
    const onItsWay = this.#onTheirWay.get(what) as Promise<Overlay> | undefined;
    if (onItsWay) return onItsWay;
    const opening = create().then(async (overlay) => {
      await overlay.present();
      return overlay;
    });
    this.#onTheirWay.set(what, opening);
    return opening.finally(() => this.#onTheirWay.delete(what));
  }

  /** The only controller that the kit provides nowhere by itself. */
  async #modalController() {
    const { ModalController } = await this.#controllers();
    this.#modals ??= createEnvironmentInjector([ModalController], this.#environment);
    return this.#modals.get(ModalController);
  }

  #controllers() {
    return import('./controllers');
  }
}

/** Screen readers announce a sheet by its heading, which they can't find from inside the kit's dialog. */
function nameAfterHeading(modal: HTMLIonModalElement): void {
  const headings = [...modal.querySelectorAll('h1, h2')].map(({ textContent }) => textContent.trim());
  const name = headings.find(Boolean);
  if (name) modal.shadowRoot?.querySelector('[role=dialog]')?.setAttribute('aria-label', name);
}
