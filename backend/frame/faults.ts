import { z } from 'zod';

/** A fault in the next `times` requests whose address contains `path`. */
export const faultSchema = z.strictObject({
  path: z.string().min(1),
  times: z.number().int().positive().default(1),
  /** Milliseconds to wait before anything else happens. */
  delay: z.number().int().min(0).default(0),
  /** Answers with this status and `body` instead. 401 imitates an expired session, null an empty answer. */
  status: z.number().int().min(200).max(599).optional(),
  body: z.record(z.string(), z.unknown()).nullable().default({}),
  /** The call takes effect, but its caller gets `status`, or without one a broken connection. */
  losesAnswer: z.boolean().default(false),
});
export type Fault = z.input<typeof faultSchema>;

/** A `TypeError`, like the one that `fetch` throws for a broken connection. */
export class LostAnswer extends TypeError {}

/** Makes requests fail on demand, so that tests reach the app's failure paths without mocking the airline. */
export class Faults {
  #pending: z.output<typeof faultSchema>[] = [];

  add(fault: Fault): void {
    this.#pending.push(faultSchema.parse(fault));
  }

  clear(): void {
    this.#pending = [];
  }

  /** Answers a request with `answer`, unless a pending fault applies to it. */
  async around(request: Request, answer: () => Response | Promise<Response>): Promise<Response> {
    const fault = this.#pending.find(({ path, times }) => times > 0 && request.url.includes(path));
    if (!fault) return answer();
    fault.times--;
    if (fault.delay) await new Promise((resolve) => setTimeout(resolve, fault.delay));
    if (fault.losesAnswer) await answer();
    if (fault.status) return Response.json(fault.body, { status: fault.status });
    if (fault.losesAnswer) throw new LostAnswer('The answer was lost on its way');
    return answer();
  }
}
