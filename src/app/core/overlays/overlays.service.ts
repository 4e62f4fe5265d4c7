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
import { OpenSheet, type SheetAnswer } from './open-sheet';

export interface SheetOptions extends Omit<ModalOptions, 'component' | 'componentProps'> {
  /** Calls the sheet off, or closes it. For one that nobody has asked for, and that the traveller may outrun. */
  signal?: AbortSignal;
}

/** What went wrong stands where the traveller looks first. */
export const failureToast: ToastOptions = { color: 'danger', position: 'top' };

/**
 * Toasts, alerts, sheets and waiting covers. The kit's part for them is fetched with the first one (or by
 * `preload`, before the device can go offline), since no first page needs it.
 */
@Injectable({ providedIn: 'root' })
export class Overlays {
  readonly #injector = inject(Injector);
  readonly #onTheirWay = new Map<unknown, Promise<unknown>>();
  readonly #alerts = new Set<Promise<unknown>>();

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
        header: options.header && this.#textOf(options.header),
        message: this.#textOf(message),
      });
    });
  }

  failure(message: string): Promise<void> {
    return this.toast(message, failureToast);
  }

  /**
   * Shows an alert that only its buttons close, and answers with the role of the one that did. Each of its
   * texts may be a key.
   */
  async alert(options: AlertOptions): Promise<string | undefined> {
    const answer = this.#presentOnce(JSON.stringify([options.header, options.message]), async () => {
      const { AlertController } = await this.#controllers();
      const controller = this.#injector.get(AlertController);
      return controller.create({ backdropDismiss: false, keyboardClose: true, ...this.#inWords(options) });
    }).then(dismissal);
    this.#alerts.add(answer);
    return (await answer.finally(() => this.#alerts.delete(answer))).role;
  }

  /** For a sheet that nobody has asked for: it would cover an alert of the page before. */
  async alertsAnswered(): Promise<void> {
    await Promise.allSettled(this.#alerts);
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

  /**
   * Like a sheet it belongs to its page, and closes when the traveller goes back in the browser. Each of its texts
   * may be a key.
   */
  async actionSheet({ header, subHeader, buttons, ...options }: ActionSheetOptions) {
    const { ActionSheetController } = await this.#controllers();
    const sheet = await this.#injector.get(ActionSheetController).create({
      header: header && this.#textOf(header),
      subHeader: subHeader && this.#textOf(subHeader),
      buttons: this.#buttonsInWords(buttons),
      ...options,
    });
    await sheet.present();
    const leave = () => void sheet.dismiss();
    addEventListener('popstate', leave);
    return (await dismissal(sheet).finally(() => removeEventListener('popstate', leave))).role;
  }

  /**
   * The work behind `injectSheets`. The second tap of a double tap opens nothing and gets no answer. Two sheets
   * of one screen that are meant to open together each have an `id`.
   */
  async sheet<Result>(
    opener: Injector,
    component: Type<unknown>,
    componentProps: Record<string, unknown>,
    { signal, ...options }: SheetOptions,
  ): Promise<SheetAnswer<Result>> {
    const which = options.id ?? component;
    if (this.#onTheirWay.has(which) || signal?.aborted) return {};
    let answer: (answer: SheetAnswer<unknown>) => void;
    const answered = new Promise<SheetAnswer<unknown>>((resolve) => (answer = resolve));
    const sheet: OpenSheet = { close: (role, data) => answer({ role, data }) };
    const injector = Injector.create({
      parent: opener,
      providers: [{ provide: OpenSheet, useValue: sheet }],
    });

    // Whoever goes back in the browser leaves the page, and the sheet belongs to it.
    const leave = () => sheet.close();
    addEventListener('popstate', leave);
    signal?.addEventListener('abort', leave);
    try {
      const modal = await this.#presentOnce(which, async () => {
        const modals = await this.#modalController(opener);
        return modals.create({ component, componentProps, injector, ...options });
      });
      nameAfterHeading(modal);
      // The kit can dismiss only what it has presented, so an early answer waits until here.
      void answered.then(({ role, data }) => modal.dismiss(data, role));
      return await dismissal<Result>(modal);
    } finally {
      removeEventListener('popstate', leave);
    }
  }

  /**
   * Covers the screen while something runs, after `delay` milliseconds. With a `header` the cover is a sheet with
   * a running bar. Returns what takes the cover away: called before the cover is there, it keeps it from showing.
   */
  cover(message = 'Please wait...', delay = 0, header = ''): () => void {
    let ended = false;
    let overlay: HTMLIonLoadingElement | HTMLIonActionSheetElement | undefined;
    const timer = setTimeout(async () => {
      const { ActionSheetController, LoadingController } = await this.#controllers();
      if (ended) return;
      overlay = header
        ? await this.#injector.get(ActionSheetController).create({
            header: this.#textOf(header),
            subHeader: this.#textOf(message),
            cssClass: 'progress',
            backdropDismiss: false,
            buttons: [],
          })
        : await this.#injector.get(LoadingController).create({ message });
      void dismissal(overlay);
      if (!ended) await overlay.present();
      if (ended && !(await overlay.dismiss())) overlay.remove();
    }, delay);
    return () => {
      ended = true;
      clearTimeout(timer);
      void overlay?.dismiss();
    };
  }

  #inWords({ header, subHeader, message, buttons, ...options }: AlertOptions): AlertOptions {
    const words = {
      header: header && this.#textOf(header),
      subHeader: subHeader && this.#textOf(subHeader),
      message: typeof message === 'string' ? this.#textOf(message) : undefined,
    };
    return {
      ...words,
      buttons: buttons && this.#buttonsInWords(buttons),
      // The kit names an alert after its headers only.
      ...(!header && !subHeader && { htmlAttributes: { 'aria-label': words.message } }),
      ...options,
    };
  }

  #buttonsInWords<Button extends { text?: string }>(buttons: (Button | string)[]) {
    return buttons.map((button) =>
      typeof button === 'string'
        ? this.#textOf(button)
        : { ...button, text: button.text && this.#textOf(button.text) },
    );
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

  /**
   * The only controller that the kit provides nowhere by itself. A sheet asks its opener only for what components
   * provide; what a route provides it finds through the controller, which therefore stands under that route.
   */
  async #modalController(opener: Injector) {
    const { ModalController } = await this.#controllers();
    return createEnvironmentInjector([ModalController], opener.get(EnvironmentInjector)).get(ModalController);
  }

  #controllers() {
    return import('./controllers');
  }
}

/**
 * Waits until an overlay has gone. The kit hides the page from screen readers while one shows, and gives it back
 * only when the last leaves alone: of two that leave together, each counts on the other.
 */
async function dismissal<Result>(
  overlay: Pick<HTMLIonModalElement, 'onDidDismiss'>,
): Promise<SheetAnswer<Result>> {
  const answer = await overlay.onDidDismiss<Result>();
  if (
    !document.querySelector(
      ':is(ion-action-sheet, ion-alert, ion-loading, ion-modal, ion-popover):not(.overlay-hidden)',
    )
  ) {
    document.querySelector('ion-router-outlet, #ion-view-container-root')?.removeAttribute('aria-hidden');
    document.body.classList.remove('backdrop-no-scroll');
  }
  return answer;
}

/** Screen readers announce a sheet by its heading, which they can't find from inside the kit's dialog. */
function nameAfterHeading(modal: HTMLIonModalElement): void {
  const headings = [...modal.querySelectorAll('h1, h2')].map(({ textContent }) => textContent.trim());
  const name = headings.find(Boolean);
  if (name) modal.shadowRoot?.querySelector('[role=dialog]')?.setAttribute('aria-label', name);
}
