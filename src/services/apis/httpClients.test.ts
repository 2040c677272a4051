/*
 * Runs the real clients against a local HTTP server and checks what they send, what they reject
 * with and what reaches the crash reports. A test sets `answer`, makes a request and then looks at
 * `received`, at the failure or at `captured`. These variables and the clients' defaults are
 * shared by the tests, so `beforeEach` restores the answer, token, callback and recorded reports.
 * The tests can't run side by side within the file, because one request would overwrite the state
 * of another.
 */
import { createServer, type IncomingMessage, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { inspect } from 'node:util';
import * as Sentry from '@sentry/react-native';
import { receivedCount } from '@/utils/dropNulls';
import { getUserProfile } from './authApi';
import { setSession, setUnauthorizedCallback } from './clientSettings';
import { apiClient, hrmApiClient, vaskApiClient, vaskOpsMonitoringApiClient } from './httpClients';

/**
 * `jest.mocked` only adds types. `captureException` must already be a mock, or `mockClear` would
 * throw before the first test.
 */
const captured = jest.mocked(Sentry.captureException);
/**
 * The keys name the clients in the test tables. The monitoring client isn't among them and is
 * added by hand where a test needs it.
 */
const clients = { main: apiClient, hrm: hrmApiClient, vask: vaskApiClient };
let server: Server;
/** `text` is sent as it is, `body` as JSON. */
let answer: { status: number; body?: unknown; text?: string };
/**
 * Holds the latest request only, so read it after awaiting one request and before sending the
 * next.
 */
let received: IncomingMessage;

beforeAll(async () => {
  // The handler reads `answer` when a request arrives, so a test has to set it before calling the
  // client.
  server = createServer((request, response) => {
    received = request;
    // The cookie is a planted secret: the crash report test searches for it to prove that answer
    // headers don't leak it.
    response.writeHead(answer.status, { 'Content-Type': 'application/json', 'Set-Cookie': 'session=secret-0' });
    response.end(answer.text ?? JSON.stringify(answer.body));
  });
  // Port 0 lets the system choose a free port, which `address()` knows only once the server is
  // listening.
  await new Promise<void>((done) => server.listen(0, '127.0.0.1', done));
  const host = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
  apiClient.defaults.baseURL = host;
  hrmApiClient.defaults.baseURL = host;
  // These two clients carry a service path in their base URL. Only the host is replaced, so that
  // joining the path is still tested.
  for (const client of [vaskApiClient, vaskOpsMonitoringApiClient])
    client.defaults.baseURL = host + new URL(client.defaults.baseURL!).pathname;
});
afterAll(() => void server.close());
beforeEach(() => {
  captured.mockClear();
  answer = { status: 200, body: {} };
  setSession(null);
  setUnauthorizedCallback(undefined);
});

/**
 * Turns a rejection into a value. A request that unexpectedly succeeds gives undefined, which then
 * fails the comparison with an expected error.
 */
const failureOf = (request: Promise<unknown>) =>
  request.then(
    () => undefined,
    (error) => error,
  );

test('all clients send the token, join paths and write lists as their service reads them', async () => {
  setSession('TOKEN');
  await apiClient.get('/core/v1/x', { params: { id: [1, 2] } });
  expect(received.headers.authorization).toBe('Bearer TOKEN');
  // Decoding makes escaped and plain brackets compare equal. The main client repeats `id[]`,
  // whereas the monitoring client below repeats plain `id`.
  expect(decodeURIComponent(received.url!)).toBe('/core/v1/x?id[]=1&id[]=2');
  await vaskOpsMonitoringApiClient.get('/v1/x', { params: { id: [1, 2] } });
  expect(received.headers.authorization).toBe('Bearer TOKEN');
  expect(received.url).toBe('/vask-ops-monitoring/v1/x?id=1&id=2');
  // An empty token counts as none: the header is removed rather than sent as a bare `Bearer`.
  setSession('');
  for (const client of [...Object.values(clients), vaskOpsMonitoringApiClient]) {
    await client.get('/x');
    expect(received.headers.authorization).toBeUndefined();
  }
});

test('settings made before the clients exist reach them', () => {
  // The imports above have already created the clients. A separate module registry allows the
  // settings to be filled first and the clients to be created from them afterwards.
  jest.isolateModules(() => {
    const settings = jest.requireActual<typeof import('./clientSettings')>('./clientSettings');
    settings.setSession('TOKEN');
    settings.clientSettings.hrm.baseURL = 'https://hrm.example';
    const made = jest.requireActual<typeof import('./httpClients')>('./httpClients');
    const { apiClient, hrmApiClient, vaskApiClient, vaskOpsMonitoringApiClient } = made;
    for (const { defaults } of [apiClient, hrmApiClient, vaskApiClient, vaskOpsMonitoringApiClient])
      expect(defaults.headers.common.Authorization).toBe('Bearer TOKEN');
    expect(hrmApiClient.defaults.baseURL).toBe('https://hrm.example');
    // Nobody has set this base URL, so the client must keep its own.
    expect(vaskApiClient.defaults.baseURL).toMatch(/vask-task-execution\/$/);
  });
});

const general = 'Đã xảy ra lỗi. Vui lòng thử lại!';
// Rows give client, status, body and expected text. The main client reads the body's `message`,
// HRM prefers `error.message` and falls back to `message`, and Vask reads `error.message` alone.
// Only a 500 without a usable text gets the system text; a 502 gets the general one. In the HRM
// row with 422, `error.message` is a record, so it is skipped and "body" is shown.
test.each([
  ['main', 400, { message: 'Hết món' }, 'Hết món'],
  ['main', 500, { message: 'Hết món' }, 'Hết món'],
  ['main', 500, { message: '' }, 'Lỗi hệ thống. Vui lòng liên hệ tổng đài!'],
  ['main', 502, null, general],
  ['main', 422, { message: ['Thiếu tên'] }, general],
  ['hrm', 400, { message: 'body', error: { code: 'X', message: 'error' } }, 'error'],
  ['hrm', 400, { message: 'body' }, 'body'],
  ['hrm', 500, {}, 'Lỗi hệ thống HRM. Vui lòng thử lại sau!'],
  ['hrm', 404, 'text', general],
  ['hrm', 422, { message: 'body', error: { message: { name: 'Thiếu tên' } } }, 'body'],
  ['vask', 400, { error: { code: 'X', message: 'error' } }, 'error'],
  ['vask', 400, { message: 'body' }, general],
  ['vask', 500, { message: 'body' }, 'Lỗi hệ thống. Vui lòng thử lại sau!'],
] as const)('the %s client on %i with %j says "%s"', async (name, status, body, message) => {
  answer = { status, body };
  expect(await failureOf(clients[name].get('/x'))).toMatchObject({ error_code: status, message });
});

test('an HRM error contains status, code, details and body', async () => {
  const error = { code: 'FORBIDDEN', message: 'Không có quyền', details: { field: 'a' } };
  answer = { status: 403, body: { error } };
  expect(await failureOf(hrmApiClient.get('/x'))).toEqual({ ...error, error_code: 403, status: 403, data: { error } });
});

test('a request without an answer rejects with the general message', async () => {
  // Nothing is expected to listen on port 1, so the connection fails without an answer.
  const failure = await failureOf(apiClient.get('/x', { baseURL: 'http://127.0.0.1:1' }));
  // `toEqual` ignores undefined fields, so this also holds with `error_code` and `response`
  // present but undefined.
  expect(failure).toEqual({ message: general });
  expect(captured).toHaveBeenCalledTimes(1);
});

test.each(Object.entries(clients))('%s client: a login page or cut-off JSON is no answer', async (_, client) => {
  const loginPage = '\n<!DOCTYPE html><html><body>Wi-Fi</body></html>';
  const cutOff = ['{"data":{"id":1', '[{"id":1},', '"Đã l'];
  // Five answers for each client: the login page with 403, then the page and three cut-off texts
  // with 200. Even a success status must not let them through as data.
  for (const [status, text] of [
    [403, loginPage],
    ...[loginPage, ...cutOff].map((each) => [200, each] as const),
  ] as const) {
    answer = { status, text };
    const failure = (await failureOf(client.post('/x'))) as Record<string, unknown>;
    expect(failure.message).toBe(general);
    expect([failure.error_code, failure.status, failure.response, failure.data]).toEqual(Array(4).fill(undefined));
  }
  // Short bodies that must survive: an empty one and the bare text OK stay as they are, while a
  // quoted text and `null` are parsed as JSON.
  for (const [text, data] of [
    ['', ''],
    ['OK', 'OK'],
    ['"Đã lưu"', 'Đã lưu'],
    ['null', null],
  ] as const) {
    answer = { status: 200, text };
    expect((await client.post('/x')).data).toBe(data);
  }
});

test('nulls that a service leaves in lists of records or texts are removed', async () => {
  // Nulls go from `parts` and `days`, which hold records and texts. They stay in `hours`, a list
  // of numbers where the position may matter, and in the plain field `note`.
  const shift = { parts: [null, { from: 1 }, null], days: [null, '2026-10-05'], hours: [8, null], note: null };
  answer = { status: 200, body: { data: [null, { shifts: [shift, null], payments: [null] }] } };
  const { data } = await apiClient.get('/x');
  expect(data).toEqual({
    data: [{ shifts: [{ ...shift, parts: [{ from: 1 }], days: ['2026-10-05'] }], payments: [] }],
  });
  // One record is left, but the count still tells the two entries that the service sent.
  expect(receivedCount(data.data)).toBe(2);
});

test.each([{}, { data: null }, { data: { name: 'Thảo' } }])('a profile without an id fails: %j', async (body) => {
  answer = { status: 200, body };
  // The status is 200, yet the failure looks like one without an answer, because `getUserProfile`
  // throws `toApiError()` with no argument.
  expect(await failureOf(getUserProfile())).toEqual({ message: general });
});

test('401 ends the session only if the main client sent the current token', async () => {
  const signedOut = jest.fn();
  setUnauthorizedCallback(signedOut);
  answer = { status: 401, body: {} };
  // No token has been sent yet, so a 401 here means a failed sign-in, not an ended session.
  await failureOf(apiClient.post('/core/v1/auth/signIn'));
  setSession('TOKEN');
  await failureOf(hrmApiClient.get('/x'));
  await failureOf(vaskApiClient.get('/x'));
  // The request takes TOKEN when it is called, and the session then ends or changes before the 401
  // arrives. A late answer to the old token must not sign out the new session.
  for (const next of [null, 'NEXT']) {
    setSession('TOKEN');
    const late = failureOf(apiClient.get('/x'));
    setSession(next);
    await late;
  }
  expect(signedOut).not.toHaveBeenCalled();

  let rejected = false;
  // `rejected` changes only in the caller's `catch`, so finding it false here shows that the
  // callback runs before the caller sees the failure.
  signedOut.mockImplementation(() => expect(rejected).toBe(false));
  await apiClient.get('/x').catch(() => (rejected = true));
  expect(signedOut).toHaveBeenCalledTimes(1);
});

describe('crash reports', () => {
  /** Everything that a report could carry, however deep or hidden. */
  const reportText = () => inspect(captured.mock.calls, { depth: Infinity, showHidden: true });

  test('neither a crash report nor the error contains a secret', async () => {
    setSession('secret-1');
    // `setSession` touches only `Authorization`, so this header stays on the main client for the
    // tests that follow.
    apiClient.defaults.headers.common['Secret-Code'] = 'secret-2';
    answer = { status: 400, body: { message: 'Sai mật khẩu' } };
    // Matches all planted secrets: the cookie 0, the token 1, the header 2, the password 3 and the
    // one-time code 4.
    const secrets = /secret-[0-9]/;
    const auth = { username: 'a', password: 'secret-3' };
    const failures = [
      await failureOf(apiClient.post('/core/v1/auth/signIn', { phone: '09', password: 'secret-3' }, { auth })),
      await failureOf(apiClient.post('/core/v1/auth/forgotPassword', { verifyCode: 'secret-4', password: 'secret-3' })),
      await failureOf(hrmApiClient.get('/x', { headers: { 'X-Api-Key': 'secret-1' } })),
    ];
    expect(captured).toHaveBeenCalledTimes(3);
    expect(reportText()).not.toMatch(secrets);
    expect(inspect(failures, { depth: Infinity, showHidden: true })).not.toMatch(secrets);
    // The failure carries only these three fields, not the request, whose configuration would
    // contain the password and token.
    expect(Object.keys(failures[0].response)).toEqual(['status', 'headers', 'data']);
  });

  test('a crash report contains status, answer, address and body of the request', async () => {
    answer = { status: 409, body: { message: 'Bàn đã có khách' } };
    await failureOf(apiClient.post('/fnb/v1/staff/order/updateTable', { table: 7 }));
    const [error, { extra }] = captured.mock.calls[0] as unknown as [Error, { extra: Record<string, unknown> }];
    expect(error).toMatchObject({ name: 'AxiosError', code: 'ERR_BAD_REQUEST' });
    // The body appears in `config` as the JSON text that was sent, not as the object.
    expect(extra).toMatchObject({
      status: 409,
      data: answer.body,
      config: { url: '/fnb/v1/staff/order/updateTable', data: '{"table":7}' },
    });
  });

  test('suppressReportOn403 keeps a 403 out of the crash reports, but not a 404', async () => {
    // Both failures still reach the caller with their status; the single report counted below
    // belongs to the 404.
    for (const status of [403, 404]) {
      answer = { status, body: {} };
      expect(await failureOf(hrmApiClient.get('/x', { suppressReportOn403: true }))).toMatchObject({ status });
    }
    expect(captured).toHaveBeenCalledTimes(1);
  });

  test('redactReportBody keeps personal data out of the crash report', async () => {
    // The marker is planted in the answer, the address, the body and the parameters, so each way
    // into the report is covered.
    answer = { status: 400, body: { error: { message: 'PERSON' } } };
    await failureOf(
      hrmApiClient.post(
        '/hrm-recruitment/v1/x?q=PERSON',
        { a: 'PERSON' },
        { params: { b: 'PERSON' }, redactReportBody: true },
      ),
    );
    expect(reportText()).not.toContain('PERSON');
    // Method and path remain in the message to identify the request, but the query `?q=PERSON` is
    // cut off.
    expect(captured.mock.calls[0]![0]).toMatchObject({
      message: 'Request failed with status code 400 (POST /hrm-recruitment/v1/x)',
      code: 'ERR_BAD_REQUEST',
    });
  });
});
