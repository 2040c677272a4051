/*
 * Tests the order screen against lost answers, refused requests, colleagues who change the same
 * order and people who sign in on the same phone. Most tests change an order on the page, make the
 * save go wrong in a chosen way, and then read the order straight from the back end to see that
 * each dish was ordered exactly as often as meant. Dishes are found by name, which needs the menu
 * to be downloaded first; tests that merely change a quantity skip that. The helpers start a save
 * without waiting for its outcome, so each test waits for the message or button that fits its
 * case.
 */
import type { Page } from '@playwright/test';
import {
  type BackEnd,
  expect,
  expireAndSignIn,
  holdRequests,
  openScreen,
  reopenScreen,
  signIn,
  test,
} from './fixtures';

/**
 * In these tests the cook moves a line from status 3 to 4, after which it can be served, and
 * serving makes it 5. A return is counted in returned_quantity and leaves quantity as it was.
 */
type Line = { id: number; product_id: number; quantity: number; returned_quantity: number; status: number };
type Order = { status_id: number; order_details: Line[]; payments: { received_amount: number }[] };

const [TEA, BEER, WATER] = [32, 35, 37];
const path = '/fnb/v1/staff/order';
/**
 * The exact name matters: "Lưu" would otherwise match "Lưu thay đổi" as well.
 */
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
/** A button of the dialog that is open. */
const answer = (page: Page, name: string) => page.getByRole('dialog').getByRole('button', { name, exact: true });

/**
 * Asks the back end as the manager, whoever is signed in on the phone, so the result doesn't
 * depend on what the screen shows.
 */
async function held(backEnd: BackEnd, id: number): Promise<Order> {
  return (await backEnd.request<{ data: Order }>('manager', 'GET', `${path}/getOrderList?id=${id}`)).data;
}
/**
 * Gives one number for each line of the product, not a sum. [1] is one line, [1, 1] is the dish
 * ordered twice, and [] means it was not ordered, so a doubled line can't pass for a larger
 * quantity.
 */
const quantitiesOf = async (backEnd: BackEnd, id: number, product: number) =>
  (await held(backEnd, id)).order_details
    .filter(({ product_id }) => product_id === product)
    .map(({ quantity }) => quantity);

/**
 * Leaves the phone on the account tab, so callers open the order afterwards. The download gets up
 * to 30 seconds.
 */
async function fetchMenu(page: Page) {
  await page.getByTestId('Tab/account').click();
  await page.getByRole('button', { name: 'Dữ liệu món ăn' }).click();
  await button(page, 'Cập nhật').click();
  await expect(page.getByText('Cập nhật dữ liệu hoàn tất')).toBeVisible({ timeout: 30_000 });
}

/** Signs in the manager, downloads the menu and opens the order of the first table. */
async function openWithMenu(page: Page) {
  await signIn(page, 'manager');
  await fetchMenu(page);
  await openScreen(page, '/(screens)/order-detail/101');
}

/**
 * The name must narrow the list to one dish, since a click fails if several "Chọn" are found. It
 * may be typed without accents. The order screen stays in the page under the menu, hence the last
 * back button. Nothing is sent yet: the dish is an unsaved change until save is called.
 */
async function addDish(page: Page, name: string) {
  await button(page, 'Thêm món').click();
  await page.getByPlaceholder('Nhập tên để tìm món...').fill(name);
  await page.getByText('Chọn', { exact: true }).click();
  await button(page, 'Quay lại').last().click();
}
/** A colleague adds a beer to order 101. */
async function addTheirBeer(backEnd: BackEnd) {
  // A line without an id is a new one, even if the order already has the same product.
  const theirs = { id: null, product_id: BEER, quantity: 1, note: null, has_extra: null, reason_cancel: null };
  const change = { order_id: 101, order_detail: [theirs], update_at: null };
  await backEnd.request('waiter', 'POST', `${path}/updateOrder`, change);
}
/**
 * Returns once the dialog is confirmed, not once the order is stored. Callers must wait for a
 * message or for the save button to go before they read the back end.
 */
async function save(page: Page) {
  await button(page, 'Lưu thay đổi').click();
  await answer(page, 'Lưu').click();
}

/** The next save succeeds, but its answer gets lost, and the next `times` fetches of the order fail. */
async function loseSave(page: Page, backEnd: BackEnd, times = 1) {
  await backEnd.fault({ path: `${path}/updateOrder`, kind: 'lost' });
  // The fetches are cut off at the moment the save goes out, not when this helper is called. Set
  // earlier, the fault could be used up by an ordinary refresh, and the app could then find out at
  // once that its save had worked.
  const cutLine = () => backEnd.fault({ path: `${path}/getOrderList`, kind: 'failed', times });
  // The fault must be in place before the request continues, or the fetch that follows the save
  // might still get through. Just one save is caught this way; later ones pass untouched.
  await page.route('**/updateOrder', async (route) => (await cutLine(), route.continue()), { times: 1 });
}

test('a dish whose save got no answer is ordered once, sent to the kitchen and served', async ({ page, backEnd }) => {
  await openWithMenu(page);

  await addDish(page, 'bia sai gon');
  await loseSave(page, backEnd);
  await save(page);
  await expect(page.getByText('Mất kết nối, chưa rõ đã lưu hay chưa')).toBeVisible();
  // The back end has the beer although the phone can't know it. Saving again must therefore find
  // this line and not add another.
  expect(await quantitiesOf(backEnd, 101, BEER)).toEqual([1]);

  await save(page);
  await expect(page.getByText('Thay đổi đã được lưu')).toBeVisible();
  await expect(button(page, 'Lưu thay đổi')).toBeHidden();
  expect(await quantitiesOf(backEnd, 101, BEER)).toEqual([1]);

  // The dish reaches the kitchen but the answer is lost, and the button must still go away.
  await backEnd.fault({ path: `${path}/requestProcess`, kind: 'lost' });
  await button(page, 'Gửi bếp/bar').click();
  await answer(page, 'Xác nhận').click();
  await expect(button(page, 'Gửi bếp/bar')).toBeHidden();

  // Beer isn't cooked, so it can be served at once. A double tap must do no harm.
  await button(page, 'Lên món').dblclick();
  await expect(button(page, 'Lên món')).toBeHidden();
  const beer = (await held(backEnd, 101)).order_details.find(({ product_id }) => product_id === BEER);
  expect(beer).toMatchObject({ status: 5, quantity: 1 });
});

test('a dish that is dropped after an unanswered save and added again is ordered once', async ({ page, backEnd }) => {
  await openWithMenu(page);
  await addDish(page, 'bia sai gon');
  // With 100 failing fetches the phone stays in the dark until mend is called, so the change is
  // dropped while it is still unknown whether the beer was stored.
  await loseSave(page, backEnd, 100);
  await save(page);
  await expect(page.getByText('Mất kết nối, chưa rõ đã lưu hay chưa')).toBeVisible();
  await button(page, 'Hủy thay đổi').click();
  // The page and the dialog have a button of the same name, so this one is looked up inside the
  // dialog.
  await answer(page, 'Hủy thay đổi').click();
  await addDish(page, 'bia sai gon');
  // Fetches work again from here on. The save below can learn that the order already holds a beer,
  // and the one added again must not become a second.
  await backEnd.mend();
  await save(page);
  await expect(page.getByText('Thay đổi đã được lưu')).toBeVisible();
  expect(await quantitiesOf(backEnd, 101, BEER)).toEqual([1]);
});

test('a dish whose save got no answer is ordered once, even if it turns up while others are being picked', async ({
  page,
  backEnd,
}) => {
  await openWithMenu(page);
  await addDish(page, 'bia sai gon');
  await loseSave(page, backEnd);
  await save(page);
  await expect(page.getByText('Mất kết nối, chưa rõ đã lưu hay chưa')).toBeVisible();
  await button(page, 'Thêm món').click();
  // The wait begins before the cook acts, so the refetch that the change sets off can't be missed.
  const shown = page.waitForResponse(/getOrderList\?id=101/);
  const pot = (await held(backEnd, 101)).order_details.find(({ status }) => status === 3)!;
  await backEnd.request('cook', 'POST', `${path}/changeOrderDetailStatus`, { order_detail_id: pot.id, status: 4 });
  // From here the phone has an order that includes the beer, while the menu is still open and the
  // beer is still among its unsaved changes.
  await shown;
  await page.getByPlaceholder('Nhập tên để tìm món...').fill('nuoc suoi');
  await page.getByText('Chọn', { exact: true }).click();
  await button(page, 'Quay lại').last().click();
  await save(page);
  await expect(button(page, 'Lưu thay đổi')).toBeHidden();
  expect(await quantitiesOf(backEnd, 101, BEER)).toEqual([1]);
  expect(await quantitiesOf(backEnd, 101, WATER)).toEqual([1]);
});

test('if a colleague adds the same dish after a failed save, the waiter is asked whether to order one more', async ({
  page,
  backEnd,
}) => {
  await openWithMenu(page);
  await addDish(page, 'bia sai gon');
  // Here the request is stopped before it leaves the phone, so nothing was stored and the message
  // says so. With a lost answer the message says that the outcome is unknown.
  await page.route('**/updateOrder', (route) => route.abort(), { times: 1 });
  await save(page);
  await expect(page.getByText('Mất kết nối, thay đổi chưa được lưu')).toBeVisible();
  await addTheirBeer(backEnd);
  await save(page);
  // The beer now in the order could be the waiter's own or a colleague's, so the app asks.
  // Choosing to order more must give two lines of one.
  await answer(page, 'Gọi thêm').click();
  await expect(button(page, 'Lưu thay đổi')).toBeHidden();
  expect(await quantitiesOf(backEnd, 101, BEER)).toEqual([1, 1]);
});

test('unsaved changes are kept for a person who has to sign in again, and dropped for anybody else', async ({
  page,
  backEnd,
}) => {
  const reopen = async () => {
    await openScreen(page, '/(screens)/order-detail/101');
    await expect(page.getByText('Trà đào cam sả hạt chia')).toBeVisible();
  };
  await signIn(page, 'waiter');
  await reopen();
  await page.getByText('Trà đào cam sả hạt chia').click();
  await button(page, 'Tăng').click();
  // The same person signs in again, and the unsaved step from 2 to 3 glasses must still be there.
  await expireAndSignIn(page, backEnd, 'waiter');
  await reopen();
  await expect(page.getByText('3 Ly x 49.000 đ')).toBeVisible();
  await expect(button(page, 'Lưu thay đổi')).toBeVisible();
  // For someone else the quantity is back at the stored 2, with nothing left to save.
  await expireAndSignIn(page, backEnd, 'manager');
  await reopen();
  await expect(page.getByText('2 Ly x 49.000 đ')).toBeVisible();
  await expect(button(page, 'Lưu thay đổi')).toBeHidden();
});

test('the second request of a save isn’t sent in the name of the next person who signs in', async ({
  page,
  backEnd,
}) => {
  await signIn(page, 'manager');
  await openScreen(page, '/(screens)/order-detail/101');
  await page.getByText('Trà đào cam sả hạt chia').click();
  await button(page, 'Tăng').click();
  await button(page, 'Thông tin chung').click();
  await button(page, 'Thay đổi ghi chú').click();
  await page.getByLabel('Ghi chú', { exact: true }).fill('Ghế cao cho bé');
  await button(page, 'Lưu').click();
  // The note editor must have closed before the save button is used.
  await expect(page.getByText('Gợi ý nhanh:')).toBeHidden();
  // Holding the note's request keeps the save half done: the larger quantity of tea would follow
  // in a second request, which must not go out once another person is signed in.
  const goOn = await holdRequests(page, '**/updateOrderInfo');
  const noted = page.waitForResponse('**/updateOrderInfo');
  await save(page);
  await expireAndSignIn(page, backEnd, 'cashier');
  goOn();
  await noted;
  // Gives a wrongly sent second request time to arrive. Without the pause the check below could
  // pass too early.
  await page.waitForTimeout(500);
  // Still 2, so the increase to 3 was not sent under the cashier's name.
  expect(await quantitiesOf(backEnd, 101, TEA)).toEqual([2]);
});

test('an evening at one table: each dish is cooked, served and paid once', async ({ page, backEnd }) => {
  // One rice dish at 129,000 and two beers at 25,000 make 179,000. Three beers are ordered, but
  // the one that goes back isn't paid for.
  const [RICE, TOTAL] = [19, 129_000 + 2 * 25_000];
  const line = { id: RICE, quantity: 1, note: '', has_extra: null };
  const { data: id } = await backEnd.request<{ data: number }>('manager', 'POST', `${path}/createOrder`, {
    ...{ type: 3, restaurant_id: 1, table: [4], slot: 2, is_gift: 0, customer_id: null, note: null },
    product: [line],
  });
  const lines = async () => (await held(backEnd, id)).order_details;
  await signIn(page, 'manager');
  await fetchMenu(page);
  await openScreen(page, `/(screens)/order-detail/${id}`);

  await addDish(page, 'bia sai gon');
  await page.getByText('Bia Sài Gòn Special').click();
  // Adding the dish gave one bottle, so two more taps make three.
  await button(page, 'Tăng').click();
  await button(page, 'Tăng').click();
  // Only the answer to the save is lost this time and fetches still work, so the test goes on to
  // the kitchen without saving again.
  await backEnd.fault({ path: `${path}/updateOrder`, kind: 'lost' });
  await save(page);
  await button(page, 'Gửi bếp/bar').click();
  await answer(page, 'Xác nhận').click();
  // One button for two dishes: the beer can be served, the rice isn't cooked yet.
  await expect(button(page, 'Lên món')).toHaveCount(1);
  await button(page, 'Lên món').click();

  const rice = (await lines()).find(({ product_id }) => product_id === RICE)!;
  await button(page, 'Yêu cầu tính tiền').click();
  await expect(page.getByText('Không thể tính tiền khi còn món chưa chế biến xong.')).toBeVisible();
  await answer(page, 'Đồng ý').click();
  // The changes are awaited one after the other, so the rice goes through 3 before it gets to 4.
  for (const status of [3, 4])
    await backEnd.request('cook', 'POST', `${path}/changeOrderDetailStatus`, { order_detail_id: rice.id, status });
  await button(page, 'Lên món').click();
  await expect(button(page, 'Lên món')).toBeHidden();

  // One of three bottles goes back.
  await button(page, 'Yêu cầu tính tiền').click();
  await page.getByText('Trả hàng', { exact: true }).click();
  await button(page, 'Tăng').last().click();
  await button(page, 'Yêu cầu trả hàng và tính tiền').click();
  await button(page, 'Xem phiếu tạm tính').click({ timeout: 20_000 });
  // 129,000 + 2 × 25,000, so the returned bottle is already taken off before any money is
  // collected.
  await expect(page.getByText('179.000', { exact: true })).toHaveCount(2);
  await button(page, 'Quay lại').last().click();
  await button(page, 'Thu tiền').click();
  await expect(page.getByLabel('Nhập số tiền')).toHaveValue('179.000');
  await button(page, 'Thu tiền').last().click();
  await answer(page, 'OK').click();

  const bill = page.waitForEvent('filechooser');
  await button(page, 'Xác nhận thanh toán').click();
  await button(page, 'Chụp ảnh bill').click();
  await (await bill).setFiles({ name: 'bill.png', mimeType: 'image/png', buffer: await page.screenshot() });
  await button(page, 'Xác nhận đã thanh toán').click();
  await button(page, 'Xác nhận hoàn thành').click();
  await answer(page, 'Xác nhận hoàn thành').click();
  await expect(button(page, 'Xác nhận hoàn thành')).toBeHidden();

  // The screen shows the bottles that were kept, while the back end below still holds 3 ordered
  // and 1 returned.
  await expect(page.getByText('2 Chai x 25.000 đ')).toBeVisible();
  await expect(page.getByText('179.000 đ')).toBeVisible();
  const { status_id, payments } = await held(backEnd, id);
  expect(status_id).toBe(5);
  // Comparing the whole list also proves that there is one payment and not two.
  expect(payments.map(({ received_amount }) => received_amount)).toEqual([TOTAL]);
  expect((await lines()).map((each) => [each.product_id, each.quantity, each.returned_quantity, each.status])).toEqual([
    [RICE, 1, 0, 5],
    [BEER, 3, 1, 5],
  ]);

  // The amount appears as the sum of the dishes, as the total and as the money taken.
  await openScreen(page, `/(screens)/receipt/${id}`);
  await expect(page.getByText('179.000', { exact: true })).toHaveCount(3);
});

test('two phones save the same order: no dish is lost, and the later phone shows which change wasn’t saved', async ({
  page,
  newPhone,
  backEnd,
}) => {
  const late = await newPhone();
  for (const phone of [page, late]) {
    await signIn(phone, 'manager');
    await fetchMenu(phone);
    await openScreen(phone, '/(screens)/order-detail/101');
    await phone.getByText('Trà đào cam sả hạt chia').click();
    await button(phone, 'Tăng').click();
  }
  // The first phone raises the tea from 2 to 3, this one from 2 to 4, so the two saves disagree
  // about the same line. The beer and the water don't clash and must both be stored.
  await button(late, 'Tăng').click();
  await addDish(page, 'bia sai gon');
  await addDish(late, 'nuoc suoi');

  await save(page);
  await expect(page.getByText('Cập nhật đơn thành công')).toBeVisible();
  await save(late);
  // The later phone's tea is the change that loses. The dialog has to name it, as the rest of that
  // save goes through.
  await expect(late.getByRole('dialog', { name: 'Có món chưa được lưu' })).toContainText('Trà đào cam sả hạt chia');
  await answer(late, 'Đã hiểu').click();

  // The first save stands: 3, not the 4 of the later phone and not a sum of both.
  expect(await quantitiesOf(backEnd, 101, TEA)).toEqual([3]);
  expect(await quantitiesOf(backEnd, 101, BEER)).toEqual([1]);
  expect(await quantitiesOf(backEnd, 101, WATER)).toEqual([1]);
  // The later phone also takes over the beer that the other one added.
  await expect(late.getByText('Bia Sài Gòn Special')).toBeAttached();
});

test('after a refused save, the next save orders the waiter’s dishes, even if a colleague has ordered the same', async ({
  page,
  backEnd,
}) => {
  await openWithMenu(page);
  await addDish(page, 'bia sai gon');
  // A refusal is a clear answer: nothing was stored, so the app has no doubt about its own dish
  // and the next save needs no question, unlike after a broken connection.
  await backEnd.fault({ path: `${path}/updateOrder`, kind: 'refused' });
  await save(page);
  await expect(page.getByText('Yêu cầu bị từ chối')).toBeVisible();
  expect(await quantitiesOf(backEnd, 101, BEER)).toEqual([]);
  await addTheirBeer(backEnd);
  await save(page);
  await expect(button(page, 'Lưu thay đổi')).toBeHidden();
  // One line is the colleague's and one the waiter's.
  expect(await quantitiesOf(backEnd, 101, BEER)).toEqual([1, 1]);
});

test('leaving an order with unsaved changes asks first', async ({ page, backEnd }) => {
  await signIn(page, 'manager');
  await openScreen(page, '/(screens)/order-detail/101');
  await page.getByText('Trà đào cam sả hạt chia').click();
  await button(page, 'Tăng').click();
  await button(page, 'Quay lại').click();
  // Staying must keep the change, so the save button is still there.
  await answer(page, 'Ở lại').click();
  await expect(button(page, 'Lưu thay đổi')).toBeVisible();

  // Another order opens over this one, as from a push, and has none of its changes. The second time it is cached.
  for (let times = 0; times < 2; times++) {
    await reopenScreen(page, '/(screens)/order-detail/102');
    await expect(page.getByText('VNH000102')).toBeVisible();
    await expect(button(page, 'Lưu thay đổi')).toBeHidden();
    await expect(button(page, 'Yêu cầu tính tiền')).toBeVisible();
    // Order 102 has no changes, so leaving it must not ask. The order underneath must then still
    // have its own.
    await page.keyboard.press('Escape');
    await expect(page.getByText('VNH000102')).toBeHidden();
    await expect(button(page, 'Lưu thay đổi')).toBeVisible();
  }

  // The phone's own back button.
  await page.keyboard.press('Escape');
  await answer(page, 'Huỷ thay đổi').click();
  await expect(page).not.toHaveURL(/order-detail/);
  await openScreen(page, '/(screens)/order-detail/101');
  await expect(button(page, 'Yêu cầu tính tiền')).toBeVisible();
  // The dropped change was not sent on the way out: the tea is still at 2.
  expect(await quantitiesOf(backEnd, 101, TEA)).toEqual([2]);
});

test('an order gets a customer and another table, and a later save keeps the table', async ({ page, backEnd }) => {
  const order = async () =>
    (await backEnd.request<{ data: object }>('manager', 'GET', `${path}/getOrderList?id=102`)).data;
  await signIn(page, 'manager');
  await openScreen(page, '/(screens)/order-detail/102');
  await button(page, 'Thông tin chung').click();
  // Waits until the page has slid in.
  await expect.poll(async () => (await page.getByText('Khách lẻ').boundingBox())?.x).toBeLessThan(20);
  await button(page, 'Thay đổi khách hàng').click();
  await page.getByPlaceholder('Nhập số điện thoại...').fill('0911000001');
  // The customer is stored but the answer gets lost. The screen must report success all the same,
  // and the back end is polled to confirm it.
  await backEnd.fault({ path: `${path}/updateCustomer`, kind: 'lost' });
  await page.getByText('Chọn', { exact: true }).click();
  await expect(page.getByText('Thao tác thành công')).toBeVisible();
  await expect(page.getByText('Nguyễn Hoàng Phương Linh')).toBeVisible();
  await expect.poll(order).toMatchObject({ customer: { id: 1 } });

  await button(page, 'Thay đổi bàn/phòng').click();
  // Whatever was chosen before, table 04 alone must be left after these three taps.
  await page.getByText('03', { exact: true }).click();
  await page.getByText('02', { exact: true }).click();
  await page.getByText('04', { exact: true }).click();
  await button(page, 'Lưu').click();
  await expect(page.getByText('Bàn: 04')).toBeVisible();

  await button(page, 'Thực đơn').click();
  await page.getByText('Rau muống xào tỏi').click();
  await button(page, 'Tăng').click();
  await save(page);
  await expect(page.getByText('Cập nhật đơn thành công')).toBeVisible();
  // The list of tables must have exactly this one entry. A save that sent the order's former
  // tables again would show up here.
  expect(await order()).toMatchObject({ tables: [{ name: '04' }] });
  expect(await quantitiesOf(backEnd, 102, 28)).toEqual([4]);
});

test('a dish that the kitchen has finished can be served without reopening the order', async ({ page, backEnd }) => {
  const pot = (await held(backEnd, 101)).order_details.find(({ status }) => status === 3)!;
  await signIn(page, 'waiter');
  await openScreen(page, '/(screens)/order-detail/101');
  await expect(page.getByText('Lẩu Thái hải sản')).toBeVisible();
  // An unrelated push that names no order comes first. It must not keep the phone from noticing
  // the kitchen's change that follows.
  await backEnd.push(['waiter'], { title: 'Ca tối', body: 'Chúc cả nhà một tối vui', additionalData: {} });
  await backEnd.request('cook', 'POST', `${path}/changeOrderDetailStatus`, { order_detail_id: pot.id, status: 4 });
  // The click waits for the button, which appears once the open screen has picked up the new
  // status by itself.
  await button(page, 'Lên món').click();
  await expect(button(page, 'Lên món')).toBeHidden();
  expect((await held(backEnd, 101)).order_details.find(({ id }) => id === pot.id)!.status).toBe(5);
});

test('on a small phone six action buttons leave room for two dishes', async ({ page, backEnd }) => {
  // Set before signing in, so the app starts with this setting. The six buttons below are counted
  // under it.
  await backEnd.configure({ prepaid_mode_enabled: 1 });
  await page.setViewportSize({ width: 320, height: 568 });
  await signIn(page, 'manager');
  await openScreen(page, '/(screens)/order-detail/101');
  await expect(page.getByTestId(/^OrderBottomAction#/)).toHaveCount(6);
  // The upper edge of the action area. Both texts must end above it, so the buttons don't cover
  // the dishes.
  const edge = (await page.getByText('Thao tác').boundingBox())!.y;
  for (const dish of ['2 Ly x 49.000 đ', 'Cay vừa']) {
    const { y, height } = (await page.getByText(dish).boundingBox())!;
    expect(y + height).toBeLessThan(edge);
  }
  // The last step shows that a button in the crowded area can still be tapped and does its work.
  await button(page, 'Huỷ đơn hàng').click();
  await expect(page.getByText('Xác nhận huỷ đơn hàng')).toBeVisible();
});
