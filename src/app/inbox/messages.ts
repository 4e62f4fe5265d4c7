import type { InboxMessage } from 'contract/inbox';
import { StorageKeys } from '../core/constants/storage-keys';
import { toDate } from '../core/dates/calendar';
import { Handover } from '../core/page-state/handover';
import { storedJson } from '../core/storage/stored';

/** Left by a message's own page, so that the inbox opens on the messages again. */
export const FROM_MESSAGE = new Handover<{ prevRoute: 'msg-detail' }>(['prevRoute']);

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
