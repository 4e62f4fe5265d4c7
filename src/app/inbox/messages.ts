import type { InboxMessage } from 'contract/inbox';
import { StorageKeys } from '../core/constants/storage-keys';
import { toDate } from '../core/dates/calendar';
import { storedJson } from '../core/storage/stored';

/** What the inbox's entry in the history says of it. */
export interface InboxEntry {
  /** A message has been read, and the others are wanted again. */
  prevRoute?: 'msg-detail';
}
export const fromMessage: InboxEntry = { prevRoute: 'msg-detail' };

export interface ListedMessage extends InboxMessage {
  isLongText: boolean;
  isRead: boolean;
}

/** Markup counts. */
const longestShortText = 100;

/** What hasn't run out before today, newest first; of two of one date the later in the answer. */
export function fetchInboxData(
  messages: readonly InboxMessage[],
  read: readonly string[],
  now: Date,
): ListedMessage[] {
  const today = toDate(now.getFullYear(), now.getMonth(), now.getDate());
  // A date that can't be read is before nothing.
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
