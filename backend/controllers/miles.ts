/*
 * Registers the same two calls, balance and transaction history, under the path of each programme.
 * Both take the account from the session and leave the counting to `book`; the history call cuts
 * one page out of the full statement and renames its fields.
 */
import { Hono } from 'hono';
import { type MilesTransaction, loyaltyApiRequestSchema } from '../../contract/loyalty.ts';
import { instantText } from '../frame/days.ts';
import { json } from '../frame/validate.ts';
import type { World } from '../world.ts';
import { success } from './shared/loyalty-answers.ts';

/** The frequent-flyer programmes, by their paths. */
const programmes = { '/lumora': 'halcyraMiles', '/orvane': 'trailMiles' } as const;

export default function milesController({ identity, miles: book }: World): Hono {
  const miles = new Hono().basePath('/api');
  for (const [path, programme] of Object.entries(programmes)) {
    miles.post(`${path}/milesinfo`, json(loyaltyApiRequestSchema), (context) => {
      const awardmiles = book.left(identity.memberSession(context).account, programme);
      return context.json(success([{ awardmiles }]));
    });

    miles.post(`${path}/TransactionHistory`, json(loyaltyApiRequestSchema), (context) => {
      const { page, limit } = context.req.valid('json').paging ?? { page: 1, limit: 10 };
      const statement = book.statement(identity.memberSession(context).account, programme);
      // Pages count from 1. With 23 lines and a limit of 10, page 3 takes the slice from 20 to 30,
      // which holds the last 3 lines, and `totalpage` is 2.3 rounded up to 3.
      const lines = statement
        .slice((page - 1) * limit, page * limit)
        .map(({ at, kind, comment, miles }): MilesTransaction => ({
          trxdate: instantText(at),
          trxtype: kind,
          comment,
          awardmiles: miles,
        }));
      // A page past the end has no lines, and then no paging either.
      const paging = lines.length ? { totalpage: Math.ceil(statement.length / limit) } : undefined;
      return context.json({ ...success(lines), paging });
    });
  }
  return miles;
}
