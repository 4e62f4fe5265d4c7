/*
 * Serves messages and a change log. The messages are built once, when the controller is made, with
 * their days counted from that moment, and both message calls read this one list.
 */
import { Hono } from 'hono';
import { z } from 'zod';
import type { ChangeLog, InboxMessage } from '../../contract/inbox.ts';
import { messages } from '../demo/messages.ts';
import { day } from '../frame/clock.ts';
import { query } from '../frame/validate.ts';
import type { World } from '../world.ts';

/** The airline's messages to all travellers. The app has to leave out expired ones. */
export default function inboxController({ clock, config }: World): Hono {
  const inbox = new Hono().basePath('/api/common');
  const opened = clock.now().getTime();
  const inDays = (days: number) => new Date(opened + days * day).toISOString();
  // Ids are positions counted from 1, so a new order of the source list changes which message an
  // id opens. The test of `lasts` is for undefined, so that 0 days still give a date and not null.
  const all = messages.map(({ title, content, written, lasts }, index): InboxMessage => ({
    id: index + 1,
    title,
    content,
    updatedDate: inDays(written),
    activeTo: lasts === undefined ? null : inDays(lasts),
  }));

  inbox.get('/GetAllMessage', (context) => context.json(all));
  // The ids are numbers and the query is text, so they are compared as text. The answer is a list
  // even for one message, and an empty one for an unknown id.
  inbox.get('/GetDetailMessage', query(z.strictObject({ id: z.string() })), (context) =>
    context.json(all.filter(({ id }) => `${id}` === context.req.valid('query').id)),
  );
  inbox.get('/GetChangeLogs', (context) =>
    context.json([{ version: config.version, changes: ['The first release.'] }] satisfies ChangeLog[]),
  );
  return inbox;
}
