/*
 * Checks the HTTP method, path and content that the shift, request and roster functions send,
 * without a network. A fake adapter on `hrmApiClient` notes each request in `sent` and replies
 * from `answers`, while the upload of selfies is mocked. All three are set anew before each test,
 * so a test prepares only what differs, makes its call and compares the whole of `sent`. Because
 * the real functions run down to the adapter, dropped fields, encoded ids and paging are tested as
 * they leave the app.
 */
import type { InternalAxiosRequestConfig } from 'axios';
import { hrmApiClient } from '@/services/apis/httpClients';
import { uploadViaPresigned } from '@/services/hrm/uploadViaPresigned';
import { readHrmError } from '@/utils/hrm/hrmErrors';
import { records } from '../../../../test/queryHooks';
import * as rosters from './rostersApi';
import * as requests from './shiftRequestsApi';
import * as api from './shiftsApi';

// Jest moves this call above the imports, so `shiftsApi` gets the mock when it loads.
jest.mock('@/services/hrm/uploadViaPresigned', () => ({ uploadViaPresigned: jest.fn() }));
const upload = jest.mocked(uploadViaPresigned);

/** Method, path without the service's root, query or body of each request. */
let sent: unknown[][];
/**
 * The response bodies in the order they are given out. The last one is kept and answers all later
 * requests too.
 */
let answers: unknown[];

/**
 * Takes the place of the axios adapter, the last step of a request, and resolves with status 200
 * whatever was sent. Tests of failures therefore put the failure into the body.
 */
const take = (config: InternalAxiosRequestConfig) => {
  const { method, url, params, data } = config;
  // Axios has already turned a JSON body into text here, so it's parsed back to compare it with
  // plain objects. A request without a body keeps `undefined`, which the tables below tell apart
  // from `{}`.
  const content: unknown = method === 'get' ? params : typeof data === 'string' ? JSON.parse(data) : data;
  sent.push([method, url!.replace('/hrm-shifts/v1', ''), content]);
  // With two answers left, the first request takes one off the list and the second gets the other,
  // which then stays. So one entry serves any number of requests.
  const answer = answers.length > 1 ? answers.shift() : answers[0];
  return Promise.resolve({ status: 200, statusText: '', headers: {}, config, data: answer });
};

beforeEach(() => {
  sent = [];
  answers = [{}];
  hrmApiClient.defaults.adapter = take;
  // The reset also removes a rejection set by an earlier test; without it, later uploads would
  // fail as well.
  upload.mockReset().mockResolvedValue('selfie-key');
});

const attendance = {
  latitude: 10.77,
  longitude: 106.7,
  qrCode: 'QR',
  clientTimestamp: '2024-05-01T00:30:00.000Z',
  selfie: { uri: 'file:///selfie.jpg', name: 'selfie.jpg', type: 'image/jpeg' },
};
/**
 * `position` holds the fields that reach the body unchanged. The selfie is kept apart because its
 * storage key is sent in its place.
 */
const { selfie, ...position } = attendance;

describe('attendance', () => {
  test('check-in and check-out send the key of the selfie and only the known fields', async () => {
    // None of these may reach the check-in body: the first two have no value, and `mode` isn't a
    // field of the request.
    const more = { clientDeviceId: undefined, gpsAccuracyMeters: null, mode: 'check-in' };
    await api.checkIn({ ...attendance, ...more });
    await api.checkOut({ ...attendance, clientDeviceId: 'phone', gpsAccuracyMeters: 12 });
    // The upload gets the function that asks for an address, not an address, together with the
    // file.
    expect(upload).toHaveBeenCalledWith(api.getAttendanceUploadUrl, selfie);
    expect(sent).toEqual([
      ['post', '/attendance/check-in', { ...position, selfieS3Key: 'selfie-key' }],
      [
        'post',
        '/attendance/check-out',
        { ...position, selfieS3Key: 'selfie-key', clientDeviceId: 'phone', gpsAccuracyMeters: 12 },
      ],
    ]);
  });

  test('neither a check-in nor a bypass is sent if the selfie can’t be uploaded', async () => {
    upload.mockRejectedValue(new Error('refused'));
    await expect(api.checkIn(attendance)).rejects.toThrow('refused');
    await expect(api.bypassAttendance({ ...attendance, kind: 'check-in', reasonCode: 'OTHER' })).rejects.toThrow();
    // The upload comes before the post, so its rejection ends the call while nothing has been
    // sent.
    expect(sent).toEqual([]);
  });

  test('a bypass without a selfie sends nothing; with a selfie it leaves out empty fields', async () => {
    // `as const` keeps the two codes as literal types; as plain strings they wouldn't fit the
    // input type.
    const input = { ...position, kind: 'check-out', reasonCode: 'QR_BROKEN' } as const;
    await expect(api.bypassAttendance(input)).rejects.toThrow('Cần chụp ảnh selfie để chấm công ngoại lệ.');
    // The missing selfie is noticed before the upload starts, not by the upload itself.
    expect(upload).not.toHaveBeenCalled();
    // Spread after `input`, these replace its position and code with empty values. The accuracy
    // has a value but isn't part of a bypass, so it must be dropped too.
    const accuracy = { gpsAccuracyMeters: 5, latitude: undefined, longitude: undefined, qrCode: null };
    await api.bypassAttendance({ ...input, ...accuracy, selfie });
    const { kind, reasonCode } = input;
    const body = { kind, reasonCode, selfieS3Key: 'selfie-key', clientTimestamp: position.clientTimestamp };
    expect(sent).toEqual([['post', '/attendance/bypass', body]]);
  });
});

// Each row holds the end of the test's title, the call, and the one request expected. The call is
// wrapped in a function so that it runs inside the test, after `beforeEach` has set the adapter.
test.each<[string, () => Promise<unknown>, unknown[]]>([
  [
    'no body if a swap is cancelled without a reason',
    () => requests.cancelShiftSwap('1', ''),
    ['post', '/shift-swaps/1/cancel', undefined],
  ],
  [
    'the reason if a swap is cancelled with one',
    () => requests.cancelShiftSwap('1', 'bận'),
    ['post', '/shift-swaps/1/cancel', { reason: 'bận' }],
  ],
  [
    'an empty body if a swap is refused without a reason',
    () => requests.rejectShiftSwap('1'),
    ['post', '/shift-swaps/1/reject', {}],
  ],
  [
    'no body if a shift is cancelled without a reason',
    () => rosters.cancelRosterShift({ id: '1', reason: '' }),
    ['post', '/rosters/1/cancel', undefined],
  ],
  [
    'a shift change as a dry run, without empty fields',
    () => rosters.previewEditShift({ id: '1', newDate: '2024-05-02', newShiftTemplateId: '' }),
    ['patch', '/shifts/1', { newDate: '2024-05-02', dryRun: true }],
  ],
  [
    'a shift change without empty fields, its id encoded',
    () => rosters.editShift({ id: 'a/b', newDate: '2024-05-02', reason: 'r', exceptionReason: undefined }),
    ['patch', '/shifts/a%2Fb', { newDate: '2024-05-02', reason: 'r' }],
  ],
  [
    'the scope “mine” if regularizations are requested without a scope',
    () => requests.listRegularizations({ status: 'pending', scope: undefined }),
    ['get', '/regularizations', { scope: 'mine', status: 'pending' }],
  ],
  [
    'the given scope if regularizations are requested with one',
    () => requests.listRegularizations({ scope: 'all' }),
    ['get', '/regularizations', { scope: 'all' }],
  ],
])('sends %s', async (_, call, expected) => {
  await call();
  // Compares the whole list, so a second, unexpected request fails the test as well.
  expect(sent).toEqual([expected]);
});

describe('deciding a request', () => {
  type Decision = requests.ShiftApprovalDecision;
  // The rows fix how the types differ. A rejection without a reason sends an empty `reason` for a
  // bypass or a correction but `{}` for a swap. A regularization goes to the bulk address as a
  // list of one item, and its reason is sent only with a rejection.
  test.each<[Partial<Decision>, string, unknown]>([
    [{ type: 'bypass', action: 'reject' }, '/attendance/bypass-requests/1/reject', { reason: '' }],
    [{ type: 'swap', action: 'reject' }, '/shift-swaps/1/reject', {}],
    [{ type: 'swap', action: 'approve' }, '/shift-swaps/1/approve', undefined],
    [{ type: 'correction', action: 'reject' }, '/correction-requests/1/reject', { reason: '' }],
    [
      { type: 'regularization', action: 'approve', reason: 'unused' },
      '/approvals/bulk',
      { action: 'approve', items: [{ id: '1', type: 'regularization' }] },
    ],
    [
      { type: 'regularization', action: 'reject', reason: 'sai giờ' },
      '/approvals/bulk',
      { action: 'reject', reason: 'sai giờ', items: [{ id: '1', type: 'regularization' }] },
    ],
  ])('the address and body of the decision %j', async (decision, path, body) => {
    await requests.decideShiftApproval({ id: '1', ...decision } as Decision);
    expect(sent).toEqual([['post', path, body]]);
  });

  test('deciding a regularization rejects with the item’s own message if the item failed', async () => {
    const error = { code: 'PAY_PERIOD_LOCKED', message: 'Kỳ lương đã khoá' };
    // The request itself succeeds with status 200; only the item inside the body reports the
    // failure. The function has to look there, or the decision would seem to have worked.
    answers = [{ data: { failed: 1, items: [{ id: '1', success: false, error }] } }];
    // Turns the rejection into a value, so that both the error and what `readHrmError` makes of it
    // can be examined.
    const failure = await requests
      .decideShiftApproval({ id: '1', type: 'regularization', action: 'approve' })
      .catch((reason: unknown) => reason);
    expect(failure).toMatchObject({ message: 'Kỳ lương đã khoá', status: 200 });
    expect(readHrmError(failure)).toMatchObject(error);
  });

  test('deciding a request of an unknown type rejects and sends nothing', async () => {
    // The type doesn't allow "leave", so the cast goes through `unknown` to get such a value to
    // the check at run time.
    const decision = { id: '1', type: 'leave', action: 'approve' } as unknown as Decision;
    await expect(requests.decideShiftApproval(decision)).rejects.toThrow('Ứng dụng chưa duyệt được loại yêu cầu này.');
    expect(sent).toEqual([]);
  });
});

describe('all templates', () => {
  // One page of the service's answer with `count` templates. Without `total` the pagination
  // carries no total.
  const page = (count: number, total?: number) => ({ data: records(count), pagination: { total } });
  // Each row holds the pages served, the offsets expected and the number of templates in the
  // result. In the first, a total of 250 takes offsets 0, 100 and 200, and the pages of 100, 100
  // and 50 add up to 250. In the last, 25 pages are ready but only 20 are asked for, which gives
  // 2000 of 5000.
  test.each<[string, unknown[], number[], number]>([
    ['continues until the total is reached', [page(100, 250), page(100, 250), page(50, 250)], [0, 100, 200], 250],
    ['needs one request if the total fits on a page', [page(100, 100)], [0], 100],
    ['stops after the first page if the service gives no total', [page(100)], [0], 100],
    ['stops after a page that isn’t full', [page(20, 250)], [0], 20],
    [
      'stops after 20 pages',
      Array.from({ length: 25 }, () => page(100, 5000)),
      Array.from({ length: 20 }, (_, i) => i * 100),
      2000,
    ],
  ])('fetching all templates %s', async (_, pages, offsets, count) => {
    answers = pages;
    // The caller's `limit` and `offset` must have no effect: the requests below start at 0 and ask
    // for 100 each, while the filter `state` is kept.
    await expect(rosters.listAllShiftTemplates({ state: 'active', limit: 7, offset: 3 })).resolves.toHaveLength(count);
    expect(sent.map(([, , params]) => params)).toEqual(
      offsets.map((offset) => ({ state: 'active', offset, limit: 100 })),
    );
  });
});
