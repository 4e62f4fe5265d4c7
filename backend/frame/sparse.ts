/*
 * Rewrites JSON answers after their handler has run, dropping listed fields that are empty.
 */
import type { MiddlewareHandler } from 'hono';
import { leftOutWhenEmpty } from '../../contract/sent.ts';

const leftOut = new Set<string>(leftOutWhenEmpty);

/** Middleware that removes the fields of `leftOutWhenEmpty` from an answer where they are empty. */
export const sparseAnswers: MiddlewareHandler = async (context, next) => {
  await next();
  if (!context.res.headers.get('Content-Type')?.startsWith('application/json')) return;
  const answer: unknown = await context.res.json();
  // Reading used up the body, so a new response takes over the old one's status and headers.
  context.res = Response.json(withoutEmpty(answer, 'answer'), context.res);
};

function withoutEmpty(value: unknown, record: string): unknown {
  // Items go by their list's name, so "record.field" covers each of them.
  if (Array.isArray(value)) return value.map((item) => withoutEmpty(item, record));
  if (!value || typeof value !== 'object') return value;
  const fields = Object.entries(value).filter(
    ([name, content]) => !(leftOut.has(`${record}.${name}`) && isEmpty(content)),
  );
  return Object.fromEntries(fields.map(([name, content]) => [name, withoutEmpty(content, name)]));
}

/**
 * Zero and false count as empty too, but `{}` doesn't.
 */
function isEmpty(content: unknown): boolean {
  return !content || (Array.isArray(content) && !content.length);
}
