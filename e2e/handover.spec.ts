/*
 * Plays the handover of collected cash from a cashier to a manager, with a page of its own for
 * each when both take part. The tests drive the screens, and where the booking matters they
 * compare it with what the service reports through `held`. Faults set on `backEnd` spoil chosen
 * requests until they are spent or `mend` is called, so each has to be set before the step that it
 * should hit. The amounts build on each other: the cashier starts with 1.056.000 in cash, and
 * `collect` adds 921.000, which makes 1.977.000.
 */
import { readFileSync } from 'node:fs';
import type { Locator, Page } from '@playwright/test';
import { prepareZXingModule, readBarcodes } from 'zxing-wasm/reader';
import {
  type BackEnd,
  expect,
  holdRequests,
  leaveAndComeBack,
  openScreen,
  reopenScreen,
  signIn,
  test,
} from './fixtures';

// The reader's WebAssembly comes from the installed package, so decoding needs no download. This
// has to run before the first `readBarcodes`, which loads the module. `.buffer` is the whole
// memory under the Buffer, which equals the file only if Node didn't take it from its shared pool
// for small buffers.
prepareZXingModule({
  overrides: { wasmBinary: readFileSync(require.resolve('zxing-wasm/reader/zxing_reader.wasm')).buffer as ArrayBuffer },
});

/**
 * Prefix of the cashier's routes, used for direct requests, faults and URL patterns alike. The
 * confirmation is an admin route and doesn't share it.
 */
const path = '/fnb/v1/staff/payment';
const confirmPath = '/fnb/v1/admin/payment/confirmHandover';
/**
 * `exact` keeps a string from matching longer labels. Playwright ignores it for a regular
 * expression, so the patterns passed here mark the start of the label with ^ themselves.
 */
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });
/**
 * Matches a part of the dialog's text and ignores case, so a test can name just the words that
 * matter, such as an amount.
 */
const dialog = (page: Page, text: string) => page.getByRole('dialog').filter({ hasText: text });
/**
 * Searches every open dialog. Playwright refuses to click when several buttons match, so a second
 * dialog with the same answer makes the test fail.
 */
const answer = (page: Page, name: string) => page.getByRole('dialog').getByRole('button', { name, exact: true });
const qrCode = (page: Page) => page.getByRole('img', { name: /^HANDOVER%/ });

/** Reads the QR code off the screen, as a camera would. */
async function scanOff(code: Locator): Promise<string> {
  // The screenshot is a PNG file, which `readBarcodes` decodes itself. If it finds no code,
  // `found` is undefined and reading its text throws, which fails the calling test here.
  const [found] = await readBarcodes(new Uint8Array(await code.screenshot()));
  return found!.text;
}

type Session = { session_code: string; status: string; cash_amount: number };
/**
 * Asks the service directly as the cashier, so the result doesn't depend on what a screen
 * currently shows. A confirmed session is still returned as `session` and is also in
 * `session_history`.
 */
const held = async (backEnd: BackEnd) =>
  (
    await backEnd.request<{ data: { session: Session; session_history: Session[] } }>(
      'cashier',
      'GET',
      `${path}/handoverInfo`,
    )
  ).data;

/** The cashier takes cash for the order at table 08. */
const collect = (backEnd: BackEnd) =>
  backEnd.request('cashier', 'POST', `${path}/collectMoney`, {
    order_id: 104,
    payments: [
      {
        payment_method_id: 1,
        received_amount: 921_000,
        total_amount: 921_000,
        tipped_amount: 0,
        returned_amount: 0,
        reduced_for_customer_amount: 0,
      },
    ],
  });

test('cash is collected, handed over by a scanned code and confirmed, and the report shows it', async ({
  page,
  newPhone,
  backEnd,
  showCode,
}) => {
  await signIn(page, 'cashier');
  await openScreen(page, '/(screens)/collect-money/104');
  await button(page, 'Thu tiền').click();
  await answer(page, 'OK').click();
  await page.getByTestId('Tab/account').click();
  await button(page, /^Thông tin bàn giao/).click();
  await button(page, 'Bàn giao tiền').click();
  // A hurried double tap has to end in one request. The amount is the 1.056.000 from before plus
  // the 921.000 just collected.
  await button(page, 'Bàn giao 1.977.000').dblclick();
  await expect(page.getByText('Yêu cầu bàn giao đã tạo')).toBeVisible();
  // Kept for the comparison after the manager's scan: the code on the cashier's screen has to stay
  // the same while somebody is scanning it.
  const drawn = await qrCode(page).getAttribute('aria-label');
  // The text is decoded from the drawn pixels and not copied from the label, so an unreadable code
  // fails the test. It has to be handed over before the manager opens the scanner.
  showCode(await scanOff(qrCode(page)));

  const manager = await newPhone();
  await signIn(manager, 'manager');
  await openScreen(manager, '/qr-scanner');
  await expect(manager.getByText('Tiền mặt bàn giao:')).toBeVisible();
  await expect(manager.getByText('1.977.000').first()).toBeVisible();
  expect(await qrCode(page).getAttribute('aria-label')).toBe(drawn);
  await button(manager, 'Xác nhận nhận tiền').dblclick();
  await expect(dialog(manager, 'Bạn có chắc chắn muốn xác nhận nhận 1.977.000 ?')).toBeVisible();
  await answer(manager, 'Xác nhận').click();
  await expect(dialog(manager, 'Xác nhận nhận tiền thành công')).toBeVisible();
  // Without `exact`, longer texts that contain these words would match too.
  await expect(manager.getByText('Đã xác nhận', { exact: true })).toBeVisible();

  // The push reaches two open screens of the cashier, but only one dialog may appear.
  await expect(dialog(page, 'Quản lý đã xác nhận nhận tiền bàn giao.')).toBeVisible();
  await answer(page, 'OK').click();
  await expect(page).toHaveURL(/\/handover-info$/);
  await expect(page.getByRole('dialog')).toBeHidden();
  await expect(page.getByText('Phạm Hoàng Ngọc Anh').first()).toBeVisible();
  // Screens further down can still be in the page with the same button, so the last one is taken.
  await button(page, 'Quay lại').last().click();
  await button(page, /^Báo cáo của tôi/).click();
  await expect(page.getByText('Đã bàn giao')).toBeVisible();
  const { session, session_history } = await held(backEnd);
  expect(session).toMatchObject({ status: 'CONFIRMED', cash_amount: 1_977_000 });
  // One earlier session and this one. A second booking caused by the double taps would make it
  // three.
  expect(session_history).toHaveLength(2);
});

test('the report refetches today’s money each time it opens, and shows that it is loading', async ({
  page,
  backEnd,
}) => {
  const report = `${path}/myReports`;
  const collected = (amount: string) => page.getByText(amount, { exact: true }).first();
  await signIn(page, 'cashier');
  await expect(page).toHaveURL(/hrm-home/);
  const open = () => reopenScreen(page, '/(screens)/my-reports');
  const leave = async () => {
    await button(page, 'Quay lại').last().click();
    // Waits until the report is really left, so that the next `open` can't start while it is still
    // showing.
    await expect(page).not.toHaveURL(/my-reports/);
  };
  await open();
  await expect(collected('1.584.000')).toBeVisible();
  await leave();

  // The cashier takes money on another phone.
  await collect(backEnd);
  // Inside this test `answer` is not the dialog helper but the function that releases the held
  // requests. Holding has to begin before the report opens, or the reply could arrive before the
  // loading sign is seen. The trailing * covers the query string.
  const answer = await holdRequests(page, `**${report}*`);
  await open();
  await expect(page.getByLabel('Đang tải lại')).toBeVisible();
  answer();
  // 1.584.000 from the first visit plus the 921.000 taken meanwhile.
  await expect(collected('2.505.000')).toBeVisible();
  await expect(page.getByLabel('Đang tải lại')).toBeHidden();
});

test('a report that was opened in the evening keeps its day after midnight', async ({ page }) => {
  // Moving the time by seven hours and reading the UTC date gives the day in the +07:00 zone:
  // 18:30 UTC becomes 01:30 of the next day.
  const isoDay = (time: number) => new Date(time + 7 * 3_600_000).toISOString().slice(0, 10);
  const midnight = Date.parse(`${isoDay(Date.now())}T00:00:00+07:00`);
  // The page's clock starts at 23:59 of the day before. It has to be installed before the app
  // loads, so that the app never sees the real time.
  await page.clock.install({ time: midnight - 60_000 });
  await signIn(page, 'cashier');
  // One millisecond before midnight still belongs to the previous day, so this waits for a report
  // of that day. If the app moved on to the new day, the second wait would time out.
  const asked = () => page.waitForRequest((request) => request.url().includes(`start_date=${isoDay(midnight - 1)}`));
  // The wait starts before the screen opens, because it notices only requests sent from then on.
  const opened = asked();
  await openScreen(page, '/(screens)/my-reports');
  await opened;
  // Two minutes on from 23:59 it is 00:01 of the next day.
  await page.clock.fastForward(120_000);
  const renewed = asked();
  await leaveAndComeBack(page);
  await renewed;
});

test('a handover is requested, cancelled, requested again and booked once although answers get lost', async ({
  page,
  newPhone,
  backEnd,
}) => {
  await signIn(page, 'cashier');
  await openScreen(page, '/(screens)/handover-cash');
  await backEnd.fault({ path: `${path}/handoverCash`, kind: 'lost' });
  await button(page, 'Bàn giao 1.056.000').click();
  await expect(page.getByText('Yêu cầu bàn giao đã tạo')).toBeVisible();

  await backEnd.fault({ path: `${path}/cancelHandover`, kind: 'lost' });
  // Fails more than once, since the screen may be refetching at the same time.
  await backEnd.fault({ path: `${path}/handoverInfo`, kind: 'loginPage', times: 99 });
  await button(page, 'Hủy yêu cầu bàn giao').click();
  await answer(page, 'Hủy bàn giao').click();
  // With the answer to the cancellation lost and the session unreadable, the app can't tell
  // whether it worked and has to say so.
  await expect(dialog(page, 'Chưa rõ kết quả')).toBeVisible();
  await backEnd.mend();
  await answer(page, 'OK').click();
  // Trying again has to end in a plain success, whatever became of the first attempt.
  await button(page, 'Hủy yêu cầu bàn giao').click();
  await answer(page, 'Hủy bàn giao').click();
  await expect(dialog(page, 'Đã hủy yêu cầu bàn giao.')).toBeVisible();
  await answer(page, 'OK').click();
  expect((await held(backEnd)).session.status).toBe('COLLECTING');

  await button(page, 'Bàn giao 1.056.000').click();
  await expect(qrCode(page)).toBeVisible();
  // Read once the QR code is visible, since the request has been made by then. The manager opens
  // the session by this code instead of scanning it.
  const { session_code } = (await held(backEnd)).session;
  const manager = await newPhone();
  await signIn(manager, 'manager');
  await openScreen(manager, `/(screens)/confirm-handover?session_code=${session_code}`);
  await backEnd.fault({ path: confirmPath, kind: 'lost' });
  await button(manager, 'Xác nhận nhận tiền').click();
  await answer(manager, 'Xác nhận').click();
  // The dialog doesn't say who has confirmed the handover: a colleague may have been faster.
  await expect(dialog(manager, 'Phiên bàn giao này đã được xác nhận.')).toBeVisible();
  // `toMatchObject` compares the length of an array as well, and {} accepts any object. So there
  // must be exactly two sessions with this one first, and a second booking would fail.
  expect(await held(backEnd)).toMatchObject({
    session: { status: 'CONFIRMED', cash_amount: 1_056_000 },
    session_history: [{ session_code }, {}],
  });

  // If the cashier's phone has missed the push, coming back to the app shows the confirmation.
  await leaveAndComeBack(page);
  await expect(dialog(page, 'Quản lý đã xác nhận nhận tiền bàn giao.')).toBeVisible();
});

test('a handover whose amount changes while the manager counts is confirmed with the new amount', async ({
  page,
  newPhone,
  backEnd,
}) => {
  // The request is made without a phone, since `page` belongs to the manager in this test and the
  // cashier's phone joins later.
  await backEnd.request('cashier', 'POST', `${path}/handoverCash`, { cash_amount: 1_056_000 });
  const { session_code } = (await held(backEnd)).session;
  await signIn(page, 'manager');
  await openScreen(page, `/(screens)/confirm-handover?session_code=${session_code}`);
  await button(page, 'Xác nhận nhận tiền').click();
  // This dialog stays open while the cashier cancels, so the answer given to it below comes too
  // late and has to be refused.
  await expect(dialog(page, 'xác nhận nhận 1.056.000')).toBeVisible();

  const cashier = await newPhone();
  await signIn(cashier, 'cashier');
  await openScreen(cashier, '/(screens)/handover-info');
  await button(cashier, 'Hủy yêu cầu').click();
  await answer(cashier, 'Hủy yêu cầu').click();
  await expect(dialog(cashier, 'Đã hủy yêu cầu bàn giao tiền')).toBeVisible();
  await answer(cashier, 'OK').click();
  await answer(page, 'Xác nhận').click();
  await expect(dialog(page, 'Phiên bàn giao này không còn chờ xác nhận.')).toBeVisible();
  await answer(page, 'OK').click();
  await expect(page.getByText('Đang thu tiền')).toBeVisible();

  await backEnd.request('cashier', 'POST', `${path}/handoverCash`, { cash_amount: 1_056_000 });
  await button(page, 'Quay lại').click();
  await expect(page).toHaveURL(/\/hrm-home$/);
  // The same code still works: cancelling and requesting again continue one session, which the
  // last assertion checks too.
  await openScreen(page, `/(screens)/confirm-handover?session_code=${session_code}`);
  await button(page, 'Xác nhận nhận tiền').click();
  await backEnd.request('cashier', 'POST', `${path}/cancelHandover`, {});
  // The screen refetches when it opens: only money that is collected after that makes its amount outdated.
  const opened = cashier.waitForResponse(`**${path}/handoverInfo*`);
  await openScreen(cashier, '/(screens)/handover-cash');
  // Waits for the whole body, not just the headers, so that the money collected below can't be
  // part of this answer.
  await (await opened).finished();
  await expect(button(cashier, 'Bàn giao 1.056.000')).toBeVisible();
  await collect(backEnd);
  // A service that accepts any amount would book a difference against the cashier: the app must not send the old one.
  await backEnd.fault({ path: `${path}/handoverCash`, kind: 'failed', status: 200, body: { data: { session_code } } });
  await button(cashier, 'Bàn giao 1.056.000').click();
  await expect(dialog(cashier, 'Số tiền bàn giao vừa thay đổi')).toBeVisible();
  // The prepared reply has to go first, or the next request would get it instead of being booked.
  await backEnd.mend();
  await answer(cashier, 'OK').click();
  await button(cashier, 'Bàn giao 1.977.000').click();
  await expect(qrCode(cashier)).toBeVisible();
  // The manager's dialog still names 1.056.000 while 1.977.000 is now waiting. The first
  // confirmation may only bring up the new amount, and the session stays pending until the second.
  await answer(page, 'Xác nhận').click();
  await expect(dialog(page, 'Số tiền bàn giao vừa thay đổi.')).toContainText('xác nhận nhận 1.977.000 ?');
  expect((await held(backEnd)).session.status).toBe('PENDING_CONFIRM');
  await answer(page, 'Xác nhận').click();
  await expect(dialog(page, 'Xác nhận nhận tiền thành công')).toBeVisible();
  expect((await held(backEnd)).session).toMatchObject({ session_code, status: 'CONFIRMED', cash_amount: 1_977_000 });
});

test('amounts that can’t be refetched are marked as old, and taking more cash doesn’t hide the confirmation', async ({
  page,
  backEnd,
}) => {
  await signIn(page, 'cashier');
  await openScreen(page, '/(screens)/handover-cash');
  // The amounts must have loaded before the fault is set, otherwise there would be no old data to
  // mark.
  await expect(button(page, 'Bàn giao 1.056.000')).toBeVisible();
  await backEnd.fault({ path: `${path}/handoverInfo`, kind: 'loginPage', times: 99 });
  await leaveAndComeBack(page);
  await expect(page.getByText(/^Chưa tải lại được\. Đây là dữ liệu lúc/)).toBeInViewport({ ratio: 1 });
  await backEnd.mend();
  await button(page, 'Thử lại').click();
  await expect(page.getByText(/^Chưa tải lại được/)).toBeHidden();

  await button(page, 'Bàn giao 1.056.000').click();
  await expect(qrCode(page)).toBeVisible();
  const { session_code } = (await held(backEnd)).session;
  // The session changes after the request and before the confirmation, yet the waiting screen
  // still has to announce the latter.
  await collect(backEnd);
  await backEnd.request('manager', 'POST', confirmPath, { session_code });
  await expect(dialog(page, 'Quản lý đã xác nhận nhận tiền bàn giao.')).toBeVisible();
});

test('screens whose data can’t be fetched say so instead of showing no money', async ({ page, backEnd }) => {
  await signIn(page, 'cashier');
  for (const [address, request, text] of [
    ['handover-info', 'handoverInfo', 'Chưa tải được thông tin bàn giao'],
    ['handover-cash', 'handoverInfo', 'Chưa tải được thông tin bàn giao'],
    ['my-reports', 'myReports', 'Chưa tải được báo cáo thu tiền'],
  ] as const) {
    // Without `times` the fault is spent on one request, so “Thử lại” succeeds although nothing is
    // mended.
    await backEnd.fault({ path: `${path}/${request}`, kind: 'failed', status: 502 });
    await openScreen(page, `/(screens)/${address}`);
    await expect(page.getByText(text)).toBeVisible();
    await button(page, 'Thử lại').click();
    await expect(page.getByText('1.584.000').last()).toBeVisible();
    // Loads the app anew. Two entries use the same request, and data kept in memory from the first
    // could hide the error in the second.
    await page.goto('/');
  }
});

test.describe('on the smallest phone', () => {
  test.use({ viewport: { width: 320, height: 568 } });

  test('the whole QR code is visible above the buttons, and amounts of nine digits are not cut off', async ({
    page,
    backEnd,
  }) => {
    // `cash_amount` is a string here while the other amounts are numbers, so the screens have to
    // format both.
    const session = {
      id: 1,
      session_code: 'BG1000001',
      status: 'PENDING_CONFIRM',
      cash_amount: '123456789',
      non_cash_amount: 987_654_321,
      system_cash_amount: 123_456_789,
      total_tip_amount: 100_200_300,
      cash_difference: -100_000_000,
      difference_reason: 'Thối nhầm',
      started_at: '2026-03-05 07:05:00',
    };
    const amounts = { cash_to_handover: 0, non_cash_collected: 987_654_321, total_collected: 111_111_110 };
    const data = { session, amounts, can_cancel_request: true };
    await signIn(page, 'cashier');
    for (const address of ['handover-info', 'handover-cash']) {
      // Status 200 with a body turns the fault into a prepared answer. It is set again for each
      // screen.
      await backEnd.fault({ path: `${path}/handoverInfo`, kind: 'failed', status: 200, body: { data } });
      await openScreen(page, `/(screens)/${address}`);
      await expect(page.getByText('987.654.321').last()).toBeInViewport({ ratio: 1 });
    }
    // Measured on handover-cash, the last screen of the loop. `boundingBox` doesn't scroll, so
    // these are the positions as the screen opened.
    const code = (await qrCode(page).boundingBox())!;
    const cancel = (await button(page, 'Hủy yêu cầu bàn giao').boundingBox())!;
    expect(code.y).toBeGreaterThan(0);
    // A code at 100 with a height of 240 ends at 340, so the button must start at 340 or lower.
    expect(code.y + code.height).toBeLessThanOrEqual(cancel.y);

    await signIn(page, 'manager');
    await backEnd.fault({ path: `${path}/handoverInfo`, kind: 'failed', status: 200, body: { data } });
    await openScreen(page, '/(screens)/confirm-handover?session_code=BG1000001');
    await expect(page.getByText('123.456.789').first()).toBeInViewport({ ratio: 1 });
  });
});
