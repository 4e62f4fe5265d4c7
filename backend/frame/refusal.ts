import { HTTPException } from 'hono/http-exception';
import type { ContentfulStatusCode } from 'hono/utils/http-status';

/** A request that the airline answers with a reason. `body` goes out as it stands. */
export class Refusal extends HTTPException {
  readonly body: object;

  constructor(status: ContentfulStatusCode, body: object) {
    super(status, { message: JSON.stringify(body) });
    this.body = body;
  }
}

/** The form in which most controllers refuse: a result code and a sentence that screens show. */
export function refuse(statusCode: number, statusMessage: string, status: ContentfulStatusCode = 400): never {
  throw new Refusal(status, { statusCode, statusMessage });
}
