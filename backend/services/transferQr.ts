import type { Hono } from 'hono';
import { toBuffer } from 'qrcode';
import { z } from 'zod';
import { fields, idField, queryOf } from '../requests';

const text = z.string().min(1);

/** Stands in for the outside service that draws the code of a bank transfer. */
export default function transferQrService(app: Hono) {
  app.get('/img', async (c) => {
    const { acc, bank, amount, des } = queryOf(
      c,
      fields({ acc: text, bank: text, amount: idField.optional(), des: text }),
    );
    const picture = await toBuffer([bank, acc, amount ?? '', des].join('|'), { margin: 2 });
    return c.body(new Uint8Array(picture), 200, { 'Content-Type': 'image/png' });
  });
}
