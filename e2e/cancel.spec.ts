/*
 * Drives the cancellation of a whole order and of a single dish through lost answers, refusals and
 * changes made by others in the meantime. The tests act on the page and then read the order
 * through `backEnd` as the manager, because a message on the screen doesn't show what was stored.
 * Status 6 is the cancelled state for orders and dishes alike. A lost answer must still end in
 * success, while a refusal must leave the status as it was. The dialogs are reached either by
 * address or from the order's own screen.
 */
import type { Page } from '@playwright/test';
import { expect, openScreen, signIn, test } from './fixtures';

type Line = { id: number; status: number; reason_cancel: string | null; name: string };
type Order = { status_id: number; history: { reason?: string }[]; order_details: Line[] };

const update = '/fnb/v1/staff/order/updateOrderStatus';
const cancelDish = '/fnb/v1/staff/order/cancelOrderDetail';
/**
 * Without `exact`, Playwright matches any part of a label and ignores case, so a short name such
 * as "Huỷ món" could hit longer labels, too.
 */
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

test('an order is cancelled once, also when the first answer is lost', async ({ page, backEnd }) => {
  const order = async () =>
    (await backEnd.request<{ data: Order }>('manager', 'GET', '/fnb/v1/staff/order/getOrderList?id=102')).data;
  await signIn(page, 'manager');
  await backEnd.fault({ path: '/fnb/v1/staff/order/getOrderList', kind: 'failed' });
  await openScreen(page, '/(modals)/cancel-order-modal?orderId=102');
  // The first load was made to fail; pressing the message loads the order again, and only then are
  // the two tables known.
  await page.getByText('Chưa tải được đơn, chưa rõ huỷ đơn sẽ kéo theo gì.').click();
  await expect(page.getByText('• 2 bàn (02, 03) sẽ được trả về trạng thái trống.')).toBeVisible();

  await backEnd.fault({ path: update, kind: 'refused', body: { code: 'ORDER_CLOSED' } });
  await button(page, 'Xác nhận huỷ đơn').click();
  await expect(page.getByText('Đơn đã chốt — không thay đổi được ưu đãi.')).toBeVisible();
  expect((await order()).status_id).toBe(7);

  // Now the cancellation takes effect but its answer is dropped, so the app has to find out by
  // itself that the order is cancelled.
  await backEnd.fault({ path: update, kind: 'lost' });
  await page.getByText('Khách đổi ý').click();
  await button(page, 'Xác nhận huỷ đơn').click();
  await expect(page.getByText('Đã huỷ đơn hàng')).toBeVisible();
  await expect(button(page, 'Xác nhận huỷ đơn')).toBeHidden();
  expect((await order()).status_id).toBe(6);
});

test('a dish is cancelled only with a reason, and the typed reason is sent', async ({ page, backEnd }) => {
  const lines = async () =>
    (await backEnd.request<{ data: Order }>('manager', 'GET', '/fnb/v1/staff/order/getOrderList?id=101')).data
      .order_details;
  const pot = (await lines()).find(({ status }) => status === 3)!;
  await page.setViewportSize({ width: 320, height: 568 });
  await signIn(page, 'manager');
  // The address carries quantity and price, and the warning multiplies them: 2 × 45,000 gives the
  // 90.000 đ expected below.
  await openScreen(page, `/(modals)/cancel-order-detail-warning-modal?orderProductId=${pot.id}&quantity=2&price=45000`);
  await expect(page.getByText('Chi phí 90.000 đ sẽ được ghi nhận vào báo cáo hủy món.')).toBeVisible();
  await button(page, 'Xác nhận hủy').click();
  await expect(page.getByText('Vui lòng chọn lý do hủy món')).toBeVisible();
  await page.getByText('Nguyên nhân khác').click();
  // Two spaces count as no reason, and the message differs from the one shown when nothing was
  // chosen.
  await page.getByPlaceholder('Nhập lý do...').fill('  ');
  await button(page, 'Xác nhận hủy').click();
  await expect(page.getByText('Vui lòng nhập lý do hủy món')).toBeVisible();
  await page.getByPlaceholder('Nhập lý do...').fill(' rơi nồi ');

  // This refusal comes with HTTP status 200, so only `success: false` in the body tells it from a
  // success.
  await backEnd.fault({
    path: cancelDish,
    kind: 'refused',
    status: 200,
    body: { success: false, message: 'Bếp đang nấu món này' },
  });
  await button(page, 'Xác nhận hủy').click();
  await expect(page.getByText('Bếp đang nấu món này')).toBeVisible();
  expect((await lines()).find(({ id }) => id === pot.id)).toMatchObject({ status: 3 });

  // The dialog is still open with its input, so a second press is enough; the stored reason has
  // lost the spaces typed around it.
  await button(page, 'Xác nhận hủy').click();
  await expect(button(page, 'Xác nhận hủy')).toBeHidden();
  expect((await lines()).find(({ id }) => id === pot.id)).toMatchObject({ status: 6, reason_cancel: 'rơi nồi' });
});

test('a dish disappears from the order although the answer to its cancellation gets lost', async ({
  page,
  backEnd,
}) => {
  const name = 'Trà đào cam sả hạt chia';
  await signIn(page, 'manager');
  await openScreen(page, '/order-detail/101');
  await page.getByText(name).click();
  await button(page, 'Huỷ món').click();
  await page.getByText('Khách đổi ý').click();
  await backEnd.fault({ path: cancelDish, kind: 'lost' });
  // The button that opened the list of reasons has the same label, so `last()` picks the one that
  // comes later in the page.
  await button(page, 'Huỷ món').last().click();
  await expect(page.getByText('Đã hủy món')).toBeVisible();
  await expect(page.getByText(name)).toBeHidden();
  const { data } = await backEnd.request<{ data: Order }>('manager', 'GET', '/fnb/v1/staff/order/getOrderList?id=101');
  expect(data.order_details.find((line) => line.name === name)).toMatchObject({
    status: 6,
    reason_cancel: 'Khách đổi ý',
  });
});

test('a dish that was served while its waiter looked for a reason is not cancelled', async ({ page, backEnd }) => {
  const name = 'Trà đào cam sả hạt chia';
  const line = async () =>
    (
      await backEnd.request<{ data: Order }>('manager', 'GET', '/fnb/v1/staff/order/getOrderList?id=101')
    ).data.order_details.find((each) => each.name === name)!;
  await signIn(page, 'manager');
  await openScreen(page, '/order-detail/101');
  await page.getByText(name).click();
  await button(page, 'Huỷ món').click();
  await page.getByText('Khách đổi ý').click();
  const { id, status } = await line();
  // Moves the dish on behind the page's back, one status at a time: from 1, it would post 2, 3, 4
  // and 5.
  for (let next = status + 1; next <= 5; next++)
    await backEnd.request('manager', 'POST', '/fnb/v1/staff/order/changeOrderDetailStatus', {
      order_detail_id: id,
      status: next,
    });
  await button(page, 'Huỷ món').last().click();
  await expect(page.getByText('Món vừa chuyển sang "Đã phục vụ" nên chưa bị huỷ')).toBeVisible();
  await expect(page.getByText('Chọn lý do hủy món')).toBeHidden();
  expect(await line()).toMatchObject({ status: 5, reason_cancel: null });
});

test('a dish that was moved to another table while its waiter looked for a reason is not cancelled there', async ({
  page,
  backEnd,
}) => {
  const path = '/fnb/v1/staff/order';
  const name = 'Trà đào cam sả hạt chia';
  const find = async (order: number) =>
    (
      await backEnd.request<{ data: Order }>('manager', 'GET', `${path}/getOrderList?id=${order}`)
    ).data.order_details.find((each) => each.name === name);
  await signIn(page, 'manager');
  await openScreen(page, '/order-detail/101');
  await page.getByText(name).click();
  await button(page, 'Huỷ món').click();
  await page.getByText('Khách đổi ý').click();
  // Quantity 2 is the whole line, so the dish leaves order 101 entirely and turns up in 102.
  await backEnd.request('manager', 'POST', `${path}/transferOrderDetail`, {
    request_id: crypto.randomUUID(),
    from_order_id: 101,
    to_order_id: 102,
    reason_code: 'GUEST_MOVED',
    items: [{ order_detail_id: (await find(101))!.id, quantity: 2 }],
  });
  // The push refetches the order while the reason is still being chosen.
  await backEnd.push(['manager'], { title: 'Bàn 01', body: '', additionalData: { target_type: 9, target_id: 101 } });
  // Waiting for the dish to vanish makes sure that the press below happens when the app already
  // holds the order without it.
  await expect(page.getByText(name, { exact: true })).toBeHidden();
  await button(page, 'Huỷ món').last().click();
  await expect(page.getByText('Món không còn trong đơn này nên chưa bị huỷ')).toBeVisible();
  expect(await find(102)).toMatchObject({ status: 1, reason_cancel: null });
});
