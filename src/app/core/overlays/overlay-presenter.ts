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
import { openOverlays } from './open-overlays';
import { OpenSheet, type SheetAnswer, type SheetOptions } from './open-sheet';

/** Each kind of overlay brings its own part of the kit, and no other. */
const kit = {
  actionSheet: async () => (await import('@ionic/angular/action-sheet-controller')).ActionSheetController,
  alert: async () => (await import('@ionic/angular/alert-controller')).AlertController,
  cover: async () => (await import('@ionic/angular/loading-controller')).LoadingController,
  sheet: async () => (await import('@ionic/angular/modal-controller')).ModalController,
  toast: async () => (await import('@ionic/angular/toast-controller')).ToastController,
};

export type OverlayKind = keyof typeof kit;

/** Fetches what one kind of overlay needs, or all of them. */
export async function fetchKit(kind?: OverlayKind): Promise<void> {
  await (kind ? kit[kind]() : Promise.all(Object.values(kit).map((fetch) => fetch())));
}

/** A word at the bottom stands above the page's main action, not on it. */
function footerInSight(): HTMLElement | undefined {
  return [...document.querySelectorAll<HTMLElement>('ion-footer')].findLast((footer) => footer.offsetParent);
}

/**
 * What ends a message when it is pressed, such as the message itself. A tap on a waiting cover presses nothing, and who
 * corrects a field may still be reading.
 */
const controls = 'a, button, ion-button, ion-segment-button, ion-toast';
/** Milliseconds that a message stands at least, once it is there. */
const timeToRead = 1000;

/** How all overlays look. Never seen itself: a component is what can bring styles along later. */
@Component({ template: '', styleUrl: './overlays.css', encapsulation: ViewEncapsulation.None })
class Look {}

/** Shows what `Overlays` is asked for, and isn't loaded before. */
@Injectable({ providedIn: 'root' })
export class OverlayPresenter {
  readonly #texts = inject(TranslateService);
  readonly #history = inject(BrowserHistory);
  readonly #onTheirWay = new Map<unknown, Promise<unknown>>();

  constructor() {
    createComponent(Look, { environmentInjector: inject(EnvironmentInjector) });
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
      // A message with buttons waits for one of them to be pressed.
      if (!options.buttons) this.#endWithNextStep(toast);
      return toast;
    });
  }

  /**
   * A message answers what the traveller did last, so their next press or step back takes it away, once there was time
   * to read it. A page that the app opens by itself doesn't: the message may say why.
   */
  #endWithNextStep(toast: HTMLIonToastElement): void {
    const end = new AbortController();
    const { signal } = end;
    const close = () => void isRead.then(() => toast.dismiss());
    const isRead = new Promise((resolve) =>
      toast.addEventListener('ionToastDidPresent', () => {
        signal.addEventListener('abort', this.#closeOnOtherPage(close));
        // Screen readers are given the words only now.
        setTimeout(resolve, timeToRead);
      }),
    );
    const hear = ({ type, target }: Event) => {
      if (type === 'submit' || (target as Element).closest(controls)) close();
    };
    // The second tap of a double tap is stopped above the body, so it isn't heard here.
    for (const press of ['click', 'submit'])
      document.body.addEventListener(press, hear, { capture: true, signal });
    void toast.onDidDismiss().then(() => end.abort());
  }

  async alert(options: AlertOptions): Promise<string | undefined> {
    const alert = await this.#presentOnce(JSON.stringify([options.header, options.message]), async () =>
      new (await kit.alert())().create({
        backdropDismiss: false,
        ...this.#inWords(options),
      }),
    );
    // A question can be left unanswered, and news stay until the page is another one.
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
        const modal = await controller.create({ component, componentProps, injector, ...options });
        // Every way out is an answer, also the escape key, and the first one counts.
        void modal.onWillDismiss().then(({ role, data }) => sheet.close(role, data));
        return modal;
      });
      nameAfterHeading(modal);
      // The kit can dismiss only what it has presented, so an early answer waits until here. What the tap has changed is
      // drawn with the next frame, and a slow phone styles both at once.
      void answered.then(() => requestAnimationFrame(() => void modal.dismiss()));
      await dismissal(modal);
      return (await answered) as SheetAnswer<Result>;
    } finally {
      forget();
    }
  }

  /** For what keeps nobody on the page: a step to another one takes it along. */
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
    // The kit's usual spinner would take most of each frame on a slow phone.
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
    return key && (this.#texts.instant(key) as string);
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
}

/**
 * The only controller that the kit provides nowhere by itself. A sheet asks its opener only for what components
 * provide; what a route provides it finds through the controller, which therefore stands under that route.
 */
async function modalController(opener: Injector): Promise<ModalController> {
  const ModalController = await kit.sheet();
  return createEnvironmentInjector([ModalController], opener.get(EnvironmentInjector)).get(ModalController);
}

/** The role of the button that closes it. Whoever goes back in the browser gives no answer. */
async function answerTo(
  overlay: HTMLIonAlertElement | HTMLIonActionSheetElement,
  closeOnBack: (close: () => void) => () => void,
): Promise<string | undefined> {
  const forget = closeOnBack(() => void overlay.dismiss());
  return (await dismissal(overlay).finally(forget)).role;
}

/**
 * Waits until an overlay has gone. The kit hides the page from screen readers while one shows, and gives it back
 * only when the last leaves alone: of two that leave together, each counts on the other.
 */
async function dismissal(overlay: Pick<HTMLIonModalElement, 'onDidDismiss'>): Promise<SheetAnswer<unknown>> {
  const answer = await overlay.onDidDismiss<unknown>();
  const another = openOverlays().find((overlay) => !overlay.matches('.overlay-hidden'));
  if (another) {
    // The choices of a select, which the kit opens by itself, may outlast the sheet that it stands in.
    void dismissal(another);
  } else {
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
