import { HTTPException } from 'hono/http-exception';
import type { ContentfulStatusCode } from 'hono/utils/http-status';

/** Refuses a request. `body` is the whole answer. */
export class Refusal extends HTTPException {
  readonly body: object;

  constructor(status: ContentfulStatusCode, body: object) {
    super(status, { message: JSON.stringify(body) });
    this.body = body;
  }
}

/** Refuses a request as most controllers do: with a result code, and a message that screens show. */
export function refuse(statusCode: number, statusMessage: string, status: ContentfulStatusCode = 400): never {
  throw new Refusal(status, { statusCode, statusMessage });
}
