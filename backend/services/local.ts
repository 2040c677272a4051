/*
 * Gives tests and developers control over the running services: the clock and data, faults,
 * people, settings, tokens and pushes. Most handlers work directly on the shared state that the
 * services also read, so a change here shows in their next answers. A reset is the usual start,
 * since it sets the clock before the data.
 */
import { mock } from 'node:test';
import type { Hono } from 'hono';
import { streamSSE } from 'hono/streaming';
import { faults, type Fault } from '../faults';
import { resetAll } from '../held';
import { tables } from '../data/orders';
import { people, restaurant, type Person } from '../data/people';
import { listen, pushTo, reachable, sentPushes, type Push } from '../push';
import { issueToken } from '../session';
import { attendanceCode } from './hrmShifts';

/** What the real services don't have: reset, faults, and pushes as an event stream. */
export default function local(app: Hono) {
  app.post('/local/reset', (c) => {
    const at = c.req.query('at');
    // Mocked timers have to be restored first, because enabling them twice throws. Only Date is
    // mocked, and it stands still at `at` (in milliseconds), while real timeouts keep running. The
    // clock is set before `resetAll` so that whatever is created there reads the chosen time.
    mock.reset();
    if (at) mock.timers.enable({ apis: ['Date'], now: Number(at) });
    resetAll();
    return c.body(null, 204);
  });
  app.delete('/local/faults', (c) => ((faults.value = []), c.body(null, 204)));
  app.post('/local/faults', async (c) => (faults.value.push(await c.req.json<Fault>()), c.body(null, 204)));
  app.get('/local/token/:id', (c) => {
    const person = people.value.find(({ id }) => id === Number(c.req.param('id')));
    if (!person) return c.notFound();
    return c.text(issueToken(person, Number(c.req.query('seconds') ?? 3600)));
  });

  app.get('/local/people', (c) =>
    c.json(
      people.value.map(({ id, full_name, phoneNumber, password, roleList }) => ({
        id,
        name: full_name,
        phone: phoneNumber,
        password,
        title: roleList[0]?.title,
      })),
    ),
  );
  app.patch('/local/people/:id', async (c) => {
    const person = people.value.find(({ id }) => id === Number(c.req.param('id')));
    if (!person) return c.notFound();
    // Merges the top level in place: a sent `roleList` replaces the whole list, and fields that
    // weren't sent stay.
    Object.assign(person, await c.req.json<Partial<Person>>());
    return c.body(null, 204);
  });
  app.patch('/local/restaurant', async (c) => {
    const flags = await c.req.json<Record<string, unknown>>();
    for (const { restaurantList } of people.value)
      for (const { configuration } of restaurantList) Object.assign(configuration, flags);
    return c.body(null, 204);
  });

  // Codes to scan by hand: the one on a table, and the one at the entrance.
  app.get('/local/codes', (c) => {
    const { id, name } = tables.value[3]!;
    // `isTableCode` in the order service undoes this: it cuts off the last four characters,
    // decodes the rest and expects four fields separated by %. A table name must therefore not
    // contain that sign.
    const onTable = Buffer.from(`${id}%${restaurant.id}%${name}%${Date.now()}`).toString('base64');
    const { latitude, longitude, configuration } = restaurant;
    return c.json([
      { code: `${onTable}0000`, what: `table ${name}` },
      { code: attendanceCode(configuration.code), what: `check-in, at ${latitude}, ${longitude}` },
    ]);
  });

  app.get('/local/pushes', (c) => c.json(sentPushes.value));
  app.post('/local/pushes', async (c) => {
    const { to, ...push } = await c.req.json<Push & { to: number[] }>();
    // Ids that match nobody are passed over, and the answer is the same.
    pushTo(
      people.value.filter(({ id }) => to.includes(id)),
      push,
    );
    return c.body(null, 204);
  });
  app.get('/local/reachable', (c) => c.json(reachable()));
  app.get('/local/pushes/:userId', (c) =>
    streamSSE(c, async (stream) => {
      // Listening starts before "ready" is sent, so a client that waits for that event misses no
      // push made after it.
      const stop = listen({
        userId: c.req.param('userId'),
        send: (push) => void stream.writeSSE({ data: JSON.stringify(push) }),
      });
      await stream.writeSSE({ event: 'ready', data: '' });
      // Keeps the handler, and with it the stream, open until the client disconnects; then the
      // listener is removed.
      await new Promise<void>((done) => stream.onAbort(done));
      stop();
    }),
  );

  // Pages that the chain keeps at another service.
  app.get('/local/pages/:page', (c) => {
    const titles: Record<string, string> = {
      'overview-report': 'Doanh thu hôm nay',
      'report-approval': 'Báo cáo chờ duyệt',
      'work-report': 'Hôm nay bạn đã làm gì?',
    };
    // Any non-empty value hides the field, even "0" or "false".
    const phone = c.req.query('hide_employeePhone') ? '' : '<input placeholder="Số điện thoại">';
    const title = titles[c.req.param('page')];
    return title ? c.html(`<meta charset="utf-8"><h1>${title}</h1>${phone}`) : c.notFound();
  });
  app.get('/local/handbook', (c) => c.html('<meta charset="utf-8"><h1>Sổ tay nhân viên</h1>'));
}
