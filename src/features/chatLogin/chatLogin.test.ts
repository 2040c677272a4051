/*
 * Checks the parts of the chat sign-in that need no screen: reading and building links, sorting
 * scanned codes, talking to the chat server and fetching a ticket. The employees API and the
 * global fetch are replaced, so each case queues the answer it needs before the call that uses it
 * it up. The tables pair an input with the expected result, and the refusals matter as much as the
 * successes.
 */
import {
  buildErrorCallbackUrl,
  buildTicketCallbackUrl,
  chatLoginLinkParams,
  parseChatLoginRequest,
} from './chatLoginLink';
import { fetchQrDevice, QR_FAILED_MESSAGE, sendQrTicket } from './chatServer';
import { chatTicketErrorMessage, fetchChatTicket } from './chatTicket';
import { classifyScannedQr } from './classifyScannedQr';

/**
 * The name starts with “mock” because Jest moves jest.mock above the constants and lets its
 * factory refer only to outside variables named so.
 */
const mockRequestChatTicket = jest.fn();
jest.mock('@/features/hrm/employees/employeesApi', () => ({
  requestChatTicket: (body: unknown) => mockRequestChatTicket(body),
}));

const code = 'c'.repeat(43);
/**
 * Mixes an upper-case letter, an underscore, a hyphen and a digit, to cover the characters an id
 * may hold, and is filled up to the required 43.
 */
const qr = 'Q_-9'.padEnd(43, 'q');
const state = 's'.repeat(8);

// The third column lists only the fields that matter, as toMatchObject ignores the others;
// undefined means that the request must be refused. The state is tested on both sides of its
// limits: 128 passes, 7 and 129 don't.
test.each<[string, Record<string, string | string[]>, object | undefined]>([
  ['from an app is accepted', { code_challenge: code, state }, { kind: 'app', codeChallenge: code, state }],
  ['with the longest possible state is accepted', { code_challenge: code, state: 's'.repeat(128) }, { kind: 'app' }],
  ['with a state that is too short is refused', { code_challenge: code, state: 's'.repeat(7) }, undefined],
  ['with a state that is too long is refused', { code_challenge: code, state: 's'.repeat(129) }, undefined],
  ['with a challenge that is too short is refused', { code_challenge: code.slice(1), state }, undefined],
  ['with a challenge that contains “é” is refused', { code_challenge: `${code.slice(1)}é`, state }, undefined],
  ['without a challenge is refused', { state }, undefined],
  ['from a computer is accepted', { code_challenge: code, qr }, { kind: 'qr', codeChallenge: code, qrId: qr }],
  ['from a computer with a state is accepted', { code_challenge: code, qr, state }, { kind: 'qr' }],
  [
    'from a computer with an invalid id is refused, even with a state',
    { code_challenge: code, qr: '../x', state },
    undefined,
  ],
  ['with an empty computer id counts as one from an app', { code_challenge: code, qr: '', state }, { kind: 'app' }],
  ['with lists as parameters is accepted', { code_challenge: [code, 'x'], state: [state] }, { kind: 'app' }],
])('a chat login %s', (_case, params, request) => {
  if (request) expect(parseChatLoginRequest(params)).toMatchObject(request);
  else expect(parseChatLoginRequest(params)).toBeUndefined();
});

test('link parameters are encoded like those of a web form', () => {
  // Of a repeated parameter the last one wins, since Object.fromEntries overwrites the earlier: a
  // ends as “3”, not “1 2”.
  expect(chatLoginLinkParams('velm-staff://chat-login?a=1+2&b=%C3%A9&a=3')).toEqual({ a: '3', b: 'é' });
  // The question mark belongs to the required start of the link. With nothing after it the result
  // is an empty object, which is truthy, so classifyScannedQr still takes the text for a chat
  // login.
  expect(chatLoginLinkParams('velm-staff://chat-login?')).toEqual({});
  expect(chatLoginLinkParams('velm-staff://chat-login')).toBeUndefined();
  // The start is compared case-sensitively.
  expect(chatLoginLinkParams('VELM-staff://chat-login?a=1')).toBeUndefined();
  // The slash in the ticket must be escaped, or the link would not be a properly encoded form.
  expect(buildTicketCallbackUrl('a/b', state)).toBe(`velmchat://staff-login?ticket=a%2Fb&state=${state}`);
  expect(buildErrorCallbackUrl(state, 'Bạn thử lại')).toBe(
    `velmchat://staff-login?error=denied&error_description=B%E1%BA%A1n+th%E1%BB%AD+l%E1%BA%A1i&state=${state}`,
  );
});

// HANDOVER counts only in capitals and with exactly three fields; a fourth field makes the same
// text a table. The table codes are Base64, and one has four more characters behind it that must
// not change the result.
test.each([
  [`velm-staff://chat-login?qr=${qr}`, 'chat-login'],
  ['HANDOVER%S-12%1714550400000', 'handover'],
  ['handover%S-12%1714550400000', 'other'],
  ['HANDOVER%S-12%1%2', 'table'],
  [`${btoa('1%23%4%Bàn 5')}`, 'table'],
  [`${btoa('1%23%456%Table 50')}`.concat('x7k2'), 'table'],
  [btoa('a%b'), 'other'],
  ['NH01-CONG-CHINH', 'other'],
])('the scanned text %s is classified as %s', (text, kind) => expect(classifyScannedQr(text)).toBe(kind));

describe('the chat server', () => {
  const fetched = jest.spyOn(globalThis, 'fetch');
  // A string is sent as it stands, so a case can answer with something that isn't JSON. Other
  // bodies are serialised.
  const answer = (body: unknown, status = 200) =>
    fetched.mockResolvedValueOnce(new Response(typeof body === 'string' ? body : JSON.stringify(body), { status }));
  // Without an offset this is read as local time, and dayjs formats in local time too, so the
  // expected clock times don't depend on the machine's zone.
  const now = new Date('2024-05-01T10:00:00').getTime();

  // The creation time is now minus the part of the 120 seconds already used. With 30 left, 90 have
  // passed: 09:58:30, shown as 09:58. Null becomes 0 and gives 09:58 as well, while a missing or
  // unreadable number leaves the time out.
  test.each([
    [{ device: 'Chrome trên Windows', expires_in: 30 }, 'Chrome trên Windows · tạo lúc 09:58'],
    [{ device: '', expires_in: '120' }, 'Máy tính · tạo lúc 10:00'],
    [{ expires_in: null }, 'Máy tính · tạo lúc 09:58'],
    [{ device: 'Mac' }, 'Mac'],
    [{ device: 'Mac', expires_in: 'sớm' }, 'Mac'],
  ])('the waiting computer is described from the answer %j', async (body, line) => {
    answer(body);
    expect(await fetchQrDevice(qr, now)).toBe(line);
  });

  test.each([
    [{ error: 'Mã QR đã hết hạn' }, 'Mã QR đã hết hạn'],
    [{ error: '' }, QR_FAILED_MESSAGE],
    ['<html>', QR_FAILED_MESSAGE],
  ])('a refusal shows the server’s reason, or else the app’s own: %j', async (body, message) => {
    answer(body, 410);
    await expect(sendQrTicket(qr, 'ticket')).rejects.toThrow(message);
  });

  test.each([
    ['a lost connection', () => fetched.mockRejectedValueOnce(new TypeError('Network request failed'))],
    ['the login page of a Wi-Fi', () => answer('<!DOCTYPE html><html></html>')],
  ])('%s makes both requests fail with a message about the connection', async (_, happens) => {
    const message = 'Không kết nối được với VELM Chat. Bạn kiểm tra mạng rồi thử lại nhé.';
    // Each call queues one answer only, so it is repeated before the second request.
    happens();
    await expect(fetchQrDevice(qr)).rejects.toThrow(message);
    happens();
    await expect(sendQrTicket(qr, 'ticket')).rejects.toThrow(message);
  });

  test('the chat server is never sent the person’s token', async () => {
    answer('');
    await sendQrTicket(qr, 'ticket');
    const [url, init] = fetched.mock.lastCall!;
    // The character before /plugins may not be a slash: the host's trailing slashes must have been
    // removed before the path was added.
    expect(String(url)).toMatch(new RegExp(`[^/]/plugins/vn.velm.chat/api/v1/login/qr/${qr}/ticket$`));
    // toEqual compares the headers as a whole, so an added Authorization header would fail the
    // test.
    expect(init).toEqual({
      method: 'POST',
      headers: { 'Content-Type': 'application/json' },
      body: '{"ticket":"ticket"}',
      signal: expect.any(AbortSignal),
    });
  });
});

test('an answer without a ticket counts as a failure', async () => {
  mockRequestChatTicket.mockResolvedValueOnce({ data: { data: { ticket: 'one' } } });
  expect(await fetchChatTicket(code)).toBe('one');
  // The ticket is missing at a different depth each time, down to a body that is no object. All
  // must reject, rather than resolve with undefined.
  for (const data of [{ data: {} }, { data: null }, {}, '']) {
    mockRequestChatTicket.mockResolvedValueOnce({ data });
    await expect(fetchChatTicket(code)).rejects.toThrow();
  }
});

// The service's text is shown for CHAT_NOT_ALLOWED alone. With another code, such as INTERNAL, or
// with a plain Error, the person sees the app's general message.
test.each([
  [
    { data: { error: { code: 'CHAT_NOT_ALLOWED', message: 'Bạn chưa có tài khoản chat' } } },
    'Bạn chưa có tài khoản chat',
  ],
  [{ data: { error: { code: 'INTERNAL', message: 'stack' } } }, 'Chưa đăng nhập được VELM Chat, bạn thử lại nhé.'],
  [new Error('no ticket'), 'Chưa đăng nhập được VELM Chat, bạn thử lại nhé.'],
])('a ticket request that fails with %j shows “%s”', (rejection, message) =>
  expect(chatTicketErrorMessage(rejection)).toBe(message),
);
