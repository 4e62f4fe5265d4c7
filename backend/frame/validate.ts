import { validator } from 'hono/validator';
import type { z } from 'zod';
import { refuse } from './refusal.ts';

/** Checks a JSON body. A refusal names the field that is wrong. */
export function json<T extends z.ZodType>(schema: T) {
  return validator('json', (value) => check(schema, value));
}

/** The same for JSON without its content type, which a few of the app's calls lack. */
export function jsonText<T extends z.ZodType>(schema: T): ReturnType<typeof json<T>> {
  return async (context, next) => {
    context.req.addValidatedData('json', check(schema, parse(await context.req.text())) as object);
    await next();
  };
}

export function form<T extends z.ZodType>(schema: T, refuseWith = refuseFault) {
  return validator('form', (value) => check(schema, value, refuseWith));
}

export function query<T extends z.ZodType>(schema: T) {
  return validator('query', (value) => check(schema, value));
}

export function check<T extends z.ZodType>(schema: T, value: unknown, refuseWith = refuseFault): z.infer<T> {
  const result = schema.safeParse(value);
  return result.success ? result.data : refuseWith(faultOf(result.error));
}

function refuseFault(fault: string): never {
  return refuse(400, fault);
}

/** The first fault in one line, with the name of its field. */
function faultOf({ issues: [issue] }: z.ZodError): string {
  const field =
    issue!.code === 'unrecognized_keys' ? [...issue!.path, issue!.keys[0]].join('.') : issue!.path.join('.');
  return `${field || 'body'}: ${issue!.message}`;
}

function parse(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return refuse(400, 'body: must be JSON');
  }
}
