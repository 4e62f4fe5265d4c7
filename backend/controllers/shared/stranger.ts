import type { MiddlewareHandler } from 'hono';
import { refuse } from '../../frame/refusal.ts';

/** Refuses requests that carry a session's token. For third parties, to whom the app must not send it. */
export const refuseTokens: MiddlewareHandler = async (context, next) => {
  if (context.req.header('Authorization')) refuse(400, 'Authorization: must not be sent to a stranger');
  await next();
};
