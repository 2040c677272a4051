import { createHmac, timingSafeEqual } from 'node:crypto';
import type { Context } from 'hono';
import { people, type Person } from './data/people';

const key = 'signs tokens of the local back end only';
const part = (value: object) => Buffer.from(JSON.stringify(value)).toString('base64url');
const sign = (text: string) => createHmac('sha256', key).update(text).digest('base64url');

/** A token that expires, in the form of the real ones. */
export function issueToken(person: Person, lifeSeconds = 12 * 3600): string {
  const text = `${part({ alg: 'HS256', typ: 'JWT' })}.${part({ sub: person.id, exp: Math.floor(Date.now() / 1000) + lifeSeconds })}`;
  return `${text}.${sign(text)}`;
}

/** The person who sent the request; undefined if the token is missing, forged or expired. */
export function caller(c: Context): Person | undefined {
  const [head, payload, signature] = (c.req.header('authorization') ?? '').replace(/^Bearer /, '').split('.');
  if (!head || !payload || !signature) return undefined;
  const expected = Buffer.from(sign(`${head}.${payload}`));
  const given = Buffer.from(signature);
  if (expected.length !== given.length || !timingSafeEqual(expected, given)) return undefined;
  const { sub, exp } = JSON.parse(Buffer.from(payload, 'base64url').toString()) as { sub: number; exp: number };
  return exp > Date.now() / 1000 ? people.value.find(({ id }) => id === sub) : undefined;
}

/** The signed-in person, in an endpoint that only signed-in people reach. */
export const me = (c: Context): Person => caller(c)!;
