import { randomUUID } from 'node:crypto';
import type { Hono } from 'hono';
import { z } from 'zod';
import { ok } from '../answers';
import { held } from '../held';
import { bodyOf, fields } from '../requests';
import { me } from '../session';

type Waiting = { device: string; expires: number; userId?: number };
/** Computers that show a QR code, by the code's id, and the person whose phone has signed them in. */
const computers = held(() => new Map<string, Waiting>());
/** The person whom each unused ticket signs in to the chat. */
const tickets = held(() => new Map<string, number>());

const code = z.string().regex(/^[\w-]{43}$/);

/** The chat server, which needs no token of the app, and the tickets with which people sign in there. */
export default function chat(app: Hono) {
  app.post('/hrm-employees/v1/me/chat-ticket', async (c) => {
    await bodyOf(c, fields({ codeChallenge: code }));
    const ticket = randomUUID();
    tickets.value.set(ticket, me(c).id);
    return ok(c, { ticket });
  });

  const path = '/plugins/vn.velm.chat/api/v1/login/qr/:id';
  const waiting = (id: string) => {
    const computer = computers.value.get(id);
    return computer && computer.expires > Date.now() && !computer.userId ? computer : undefined;
  };
  const expired = { error: 'Mã QR đã hết hạn. Bạn tải lại mã trên máy tính rồi quét lại nhé.' };

  app.get(path, (c) => {
    const computer = waiting(c.req.param('id'));
    if (!computer) return c.json(expired, 404);
    return c.json({ device: computer.device, expires_in: Math.ceil((computer.expires - Date.now()) / 1000) });
  });
  app.post(`${path}/ticket`, async (c) => {
    const { ticket } = await bodyOf(c, fields({ ticket: z.string() }));
    const computer = waiting(c.req.param('id'));
    const userId = tickets.value.get(ticket);
    if (!computer || !userId) return c.json(expired, 404);
    tickets.value.delete(ticket);
    computer.userId = userId;
    return c.body(null, 204);
  });

  // For tests: shows a code on a computer, and returns who has signed in there.
  app.put('/local/chat/:id', async (c) => {
    const { device } = await bodyOf(c, fields({ device: z.string() }));
    computers.value.set(c.req.param('id'), { device, expires: Date.now() + 120_000 });
    return c.body(null, 204);
  });
  app.get('/local/chat/:id', (c) => c.json(computers.value.get(c.req.param('id')) ?? null));
}
