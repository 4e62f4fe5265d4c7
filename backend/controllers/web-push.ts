/*
 * Keeps subscriptions to messages, and the notifications that go with them, in a map from a
 * device's endpoint to its subscriber. Subscribing creates the entry and may add a notification;
 * the other calls read the entry or remove from it, and accept an endpoint they don't know. The
 * map and the counter for ids live in the controller and start empty with it.
 */
import { Hono } from 'hono';
import { z } from 'zod';
import {
  type PushSubscriptionStatus,
  type StoredNotification,
  notificationDeleteSchema,
  notificationListSchema,
  pushSubscriptionQuerySchema,
  pushSubscriptionUpdateSchema,
} from '../../contract/inbox.ts';
import { json, query } from '../frame/validate.ts';
import type { World } from '../world.ts';
import { done } from './shared/done.ts';

/** Indexed by the `type` of a request. */
const kinds = [
  { flag: 'isBookPaymentSubs', about: 'your bookings and payments' },
  { flag: 'isFlightOnBoardSubs', about: 'your flights' },
  { flag: 'isPromotionsSubs', about: 'our promotions' },
] as const;

interface Subscriber {
  status: PushSubscriptionStatus;
  /** The newest first. They are only stored: the local airline pushes nothing. */
  notifications: StoredNotification[];
}

/** The functions for subscriptions to push messages. Each checks an access code of its own. */
export default function webPushController({ clock, config }: World): Hono {
  const functions = new Hono().basePath('/functions/api');
  const subscribers = new Map<string, Subscriber>();
  // Builds the check of the query for one function. The code must equal the configured one, and
  // the strict object refuses further parameters.
  const opensWith = (code: string) => query(z.strictObject({ code: z.literal(code, 'is wrong') }));
  // Shared by all subscribers, so an id is never given twice, not even for different endpoints.
  let lastId = 0;

  functions.post(
    '/SubscribeEventFunctions',
    opensWith(config.subscribeEventFunctionCode),
    json(pushSubscriptionUpdateSchema),
    (context) => {
      const { endpoint, type, state } = context.req.valid('json');
      const { flag, about } = kinds[type];
      const subscriber = subscribers.get(endpoint) ?? newSubscriber();
      // Only a change from off to on leaves a notification: sending `true` twice adds one, and
      // switching off adds none. It has to run before the flag is overwritten below.
      if (state && !subscriber.status[flag]) {
        const sent = clock.now().toISOString();
        subscriber.notifications.unshift({ id: ++lastId, title: `You will hear about ${about}`, sent });
      }
      subscriber.status[flag] = state;
      // Needed for a new subscriber, who isn't in the map yet; for a known one it sets the same
      // object again.
      subscribers.set(endpoint, subscriber);
      return context.json(done);
    },
  );
  functions.post(
    '/SubscribeCheckEventFunctions',
    opensWith(config.subscribeCheckEventFunctionCode),
    json(pushSubscriptionQuerySchema),
    (context) => context.json(subscribers.get(context.req.valid('json').endpoint)?.status ?? null),
  );
  functions.post(
    '/GetAllNotificationFunctions',
    opensWith(config.getAllNotificationFunctionCode),
    json(notificationListSchema),
    (context) => {
      const { endpoint, limit } = context.req.valid('json');
      // The newest come first, so the limit cuts off the oldest. An unknown endpoint gets an empty
      // list.
      return context.json(subscribers.get(endpoint)?.notifications.slice(0, limit) ?? []);
    },
  );
  functions.post(
    '/DeleteNotificationFunctions',
    opensWith(config.deleteNotificationFunctionCode),
    json(notificationDeleteSchema),
    (context) => {
      const { endpoint, id } = context.req.valid('json');
      const subscriber = subscribers.get(endpoint);
      // An id that isn't there removes nothing, and the call is acknowledged all the same.
      if (subscriber) subscriber.notifications = subscriber.notifications.filter((one) => one.id !== id);
      return context.json(done);
    },
  );
  return functions;
}

/**
 * Builds new objects at each call, because the handlers change the flags and the list in place.
 */
function newSubscriber(): Subscriber {
  const status = { isBookPaymentSubs: false, isFlightOnBoardSubs: false, isPromotionsSubs: false };
  return { status, notifications: [] };
}
