import type { InboxMessage } from 'contract/inbox';
import { StorageKeys } from '../core/constants/storage-keys';
import { toDate } from '../core/dates/calendar';
import { storedJson } from '../core/storage/stored';

/** The state of the inbox's entry in the history. */
export interface InboxEntry {
  /** The traveller comes back from a message, so the inbox opens at the messages. */
  prevRoute?: 'msg-detail';
}
export const fromMessage: InboxEntry = { prevRoute: 'msg-detail' };

export interface ListedMessage extends InboxMessage {
  isLongText: boolean;
  isRead: boolean;
}

/** In characters, including the markup. */
const longestShortText = 100;

/** Returns the messages that are still current, the newest first. Reverses the order of equal dates. */
export function fetchInboxData(
  messages: readonly InboxMessage[],
  read: readonly string[],
  now: Date,
): ListedMessage[] {
  const today = toDate(now.getFullYear(), now.getMonth(), now.getDate());
  // A message with an unreadable date never expires.
  const hasRunOut = ({ activeTo }: InboxMessage) => !!activeTo && toDate(activeTo) < today;
  const age = ({ updatedDate }: InboxMessage) => toDate(updatedDate).getTime();
  return messages
    .filter((message) => !hasRunOut(message))
    .map((message) => ({
      ...message,
      isLongText: message.content.length > longestShortText,
      isRead: read.includes(String(message.id)),
    }))
    .sort((a, b) => age(a) - age(b))
    .reverse();
}

const stored = storedJson<string[]>(StorageKeys.localMsg);

/** The ids of the messages that were opened on this device. */
export const readMessages = {
  get all(): string[] {
    const ids = stored.get();
    return Array.isArray(ids) ? ids.map(String) : [];
  },
  add(id: string): void {
    if (!this.all.includes(id)) stored.set([...this.all, id]);
  },
};
