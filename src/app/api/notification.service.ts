/*
 * Reads the change log from the site's own API, and posts everything about push subscriptions and
 * stored notifications to a separate function host through `#call`. Address and access codes come
 * from the configuration. A request is sent on each subscription, and a failure reaches the
 * subscriber unchanged.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import type {
  ChangeLog,
  NotificationDeleteRequest,
  NotificationListRequest,
  PushSubscriptionQuery,
  PushSubscriptionStatus,
  PushSubscriptionUpdate,
  StoredNotification,
} from 'contract/inbox';
import { APP_CONFIG } from '../core/config/config';

/** A browser's subscription to push messages, and the messages that it has received. */
@Injectable({ providedIn: 'root' })
export class NotificationService {
  readonly #http = inject(HttpClient);
  readonly #config = inject(APP_CONFIG);

  /**
   * A relative address, unlike the calls below, and no code is needed.
   */
  getChangeLogs(): Observable<ChangeLog[]> {
    return this.#http.get<ChangeLog[]>('/api/common/GetChangeLogs');
  }

  updateSubscriptionOnServer(update: PushSubscriptionUpdate): Observable<unknown> {
    return this.#call('SubscribeEventFunctions', this.#config.subscribeEventFunctionCode, update);
  }

  /** Null for a browser that has never subscribed. */
  checkSubscriptionStatusOnServer(query: PushSubscriptionQuery): Observable<PushSubscriptionStatus | null> {
    return this.#call('SubscribeCheckEventFunctions', this.#config.subscribeCheckEventFunctionCode, query);
  }

  getAllNotificationWithLimit(request: NotificationListRequest): Observable<StoredNotification[]> {
    return this.#call('GetAllNotificationFunctions', this.#config.getAllNotificationFunctionCode, request);
  }

  deleteNotification(request: NotificationDeleteRequest): Observable<unknown> {
    return this.#call('DeleteNotificationFunctions', this.#config.deleteNotificationFunctionCode, request);
  }

  /** The functions live on another host, and each has its own code. */
  #call<Answer>(name: string, code: string, body: object): Observable<Answer> {
    // The code must be encoded to arrive whole: `a+b&c` becomes `a%2Bb%26c`, where a bare `&`
    // would end the parameter. The configured URL must not end in a slash, as one is added here.
    const address = `${this.#config.serverFunctionUrl}/api/${name}?code=${encodeURIComponent(code)}`;
    return this.#http.post<Answer>(address, body);
  }
}
