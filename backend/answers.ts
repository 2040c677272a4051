import type { Context } from 'hono';
import type { ContentfulStatusCode } from 'hono/utils/http-status';

// The core and F&B services answer { data } or { message }; the HRM and store-task services { data } or { error }.

export const ok = (c: Context, data: unknown, more: object = {}) => c.json({ data, ...more });

export const refuse = (c: Context, message: string, status: ContentfulStatusCode = 400) => c.json({ message }, status);

export const refuseHrm = (
  c: Context,
  code: string,
  message: string,
  status: ContentfulStatusCode = 400,
  details?: unknown,
) => c.json({ error: { code, message, details } }, status);

/** One page of a list, as the HRM services return it. */
export const hrmPage = <T>(c: Context, all: T[]) => {
  const offset = Number(c.req.query('offset') ?? 0);
  const limit = Number(c.req.query('limit') ?? 20);
  return c.json({ data: all.slice(offset, offset + limit), pagination: { total: all.length, offset, limit } });
};
