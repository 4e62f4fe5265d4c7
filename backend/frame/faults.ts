import type { MiddlewareHandler } from 'hono';
import { z } from 'zod';

/** What goes wrong, for how many of the next requests to addresses that contain `path`. */
const faultSchema = z.strictObject({
  path: z.string().min(1),
  times: z.number().int().positive().default(1),
  /** Waits before anything else happens. */
  delay: z.number().int().min(0).default(0),
  /** Answers with this status in place of the real answer; 401 is an expired session. */
  status: z.number().int().min(400).max(599).optional(),
  body: z.record(z.string(), z.unknown()).default({}),
});
export type Fault = z.input<typeof faultSchema>;

/** Faults on request: how tests reach the failure paths of the app without a double of the airline. */
export class Faults {
  #pending: z.output<typeof faultSchema>[] = [];

  add(fault: Fault): void {
    this.#pending.push(faultSchema.parse(fault));
  }

  clear(): void {
    this.#pending = [];
  }

  readonly middleware: MiddlewareHandler = async (context, next) => {
    const fault = this.#pending.find(({ path, times }) => times > 0 && context.req.url.includes(path));
    if (!fault) return next();
    fault.times--;
    if (fault.delay) await new Promise((resolve) => setTimeout(resolve, fault.delay));
    if (!fault.status) return next();
    return Response.json(fault.body, { status: fault.status });
  };
}
