// Messages to travellers: the inbox, and web push.
import { z } from 'zod';

/** GET /api/common/GetAllMessage; /GetDetailMessage?id= answers a list too, with the message first. */
export interface InboxMessage {
  id: number | string;
  /** Both are fragments of HTML. */
  title: string;
  content: string;
  updatedDate: string;
  /** The last day on which it is shown. */
  activeTo: string | null;
}

/** GET /api/common/GetChangeLogs */
export interface ChangeLog {
  version: string;
  changes: string[];
}

// The functions of web push. Each is a POST below the functions' address, with its own access code as `code`.

/** /api/SubscribeCheckEventFunctions */
export const pushSubscriptionQuerySchema = z.strictObject({ endpoint: z.url() });
export type PushSubscriptionQuery = z.infer<typeof pushSubscriptionQuerySchema>;

/** The answer is null for an endpoint that has never subscribed. */
export interface PushSubscriptionStatus {
  isBookPaymentSubs: boolean;
  isFlightOnBoardSubs: boolean;
  isPromotionsSubs: boolean;
}

/** /api/SubscribeEventFunctions: one kind of message, on or off. */
export const pushSubscriptionUpdateSchema = pushSubscriptionQuerySchema.extend({
  expirationTime: z.number().nullish(),
  keys: z.strictObject({ auth: z.string().min(1), p256dh: z.string().min(1) }),
  username: z.email(),
  /** 0 booking and payment, 1 on board, 2 promotions. */
  type: z.literal([0, 1, 2]),
  state: z.boolean(),
});
export type PushSubscriptionUpdate = z.infer<typeof pushSubscriptionUpdateSchema>;

/** /api/GetAllNotificationFunctions: the newest first. */
export const notificationListSchema = pushSubscriptionQuerySchema.extend({ limit: z.int().positive() });
export type NotificationListRequest = z.infer<typeof notificationListSchema>;

export interface StoredNotification {
  id: number;
  title: string;
  /** An instant. */
  sent: string;
}

/** /api/DeleteNotificationFunctions */
export const notificationDeleteSchema = pushSubscriptionQuerySchema.extend({ id: z.int() });
export type NotificationDeleteRequest = z.infer<typeof notificationDeleteSchema>;
