import { validator } from 'hono/validator';
import type { z } from 'zod';
import { refuse } from './refusal.ts';

/** Accepts a JSON body only in the agreed form; the refusal names the field that is wrong. */
export function json<T extends z.ZodType>(schema: T) {
  return validator('json', (value) => check(schema, value));
}

export function query<T extends z.ZodType>(schema: T) {
  return validator('query', (value) => check(schema, value));
}

export function check<T extends z.ZodType>(schema: T, value: unknown): z.infer<T> {
  const result = schema.safeParse(value);
  if (result.success) return result.data;
  const [issue] = result.error.issues;
  const field =
    issue!.code === 'unrecognized_keys' ? [...issue!.path, issue!.keys[0]].join('.') : issue!.path.join('.');
  return refuse(400, `${field || 'body'}: ${issue!.message}`);
}
