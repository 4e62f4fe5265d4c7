/*
 * Checks which messages `fetchInboxData` keeps, their order and their marks.
 */
import type { InboxMessage } from 'contract/inbox';
import { fetchInboxData } from './messages';

const now = new Date(2027, 2, 10, 23, 30);
const message = (id: number, more: Partial<InboxMessage> = {}): InboxMessage => ({
  id,
  title: '',
  content: '',
  updatedDate: '2027-03-01T08:00:00',
  activeTo: null,
  ...more,
});

it('leaves out what ran out before today, however many follow each other', () => {
  // The index becomes the id. The first two ended before 10 March; midnight of that day, an
  // unreadable date and null are kept. All share one `updatedDate`, so their order is reversed.
  const ends = ['2027-03-09T23:59:59', '2020-01-01', '2027-03-10T00:00:00', 'soon', null];
  const kept = fetchInboxData(
    ends.map((activeTo, id) => message(id, { activeTo })),
    [],
    now,
  );
  expect(kept.map(({ id }) => id)).toEqual([4, 3, 2]);
});

it('puts the newest first, and marks what is long and what was read', () => {
  const messages = [
    message(7, { updatedDate: '2027-03-02T08:00:00', content: 'x'.repeat(100) }),
    message(8, { content: 'x'.repeat(101) }),
  ];
  // Ids are numbers in messages but strings among the read ones.
  expect(fetchInboxData(messages, ['7'], now)).toMatchObject([
    { id: 7, isLongText: false, isRead: true },
    { id: 8, isLongText: true, isRead: false },
  ]);
});
