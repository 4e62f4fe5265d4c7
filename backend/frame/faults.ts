import { z } from 'zod';

/** What goes wrong, for how many of the next requests to addresses that contain `path`. */
export const faultSchema = z.strictObject({
  path: z.string().min(1),
  times: z.number().int().positive().default(1),
  /** Waits before anything else happens. */
  delay: z.number().int().min(0).default(0),
  /** Answers with this status in place of the real answer; 401 is an expired session, 200 with a null body says nothing. */
  status: z.number().int().min(200).max(599).optional(),
  body: z.record(z.string(), z.unknown()).nullable().default({}),
  /** The call takes effect, but its caller gets `status`, or without one a broken connection. */
  losesAnswer: z.boolean().default(false),
});
export type Fault = z.input<typeof faultSchema>;

/** A `TypeError`, since that is how `fetch` tells of a broken connection. */
export class LostAnswer extends TypeError {}

/** Faults on request: how tests reach the failure paths of the app without a double of the airline. */
export class Faults {
  #pending: z.output<typeof faultSchema>[] = [];

  add(fault: Fault): void {
    this.#pending.push(faultSchema.parse(fault));
  }

  clear(): void {
    this.#pending = [];
  }

  /** The airline's answer to a request, or what a pending fault makes of it. */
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
