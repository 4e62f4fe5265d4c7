/*
 * Keeps what the page shows about push messages: two permission signals, the button's text and the
 * status of each kind. If permission was granted, the constructor subscribes the browser and
 * fetches the status by the subscription's endpoint. A change subscribes again, sends one kind to
 * the airline and updates the status only once that has succeeded. Trouble with the browser ends
 * in `#refuse`, which switches the controls off; a failed request ends in `#tell`, which leaves
 * them usable.
 */
import { DestroyRef, inject, Injectable, signal } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import type { PushSubscriptionStatus } from 'contract/inbox';
import { NotificationService } from '../../api/notification.service';
import { APP_CONFIG } from '../../core/config/config';
import { PushNotificationType } from '../../core/constants/enums';
import { injectFailureReport, textOfStatus } from '../../core/http/failure-report';
import { Logger } from '../../core/log/logger';
import { Overlays } from '../../core/overlays/overlays.service';
import { CredentialsService } from '../../core/session/credentials.service';
import { sessionStore } from '../../core/session/session-storage';
import { WebPush } from '../../platform/web-push';
import { injectPushPermission } from '../../travel/push-permission';

const log = new Logger('PushNotifComponent');

type Flag = keyof PushSubscriptionStatus;

/** The kinds of messages, and what the airline calls them. */
export const kinds = [
  {
    flag: 'isBookPaymentSubs',
    type: PushNotificationType.BookingPayment,
    title: 'page.pushnotif.label.status.title',
    desc: 'page.pushnotif.label.status.desc',
  },
  {
    flag: 'isFlightOnBoardSubs',
    type: PushNotificationType.FlightOnBoard,
    title: 'page.pushnotif.label.onboard.title',
    desc: 'page.pushnotif.label.onboard.desc',
  },
  {
    flag: 'isPromotionsSubs',
    type: PushNotificationType.Promotions,
    title: 'page.newsletter.label.promo.title',
    desc: 'page.newsletter.label.promo.desc',
  },
] as const satisfies readonly { flag: Flag; type: PushNotificationType; title: string; desc: string }[];
/**
 * Derived from the list, so a new entry there widens the type by itself, and `satisfies` rejects a
 * flag that the contract doesn't have.
 */
export type Kind = (typeof kinds)[number];

/** Which push messages this browser gets for the member. */
@Injectable()
export class PushNotifStore {
  readonly #credentials = inject(CredentialsService);
  readonly #life = inject(DestroyRef);
  readonly #notifications = inject(NotificationService);
  readonly #overlays = inject(Overlays);
  readonly #push = inject(WebPush);
  readonly #serverPublicKey = inject(APP_CONFIG).vapidKey;
  readonly #report = injectFailureReport({ text: textOfStatus });

  /**
   * Has to stand above the signals, whose first values are read from it in the order of the
   * fields.
   */
  readonly #permission = injectPushPermission();

  /** Whether the browser hasn't refused push messages. */
  readonly isNotificationAllowed = signal(this.#permission.get() !== 'denied');
  /** Whether the browser is known to allow them. */
  readonly isPushAllowed = signal(this.#permission.get() === 'granted');
  /**
   * Chosen once, from the permission at the start. The page shows it only while push messages
   * aren't allowed.
   */
  readonly textContent = signal(
    this.isPushAllowed() ? 'button.notification.disable' : 'button.notification.enable',
  );
  readonly status = signal<PushSubscriptionStatus>({
    isBookPaymentSubs: false,
    isFlightOnBoardSubs: false,
    isPromotionsSubs: false,
  });

  constructor() {
    // Comes first, so that a remembered "granted" can't start a subscription in a browser without
    // push messages. If permission is still open, nothing happens until the member taps the
    // button.
    if (!this.#push.isKnown) this.#block();
    else if (this.isPushAllowed()) void this.#checkSubscription();
  }

  async askPermission(): Promise<void> {
    const answer = await this.#push.askPermission();
    // Notes every answer, a refusal too, so that the next visit starts from it.
    this.#permission.note(answer);
    if (answer === 'denied') this.#block();
    // An answer that is neither granted nor denied changes no signal: the button stays usable and
    // the member can be asked again.
    if (answer !== 'granted') return;
    this.isPushAllowed.set(true);
    this.isNotificationAllowed.set(true);
  }

  /** Resolves to whether the airline has stored the change. */
  async change({ flag, type }: Kind, state: boolean): Promise<boolean> {
    // On undefined, `#subscribe` has already dealt with the refusal, so the caller only needs to
    // hear that nothing was stored.
    const subscription = await this.#subscribe();
    const member = this.#credentials.credentials;
    if (!subscription || !member) return false;
    // Set before the request, so it stays even if the airline then fails to answer.
    sessionStore.pushMember.set(member.user_id);
    try {
      const update = { ...subscription, username: member.email, type, state };
      await firstValueFrom(this.#notifications.updateSubscriptionOnServer(update));
      // Merges into the latest status, not one read before the request: two kinds changed at the
      // same time don't undo each other.
      this.status.update((status) => ({ ...status, [flag]: state }));
      return true;
    } catch (failure) {
      this.#tell(failure);
      return false;
    }
  }

  /**
   * The constructor starts this without waiting for it, so a failed request has to be caught here.
   */
  async #checkSubscription(): Promise<void> {
    const subscription = await this.#subscribe();
    if (!subscription) return;
    const { endpoint } = subscription;
    try {
      const status = await firstValueFrom(this.#notifications.checkSubscriptionStatusOnServer({ endpoint }));
      // An empty answer keeps the initial status, with all three kinds off.
      if (status) this.status.set(status);
    } catch (failure) {
      this.#tell(failure);
    }
  }

  /**
   * Resolves to the parts of the subscription that the airline is sent, or to undefined after
   * `#refuse` has run. Callers then just stop.
   */
  async #subscribe() {
    try {
      const subscription = await this.#push.subscribe(this.#serverPublicKey);
      // The empty object sends a missing subscription down the same path as one without an
      // endpoint.
      const { endpoint, expirationTime, keys } = subscription ?? {};
      if (endpoint && keys) {
        const { auth = '', p256dh = '' } = keys;
        return { endpoint, expirationTime, keys: { auth, p256dh } };
      }
      // Set ahead of the message, so that the text is ready when `#forbid` makes the button
      // appear.
      this.textContent.set('button.notification.notsupport');
      await this.#refuse('ERR.902');
    } catch (failure) {
      log.error('The browser takes no push messages', failure);
      await this.#refuse('ERR.903');
    }
    return undefined;
  }

  async #refuse(code: string): Promise<void> {
    // The member has left the page: show nothing.
    if (this.#life.destroyed) return;
    await this.#overlays.inform(`messages.error.code.${code}`);
    this.#forbid();
  }

  /**
   * Unlike `#refuse`, shows no message: the button's text alone tells the member.
   */
  #block(): void {
    this.textContent.set('button.notification.block');
    this.#forbid();
  }

  /**
   * Disables the toggles and shows the button, disabled too. Only `askPermission` sets the signals
   * to true again, and that needs the button, so the page stays like this until it is opened anew.
   */
  #forbid(): void {
    this.isNotificationAllowed.set(false);
    this.isPushAllowed.set(false);
  }

  /**
   * A request can end after the member has left the page. It is still logged then, but no longer
   * reported on screen.
   */
  #tell(failure: unknown): void {
    log.debug('Could not load push notification information: ', failure);
    if (!this.#life.destroyed) this.#report(failure);
  }
}
