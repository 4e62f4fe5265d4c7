import {
  Component,
  createComponent,
  createEnvironmentInjector,
  EnvironmentInjector,
  inject,
  Injectable,
  Injector,
  type Type,
  ViewEncapsulation,
} from '@angular/core';
import type { ActionSheetOptions, AlertOptions, ToastOptions } from '@ionic/angular';
import type { ModalController } from '@ionic/angular/modal-controller';
import { TranslateService } from '@ngx-translate/core';
import { BrowserHistory } from '../../platform/browser-history';
import { PaymentAtWork } from '../payment-at-work';
import { isReplaced } from '../release';
import { notFetched } from './messages';
import { openOverlays } from './open-overlays';
import { OpenSheet, type SheetAnswer, type SheetOptions } from './open-sheet';
import { followHeading } from './sheet-heading';

/** Ionic's controllers. Each is imported with the first overlay of its kind. */
const kit = {
  actionSheet: async () => (await import('@ionic/angular/action-sheet-controller')).ActionSheetController,
  alert: async () => (await import('@ionic/angular/alert-controller')).AlertController,
  cover: async () => (await import('@ionic/angular/loading-controller')).LoadingController,
  sheet: async () => (await import('@ionic/angular/modal-controller')).ModalController,
  toast: async () => (await import('@ionic/angular/toast-controller')).ToastController,
};

export type OverlayKind = keyof typeof kit;

/** Fetches the code for one kind of overlay, or for all kinds. */
export async function fetchKit(kind?: OverlayKind): Promise<void> {
  await (kind ? kit[kind]() : Promise.all(Object.values(kit).map((fetch) => fetch())));
}

/** The footer of the visible page. A toast is placed above it, so as not to hide the main action. */
function footerInSight(): HTMLElement | undefined {
  return [...document.querySelectorAll<HTMLElement>('ion-footer')].findLast((footer) => footer.offsetParent);
}

/**
 * A press on one of these closes a toast. Covers and fields aren't among them: a tap on a cover does nothing,
 * and a traveller who corrects a field may still be reading.
 */
const controls = 'a, button, ion-button, ion-segment-button, ion-toast';
/** Milliseconds for which a toast stays at least. */
const timeToRead = 1000;
/** Milliseconds after which a tap that opens nothing is explained, also if the server doesn't say why. */
const patience = 1000;

/** The styles of all overlays. Renders nothing: only a component can add styles after the start. */
@Component({ template: '', styleUrl: './overlays.css', encapsulation: ViewEncapsulation.None })
class OverlayStyles {}

/** Does the work of `Overlays`. Loaded with the first overlay. */
@Injectable({ providedIn: 'root' })
export class OverlayPresenter {
  readonly #texts = inject(TranslateService);
  readonly #history = inject(BrowserHistory);
  readonly #payment = inject(PaymentAtWork);
  readonly #onTheirWay = new Map<unknown, Promise<unknown>>();
  #nextOffer = 0;

  constructor() {
    createComponent(OverlayStyles, { environmentInjector: inject(EnvironmentInjector) });
  }

  async toast(message: string, options: ToastOptions): Promise<void> {
    // One failure is often noticed in two places at once.
    await this.#presentOnce(`toast ${message}`, async () => {
      const toast = await new (await kit.toast())().create({
        duration: 3000,
        position: 'bottom',
        positionAnchor: options.position ? undefined : footerInSight(),
        cssClass: options.position,
        ...options,
        header: options.header && this.#textOf(options.header),
        message: this.#textOf(message),
        buttons: options.buttons && this.#buttonsInWords(options.buttons),
      });
      void this.#endWithNextStep(toast, !!options.buttons);
      return toast;
    });
  }

  /** Says why a page or a sheet can't be fetched. If a new release has taken its file away, only a reload helps. */
  async tellUnfetched(): Promise<void> {
    const answer = isReplaced();
    const isLate = new Promise((resolve) => setTimeout(resolve, patience));
    if (!(await Promise.race([answer, isLate]))) void this.toast(notFetched(), {});
    if (await answer) await this.offerNewRelease();
  }

  /** Offers a reload. Only the traveller knows when there is nothing to lose. */
  async offerNewRelease(): Promise<void> {
    // Each file that a new release has taken away is noticed, and the offers would cover each other. But the press that
    // closes this one may need another.
    if (performance.now() < this.#nextOffer) return;
    const buttons = [{ text: 'version-check.update', handler: () => void this.#reload() }];
    // At the top, where it doesn't cover the "Pay Now" of a page that is just opening.
    await this.toast('version-check.title', { duration: 10_000, position: 'top', buttons });
    this.#nextOffer = performance.now() + timeToRead;
  }

  async #reload(): Promise<void> {
    // A traveller who doesn't see the outcome of a payment may book again.
    await this.#payment.ended;
    location.reload();
  }

  /**
   * Closes a toast at the traveller's next press or step back, but not before there was time to read it. A
   * page that the app opens by itself doesn't close it, since the toast may explain why. An offer must not go
   * with the second tap of somebody impatient, who hasn't seen it yet.
   */
  async #endWithNextStep(toast: HTMLIonToastElement, isOffer: boolean): Promise<void> {
    const end = new AbortController();
    const { signal } = end;
    const close = () => void isRead.then(() => toast.dismiss());
    const isRead = new Promise((resolve) =>
      toast.addEventListener('ionToastDidPresent', () => {
        signal.addEventListener('abort', this.#closeOnOtherPage(close));
        // Counted from here, since Ionic gives screen readers the text only now.
        setTimeout(resolve, timeToRead);
      }),
    );
    const hear = ({ type, target }: Event) => {
      if (type === 'submit' || (target as Element).closest(controls)) close();
    };
    void toast.onDidDismiss().then(() => end.abort());
    if (isOffer) await isRead;
    // `ignoreDoubleTaps` stops the second tap of a double tap before it gets here.
    for (const press of ['click', 'submit'])
      document.body.addEventListener(press, hear, { capture: true, signal });
  }

  async alert(options: AlertOptions): Promise<string | undefined> {
    const alert = await this.#presentOnce(JSON.stringify([options.header, options.message]), async () => {
      const alert = await new (await kit.alert())().create({
        backdropDismiss: false,
        ...this.#inWords(options),
      });
      // Ionic removes this when it moves the focus. If the alert were there earlier, Orca would only read its button.
      alert.setAttribute('aria-hidden', 'true');
      return alert;
    });
    // Going back dismisses a question without leaving the page. A mere notice stays until the page is left.
    const asks = (options.buttons?.length ?? 0) > 1;
    return answerTo(alert, (close) => (asks ? this.#history.cover(close) : this.#closeOnOtherPage(close)));
  }

  async actionSheet({ header, subHeader, buttons, ...options }: ActionSheetOptions) {
    const sheet = await new (await kit.actionSheet())().create({
      header: header && this.#textOf(header),
      subHeader: subHeader && this.#textOf(subHeader),
      buttons: this.#buttonsInWords(buttons),
      ...options,
    });
    await sheet.present();
    return answerTo(sheet, (close) => this.#history.cover(close));
  }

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

    const leave = () => sheet.close();
    const forget = this.#history.cover(leave);
    signal?.addEventListener('abort', leave);
    try {
      const modal = await this.#presentOnce(which, async () => {
        const controller = await modalController(opener);
        const below = openOverlays().findLast((overlay) => overlay.matches('ion-modal'));
        const modal = await controller.create({ component, componentProps, injector, ...options });
        followHeading(modal);
        // Ionic hides only the page from screen readers, not the sheet below. Hidden before the focus moves: Orca would say
        // the page's name first. Shown again before the focus returns.
        modal.addEventListener('ionModalWillPresent', () => below?.setAttribute('aria-hidden', 'true'));
        modal.addEventListener('ionModalWillDismiss', () => below?.removeAttribute('aria-hidden'));
        // However the sheet is closed, its opener gets an answer; the first one counts.
        void modal.onWillDismiss().then(({ role, data }) => sheet.close(role, data));
        return modal;
      });
      // Ionic can dismiss only what it has presented, so an early answer waits until here. The sheet begins
      // to close in the frame that shows what the tap has changed: a slow phone then computes styles only
      // once.
      void answered.then(() => requestAnimationFrame(() => void modal.dismiss()));
      await dismissal(modal);
      return (await answered) as SheetAnswer<Result>;
    } finally {
      forget();
    }
  }

  /** Closes an overlay when a step back or forward leads to another page, without stopping that step. */
  #closeOnOtherPage(close: () => void): () => void {
    const { pathname } = location;
    return this.#history.closeWhen(() => location.pathname !== pathname, close);
  }

  cover(message: string, header: string): () => void {
    let ended = false;
    const cover = this.#coverOf(message, header).then(async (overlay) => {
      void dismissal(overlay);
      if (!ended) await overlay.present();
      return overlay;
    });
    return () => {
      ended = true;
      void cover.then(async (overlay) => {
        if (!(await overlay.dismiss())) overlay.remove();
      });
    };
  }

  async #coverOf(
    message: string,
    header: string,
  ): Promise<HTMLIonActionSheetElement | HTMLIonLoadingElement> {
    // Ionic's usual spinner would take most of each frame on a slow phone.
    if (!header) return new (await kit.cover())().create({ message, spinner: 'crescent' });
    return new (await kit.actionSheet())().create({
      header: this.#textOf(header),
      subHeader: this.#textOf(message),
      cssClass: 'progress',
      backdropDismiss: false,
      buttons: [],
    });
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
      // Ionic names an alert after its headers only. Without them, the message becomes the name, and is read once.
      ...(!header &&
        !subHeader && { htmlAttributes: { 'aria-label': words.message, 'aria-describedby': undefined } }),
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

  /** Translates a key. Any other text is returned unchanged. */
  #textOf(key: string): string {
    return key && (this.#texts.instant(key) as string);
  }

  /** While an overlay is opening, a second request for it, as by a double tap, gets the same one. */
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
}

/**
 * Creates Ionic's `ModalController`, which isn't provided in root like the others. A sheet gets the providers
 * of its opener's components from the opener's injector, but those of the route from the controller's. So the
 * controller is created below that route.
 */
async function modalController(opener: Injector): Promise<ModalController> {
  const ModalController = await kit.sheet();
  return createEnvironmentInjector([ModalController], opener.get(EnvironmentInjector)).get(ModalController);
}

/** Resolves to the role of the pressed button, or to undefined if the traveller went back instead. */
async function answerTo(
  overlay: HTMLIonAlertElement | HTMLIonActionSheetElement,
  closeOnBack: (close: () => void) => () => void,
): Promise<string | undefined> {
  const forget = closeOnBack(() => void overlay.dismiss());
  return (await dismissal(overlay).finally(forget)).role;
}

/**
 * Waits until an overlay has gone. Ionic hides the page from screen readers while an overlay is open, but
 * doesn't show it again if the last two close at the same time. That is done here.
 */
async function dismissal(overlay: Pick<HTMLIonModalElement, 'onDidDismiss'>): Promise<SheetAnswer<unknown>> {
  const answer = await overlay.onDidDismiss<unknown>();
  const another = openOverlays().find((overlay) => !overlay.matches('.overlay-hidden'));
  if (another) {
    // The choices of an `ion-select` may stay open longer than the sheet around it.
    void dismissal(another);
  } else {
    document.querySelector('ion-router-outlet, #ion-view-container-root')?.removeAttribute('aria-hidden');
    document.body.classList.remove('backdrop-no-scroll');
  }
  return answer;
}
