import type { Context } from 'hono';
import { HTTPException } from 'hono/http-exception';
import { z } from 'zod';

/** The value, parsed by the schema. Missing, misspelt and unknown fields are refused, as by the real services. */
export function checked<T>(schema: z.ZodType<T>, value: unknown): T {
  const result = schema.safeParse(value);
  if (result.success) return result.data;
  const message = `Yêu cầu không hợp lệ: ${z.prettifyError(result.error)}`;
  throw new HTTPException(400, { res: Response.json({ message }, { status: 400 }) });
}

/** A strict object: a field that it doesn't know is refused, since it is probably misspelt. */
export const fields = z.strictObject;

export const bodyOf = async <T>(c: Context, schema: z.ZodType<T>): Promise<T> =>
  checked(schema, await c.req.json().catch(() => undefined));

export const queryOf = <T>(c: Context, schema: z.ZodType<T>): T => checked(schema, c.req.query());

/** The body of a request that may carry photos, and these by group: `proof_1_0` is the first photo of the second. */
export async function bodyWithPhotos<T>(c: Context, schema: z.ZodType<T>): Promise<{ body: T; photos: File[][] }> {
  if (!c.req.header('content-type')?.startsWith('multipart/form-data'))
    return { body: await bodyOf(c, schema), photos: [] };
  const photos: File[][] = [];
  const texts: Record<string, unknown> = {};
  for (const [name, value] of await c.req.formData()) {
    const [, group, index] = /^proof_(\d+)_(\d+)$/.exec(name) ?? [];
    if (group && index && typeof value !== 'string') (photos[Number(group)] ??= [])[Number(index)] = value;
    else texts[name] = value;
  }
  const { payload } = checked(fields({ payload: z.string() }), texts);
  return { body: checked(schema, JSON.parse(payload)), photos };
}

/** An id, as a number or decimal text. */
export const idField = z.union([z.number().int(), z.string().regex(/^\d+$/)]).transform(Number);
export const dayField = z.string().regex(/^\d{4}-\d\d-\d\d$/);
