/*
 * Takes payments and deposits through the screens and then compares them with what the back end
 * has recorded. Requests are held, lost or refused on purpose, and buttons are pressed twice, to
 * see that money is booked once. The helpers at the top press buttons, hand over photos and read
 * the order back, while the tests differ in role, order and fault. Most amounts follow from the
 * same bill, so a change to its total touches many expectations.
 */
import type { Page } from '@playwright/test';
import { expect, holdRequests, openScreen, raiseKeyboard, signIn, test } from './fixtures';

type Payment = { payment_method_name: string; received_amount: number; proofs: { url: string }[] };
type Order = {
  status_id: number;
  remaining_amount: number;
  receipt: object | null;
  payment_photo: string | null;
  payments: Payment[];
};
/**
 * The third argument of test is the test's body, and the body's first parameter holds the
 * fixtures, from which this takes the type of one.
 */
type BackEnd = Parameters<Parameters<typeof test>[2]>[0]['backEnd'];

const billed = 104;
/**
 * What the billed order owes at the start. The tests derive their parts from it: after 500,000 in
 * cash, 421,000 is left for the transfer.
 */
const due = 921_000;
const path = '/fnb/v1/staff/order';
const collectPath = '/fnb/v1/staff/payment/collectMoney';
/**
 * The name must match in full. Otherwise "Tiền mặt" would also find "Bỏ Tiền mặt", and Playwright
 * refuses to click when a locator matches two elements.
 */
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const dialog = (page: Page, name: string) => page.getByRole('dialog', { name });
const answer = (page: Page, name: string) => page.getByRole('dialog').getByRole('button', { name, exact: true });

/**
 * Asks as the manager, whoever is signed in on the page, so the checks rest on the recorded order
 * and not on what the screen claims.
 */
const held = async (backEnd: BackEnd, id = billed) =>
  (await backEnd.request<{ data: Order }>('manager', 'GET', `${path}/getOrderList?id=${id}`)).data;
/**
 * Reduces the payments to pairs of method and amount. Compared with toEqual, the list also fails
 * on a payment that was booked twice.
 */
const booked = async (backEnd: BackEnd, id = billed) =>
  (await held(backEnd, id)).payments.map((each) => [each.payment_method_name, each.received_amount]);

/** A photo as large as phones take them: the app sends a smaller one. */
const takenPhoto = async (page: Page, color: string) => {
  // The picture is drawn in the browser because it has a canvas and a JPEG encoder. Only text
  // comes back: the part of the data URL after the comma, which is the Base64 content.
  const data = await page.evaluate((fill) => {
    const canvas = Object.assign(document.createElement('canvas'), { width: 2400, height: 1200 });
    const context = canvas.getContext('2d')!;
    context.fillStyle = fill;
    context.fillRect(0, 0, canvas.width, canvas.height);
    return canvas.toDataURL('image/jpeg').split(',')[1]!;
  }, color);
  return { name: `${color}.jpg`, mimeType: 'image/jpeg', buffer: Buffer.from(data, 'base64') };
};

async function photograph(page: Page, name: string, color = 'teal') {
  const photo = await takenPhoto(page, color);
  // The wait starts before the click and is awaited after it. Started later, it could miss the
  // file chooser; awaited earlier, it would block the click that opens it.
  const camera = page.waitForEvent('filechooser');
  await button(page, name).click();
  await (await camera).setFiles(photo);
}

async function enter(page: Page, amount: number, method: string) {
  const clear = button(page, 'Xoá số tiền');
  // The clear button isn't there in every state, and a click on a missing button would wait until
  // the test times out.
  if (await clear.isVisible()) await clear.click();
  await page.getByLabel('Nhập số tiền').fill(String(amount));
  await button(page, method).click();
}

test('cash and a transfer with two photos, pressed twice, are booked once', async ({ page, backEnd }) => {
  await signIn(page, 'cashier');
  await openScreen(page, `/(screens)/order-detail/${billed}`);
  await button(page, 'Thu tiền').click();
  // The screen starts with the whole amount in cash. That payment has to go before the bill can be
  // split.
  await button(page, 'Bỏ Tiền mặt').click();
  // Focusing the field selects its amount, so that typing replaces it.
  await page.getByLabel('Nhập số tiền').click();
  // Polled, because the selection may follow the click with a delay. Typing before it is there
  // would add digits to the old amount instead of replacing it.
  await expect.poll(() => page.evaluate(() => getSelection()?.toString())).toBe(String(due));
  await page.keyboard.type('500000');
  await button(page, 'Tiền mặt').click();
  // Enters the remaining 921,000 − 500,000 = 421,000, so that the two payments cover the bill
  // exactly.
  await enter(page, due - 500_000, 'Chuyển khoản');
  await photograph(page, 'Chụp ảnh');
  await photograph(page, 'Chụp thêm', 'orange');
  await expect(button(page, 'Bỏ ảnh chưa lưu')).toHaveCount(2);

  // Keeps the request waiting so that the second click and the Escape key arrive while the payment
  // is under way. The screen has to stay open until collect() lets the request go on.
  const collect = await holdRequests(page, `**${collectPath}`);
  await button(page, 'Thu tiền').last().dblclick();
  await page.keyboard.press('Escape');
  await expect(page).toHaveURL(/collect-money/);
  collect();
  await expect(dialog(page, 'Thành công')).toContainText('Khoản chuyển khoản đang chờ xác nhận');
  await answer(page, 'OK').click();
  await expect(page.getByText('Đã thanh toán').first()).toBeVisible();

  const { payments, receipt } = await held(backEnd);
  expect(receipt).not.toBeNull();
  // For arrays, toMatchObject also compares the length, so a third payment would fail. The two
  // empty objects ask for exactly two photos without saying anything about their fields.
  expect(payments).toMatchObject([
    { payment_method_name: 'Tiền mặt', received_amount: 500_000, proofs: [] },
    { payment_method_name: 'Chuyển khoản', received_amount: due - 500_000, proofs: [{}, {}] },
  ]);
  // Loads the stored photo and measures it. The one taken was 2400 × 1200, so 1600 × 800 shows
  // that it was made smaller and kept its proportions.
  const size = await page.evaluate(async (url) => {
    const { width, height } = await createImageBitmap(await (await fetch(url)).blob());
    return [width, height];
  }, payments[1]!.proofs[0]!.url);
  expect(size).toEqual([1600, 800]);
});

test('a transfer whose answer is lost is recorded once, and the cashier collects the rest', async ({
  page,
  newPhone,
  backEnd,
}) => {
  await signIn(page, 'waiter');
  await openScreen(page, `/(screens)/collect-money/${billed}`);
  await button(page, 'Xoá số tiền').click();
  await page.getByLabel('Nhập số tiền').fill('100000');
  await photograph(page, 'Chụp ảnh');
  await expect(page.getByText('Thu ngân thu nốt phần còn lại.')).toBeVisible();

  // Two faults work together: the answer to the payment is lost, and the request for the order,
  // which could settle the question, gets no usable answer either. The app can't know the result
  // then and has to say so.
  await backEnd.fault({ path: collectPath, kind: 'lost' });
  await backEnd.fault({ path: `${path}/getOrderList`, kind: 'loginPage' });
  await button(page, 'Ghi nhận chuyển khoản').click();
  await expect(dialog(page, 'Chưa rõ kết quả')).toBeVisible();
  await answer(page, 'OK').click();
  // The same payment is sent again although the first attempt may have been recorded. The check
  // below expects a single entry of 100,000, which leaves 921,000 − 100,000 = 821,000 to collect.
  await button(page, 'Ghi nhận chuyển khoản').click();
  await expect(dialog(page, 'Thành công')).toContainText('Còn phải thu 821.000 đ, thu ngân thu nốt.');
  expect(await booked(backEnd)).toEqual([['Chuyển khoản', 100_000]]);

  // The cashier works on a phone of their own, while the waiter stays signed in on the first one.
  const counter = await newPhone();
  await signIn(counter, 'cashier');
  await openScreen(counter, `/(screens)/collect-money/${billed}`);
  await expect(counter.getByText('Đã ghi chuyển khoản')).toBeVisible();
  // No amount is entered here: the screen must offer the remaining 821,000 in cash by itself.
  await button(counter, 'Thu tiền').click();
  await expect(dialog(counter, 'Thành công')).toBeVisible();
  expect(await booked(backEnd)).toEqual([
    ['Chuyển khoản', 100_000],
    ['Tiền mặt', due - 100_000],
  ]);
  expect((await held(backEnd)).status_id).toBe(10);
});

test('if a promotion ends while the screen is open, the new amount is shown before anything is charged', async ({
  page,
  backEnd,
}) => {
  const promotion = { order_id: billed, promotion_id: 1 };
  // Applies or removes the promotion directly at the back end, so the open screen takes no part in
  // the change and still shows the amount it loaded.
  const change = (action: string) =>
    backEnd.request('manager', 'POST', `/fnb/v1/staff/customer/${action}EnginePromotion`, promotion);
  await change('apply');
  await signIn(page, 'cashier');
  await openScreen(page, `/(screens)/collect-money/${billed}`);
  // With the promotion, the bill is 50,000 lower: 921,000 − 50,000 = 871,000.
  await expect(page.getByLabel('Nhập số tiền')).toHaveValue('871.000');
  await change('remove');
  await button(page, 'Thu tiền').click();
  await expect(dialog(page, 'Ưu đãi đã hết suất')).toContainText('hệ thống CHƯA thu gì cả');
  // The first press must not charge either amount. The cashier sees the new one first, and only
  // the second press books it.
  expect(await booked(backEnd)).toEqual([]);
  await answer(page, 'Kiểm tra lại số tiền').click();
  await expect(page.getByLabel('Nhập số tiền')).toHaveValue('921.000');
  await button(page, 'Thu tiền').click();
  await expect(dialog(page, 'Thành công')).toBeVisible();
  expect(await booked(backEnd)).toEqual([['Tiền mặt', due]]);
});

test('a deposit needs an amount, and a transfer whose answer is lost is taken once, with its photo', async ({
  page,
  backEnd,
}) => {
  const waiting = 251;
  await signIn(page, 'cashier');
  await openScreen(page, `/(modals)/deposit-modal?orderId=${waiting}&price=318000`);
  await page.getByRole('radio', { name: 'Số tiền khác' }).click();
  // Pressed with the other amount chosen but nothing typed, which has to give a message instead of
  // a deposit of zero.
  await button(page, 'Xác nhận').click();
  await expect(page.getByText('Vui lòng nhập tiền cọc')).toBeVisible();
  await page.getByRole('radio', { name: '50% giá trị đơn hàng' }).click();
  await page.getByRole('radio', { name: 'CHUYỂN KHOẢN' }).click();
  await photograph(page, 'Chụp');
  // The double click and the lost answer are two separate ways to book the deposit twice. One
  // payment of half of 318,000, that is 159,000, with one photo may remain.
  await backEnd.fault({ path: `${path}/confirmOrderDeposit`, kind: 'lost' });
  await button(page, 'Xác nhận').dblclick();
  await expect(page.getByText('Đặt cọc thành công')).toBeVisible();
  await expect(page.getByText('Thu đặt cọc')).toBeHidden();
  const { payments } = await held(backEnd, waiting);
  expect(payments).toMatchObject([{ payment_method_name: 'Chuyển khoản', received_amount: 159_000, proofs: [{}] }]);
});

test('a deposit of half the total must be chosen again if a colleague changes the order', async ({ page, backEnd }) => {
  const waiting = 251;
  const half = page.getByRole('radio', { name: '50% giá trị đơn hàng' });
  await signIn(page, 'cashier');
  await openScreen(page, `/(modals)/deposit-modal?orderId=${waiting}&price=318000`);
  await half.click();
  await page.getByRole('radio', { name: 'TIỀN MẶT' }).click();
  const dish = { product_id: 32, quantity: 1, note: null, has_extra: null, reason_cancel: null };
  const added = { order_id: waiting, order_detail: [{ id: null, ...dish }], update_at: null };
  // The manager's extra dish raises the total by 49,000 while the deposit window is open with half
  // of the old total chosen.
  await backEnd.request('manager', 'POST', `${path}/updateOrder`, added);
  // Sent after the update, so that an app that reacts to the message by loading the order finds
  // the new total.
  await backEnd.push(['cashier'], { title: '', body: '', additionalData: { target_type: 9, target_id: waiting } });
  await expect(page.getByText('Tổng tiền của đơn vừa đổi từ 318.000 đ thành 367.000 đ.')).toBeVisible();
  await button(page, 'Xác nhận').click();
  await expect(page.getByText('Chọn lại số tiền cọc')).toBeVisible();
  // Confirming with the outdated choice must book nothing. Half of 318,000 would be 159,000,
  // whereas the renewed choice gives half of 367,000, that is 183,500.
  expect(await booked(backEnd, waiting)).toEqual([]);
  await half.click();
  await button(page, 'Xác nhận').click();
  await expect(page.getByText('Đặt cọc thành công')).toBeVisible();
  expect(await booked(backEnd, waiting)).toEqual([['Tiền mặt', 183_500]]);
});

test('returned bottles lower the bill once, and the photo of the paid bill goes with the order', async ({
  page,
  backEnd,
}) => {
  await signIn(page, 'manager');
  await openScreen(page, `/(screens)/order-detail/${billed}`);
  await button(page, 'Cập nhật trả hàng').click();
  await button(page, 'Tăng').click();
  await backEnd.fault({ path: `${path}/updateReturnedProduct`, kind: 'lost' });
  await button(page, 'Cập nhật trả hàng').last().dblclick();
  await expect(page.getByText('Cập nhật trả hàng thành công')).toBeVisible();
  // One bottle takes 25,000 off, which leaves 896,000. Had the double click or the lost answer
  // counted it twice, 871,000 would be left.
  expect((await held(backEnd)).remaining_amount).toBe(due - 25_000);

  await button(page, 'Thu tiền').click();
  // The order's screen, from which this one was opened, has a button of the same name, so the last
  // match is pressed.
  await button(page, 'Thu tiền').last().click();
  await answer(page, 'OK').click();
  await button(page, 'Xác nhận thanh toán').click();
  // Pressed without a photo first, which must lead to the request for one.
  await button(page, 'Xác nhận đã thanh toán').click();
  await expect(dialog(page, 'Thông báo')).toContainText('Vui lòng chụp hình thông tin bill.');
  await answer(page, 'Quay lại').click();
  await photograph(page, 'Chụp ảnh bill');
  await expect(button(page, 'Chụp lại')).toBeVisible();
  // After the refusal, the button is pressed again without a new photo, so the app has to keep the
  // one taken. The second attempt loses its answer and must still end in success.
  await backEnd.fault({ path: `${path}/confirmPayment`, kind: 'refused' });
  await button(page, 'Xác nhận đã thanh toán').click();
  await expect(page.getByText('Yêu cầu bị từ chối')).toBeVisible();
  await backEnd.fault({ path: `${path}/confirmPayment`, kind: 'lost' });
  await button(page, 'Xác nhận đã thanh toán').click();
  await expect(page.getByText('Xác nhận thanh toán thành công')).toBeVisible();
  expect((await held(backEnd)).payment_photo).toMatch(/^http/);
});

test.describe('on a small phone', () => {
  test.use({ viewport: { width: 320, height: 568 } });

  test('with two payments, a tip and the keyboard open, the amounts and the button can be reached', async ({
    page,
    backEnd,
  }) => {
    await signIn(page, 'cashier');
    await openScreen(page, `/(screens)/collect-money/${billed}`);
    await button(page, 'Bỏ Tiền mặt').click();
    await enter(page, 500_000, 'Tiền mặt');
    await enter(page, 450_000, 'Chuyển khoản');
    await photograph(page, 'Chụp ảnh');
    await page.getByRole('switch', { name: 'Khách tip/không lấy tiền thừa' }).click();
    const tip = page.getByLabel('Số tiền Khách tip');
    await tip.focus();
    await raiseKeyboard(page);
    // The keyboard covers 250 of the 568 pixels, so a text counts as reachable if it lies wholly
    // between 0 and 318. An element without a box gives false instead of an error.
    const aboveKeyboard = async (text: string) => {
      const box = await page.getByText(text, { exact: true }).last().boundingBox();
      return !!box && box.y >= 0 && box.y + box.height <= 568 - 250;
    };
    // Polled, since the screen may need a moment to scroll after the keyboard opens. The checks
    // further down then look just once.
    await expect.poll(() => aboveKeyboard('Tiền thừa (chưa trừ tip):')).toBe(true);
    await tip.fill('20000');
    await expect(page.getByText('Tiền trả lại cho khách:')).toBeVisible();
    // The customer hands over 500,000 + 450,000 = 950,000, which is 29,000 too much. After the tip
    // of 20,000, 9,000 goes back.
    expect(await aboveKeyboard('9.000')).toBe(true);
    expect(await aboveKeyboard('Thu tiền')).toBe(true);
    await page.getByText('921.000', { exact: true }).scrollIntoViewIfNeeded();
    await button(page, 'Thu tiền').click();
    await expect(dialog(page, 'Thành công')).toBeVisible();
    // The tip and the change are expected on the first payment, the one in cash.
    const [cash] = (await held(backEnd)).payments;
    expect(cash).toMatchObject({ tipped_amount: 20_000, returned_amount: 9000 });
  });
});
