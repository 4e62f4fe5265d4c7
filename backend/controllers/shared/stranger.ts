import type { MiddlewareHandler } from 'hono';
import { refuse } from '../../frame/refusal.ts';

/** For services that aren't the airline's: an app that shows them a session's token should notice. */
export const refuseTokens: MiddlewareHandler = async (context, next) => {
  if (context.req.header('Authorization')) refuse(400, 'Authorization: must not be sent to a stranger');
  await next();
};
