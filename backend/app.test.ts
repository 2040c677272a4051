/*
 * Serves the back end on a local port and sends it real HTTP requests, to check who gets in, which
 * faults strike and whom a push reaches. Two small endpoints, added through the callback of
 * `createBackEnd`, raise and read a counter. By that counter a test can tell a request stopped
 * before its handler from one that did its work but lost its answer. The counter goes back to 0
 * with the reset before each test, so the expected numbers hold in any order of tests.
 */
import type { Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { serve } from '@hono/node-server';
import { createBackEnd } from './app';
import { held } from './held';

const secret = 'local-development-secret';
const work = held(() => ({ done: 0 }));
let server: Server;
let url: string;

beforeAll(async () => {
  const app = createBackEnd((more) => {
    more.post('/fnb/v1/work', (c) => c.json({ data: ++work.value.done }));
    more.get('/hrm-test/v1/work', (c) => c.json({ data: work.value.done }));
  });
  // Port 0 lets the system choose a free port, which is known only once the server listens: hence
  // the wait before `address()`.
  server = serve({ fetch: app.fetch, port: 0 }) as Server;
  await new Promise((done) => server.once('listening', done));
  url = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
});
afterAll(() => void server.close());
beforeEach(() => fetch(`${url}/local/reset`, { method: 'POST' }));

const token = async (seconds = 60) => (await fetch(`${url}/local/token/1?seconds=${seconds}`)).text();
const send = (authorization: string, code = secret) =>
  fetch(`${url}/fnb/v1/work`, { method: 'POST', headers: { authorization, 'secret-code': code } });
const sendSignedIn = async () => send(`Bearer ${await token()}`);
const failNext = (fault: object) => fetch(`${url}/local/faults`, { method: 'POST', body: JSON.stringify(fault) });

test('a signed-in phone with the client secret is served', async () => {
  expect(await (await sendSignedIn()).json()).toEqual({ data: 1 });
});

test('a request without a valid token or client secret is refused and does nothing', async () => {
  // Header and signature come from a valid token and the forged expiry is far ahead, so only the
  // signature check can refuse this one.
  const [head, , signature] = (await token()).split('.');
  const forged = Buffer.from(JSON.stringify({ sub: 4, exp: 4e9 })).toString('base64url');
  for (const bad of ['', 'Bearer ', `Bearer ${await token(-1)}`, `Bearer ${head}.${forged}.${signature}`])
    expect((await send(bad)).status).toBe(401);
  // The token is valid here, so the 403 comes from the client secret alone.
  for (const code of ['', 'another']) expect((await send(`Bearer ${await token()}`, code)).status).toBe(403);
  expect(work.value.done).toBe(0);
  const hrm = await fetch(`${url}/hrm-test/v1/work`);
  expect([hrm.status, (await hrm.json()).error.code]).toEqual([401, 'UNAUTHORIZED']);
});

test('a refused or failed request does no work; a request whose answer is lost does', async () => {
  // Faults queue up: the first matching request gets the 409, the second the 500.
  await failNext({ path: '/fnb/', kind: 'refused', status: 409 });
  await failNext({ path: '/fnb/', kind: 'failed' });
  expect((await sendSignedIn()).status).toBe(409);
  expect((await sendSignedIn()).status).toBe(500);
  expect(work.value.done).toBe(0);

  await failNext({ path: '/fnb/', method: 'POST', kind: 'lost' });
  // The connection may break before or after the headers arrive, so reading the body belongs to
  // the same promise.
  await expect(sendSignedIn().then((response) => response.text())).rejects.toThrow();
  expect(work.value.done).toBe(1);
  expect((await sendSignedIn()).status).toBe(200);
});

test('only as many answers are slow as the test has asked for', async () => {
  await failNext({ path: '/fnb/', kind: 'slow', milliseconds: 300 });
  const start = performance.now();
  await sendSignedIn();
  // The 10 ms below the 300 asked for allow for timer rounding.
  expect(performance.now() - start).toBeGreaterThan(290);
  expect((await (await sendSignedIn()).json()).data).toBe(2);
});

test('a push reaches only the phones of its receivers', async () => {
  const leave = new AbortController();
  const stream = await fetch(`${url}/local/pushes/dev_2`, { signal: leave.signal });
  const reader = stream.body!.pipeThrough(new TextDecoderStream()).getReader();
  // Waiting for this first message makes sure that the phone is connected before anything is
  // pushed.
  expect((await reader.read()).value).toContain('ready');
  const push = (to: number[], title: string) =>
    fetch(`${url}/local/pushes`, { method: 'POST', body: JSON.stringify({ to, title, body: '', additionalData: {} }) });
  await push([1], 'Bàn 1');
  await push([1, 2], 'Bàn 2');
  expect((await reader.read()).value).toContain('Bàn 2');
  leave.abort();
});
