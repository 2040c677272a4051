/*
 * Tests collecting money for an order and the later checking of transfers, through the app's
 * payment API against the test service. Each test starts from reset data with the cashier signed
 * in. Some read or change the stored orders directly, to find the amount due or to set up an
 * earlier state, and then compare the API's answers with the stored payments and with the cash to
 * be handed over.
 */
import * as api from '@/services/apis/paymentApi';
import { getProductFilterList } from '@/services/apis/productApi';
import { resetBackEnd, signInAs, startBackEnd, stopBackEnd } from '../test/backEnd';
import { amounts, order, record } from './data/orders';
import { restaurantNow } from './data/people';

// Node's FormData takes files as a browser's does.
jest.mock('@/platform/files', () => ({
  // The URI itself becomes the file's content, so uploaded photos can be told apart when they are
  // read back.
  filePart: async (uri: string, type: string, name: string) => new File([uri], name, { type }),
}));

const [waiter, cashier, manager] = [1, 2, 4];
const billed = 104;
const photo = (uri: string) => ({ uri, name: 'proof-1.jpg', type: 'image/jpeg' });
/**
 * Calculated from the stored order on each call, so it falls as payments come in. Tests that need
 * the original amount keep it in a variable first.
 */
const due = () => amounts(order(billed)!).remaining_amount;
/**
 * A payment without tip, change or waiver unless `more` says so. `total_amount` is the amount due
 * at the moment of the call.
 */
const row = (payment_method_id: number, received_amount: number, more = {}) => ({
  payment_method_id,
  received_amount,
  total_amount: due(),
  tipped_amount: 0,
  returned_amount: 0,
  reduced_for_customer_amount: 0,
  ...more,
});
const content = async <T>(answer: Promise<{ data: { data?: T } }>) => (await answer).data.data!;
/**
 * The date at UTC+7, whatever the time zone of the machine: 20:00 UTC on 1 January is shifted to
 * 03:00 on 2 January before the date is cut out.
 */
const today = new Date(Date.now() + 7 * 3600_000).toISOString().slice(0, 10);

beforeAll(startBackEnd);
afterAll(stopBackEnd);
beforeEach(async () => {
  await resetBackEnd();
  await signInAs(cashier);
});

test('cash and a transfer together pay an order, and the photos stay with the transfer', async () => {
  const total = due();
  const before = await content(api.getHandoverInfo());
  // Cash of total − 50000 and a transfer of 60000 exceed the amount due by 10000, which is the
  // tip. `proofs` has one list for each payment, in the same order.
  const result = await content(
    api.collectMoney({
      order_id: `${billed}`,
      payments: [row(1, total - 50000, { tipped_amount: 10000 }), row(2, 60000)],
      proofs: [[], [photo('a'), photo('b')]],
    }),
  );
  expect(result).toEqual({ partial: false, remaining_amount: 0 });
  const [cash, transfer] = order(billed)!.payments;
  expect([cash!.proofs, transfer!.proofs!.length, transfer!.transfer_info!.status]).toEqual([[], 2, 'queued']);
  // The second photo is fetched from its stored address, which shows that both the content and the
  // order of the photos are kept.
  expect(await (await fetch(transfer!.proofs![1]!.url)).text()).toBe('b');

  const after = await content(api.getHandoverInfo());
  // The tip isn't part of the cash to hand over: total − 50000 received less 10000 leaves total −
  // 60000.
  expect(Number(after.amounts!.cash_to_handover) - Number(before.amounts!.cash_to_handover)).toBe(total - 60000);
});

test('half a dong left after a deposit needn’t be paid, and change is taken from the cash', async () => {
  const total = due();
  // Puts a deposit straight into the stored order, leaving an amount that ends in half a dong.
  order(billed)!.payments = [{ id: 1, is_deposit: 1, received_amount: 100_000.5 }];
  const before = await content(api.getHandoverInfo());
  const rest = Math.round(due());
  // Together the rows bring rest + 20000, of which 20000 is given back. `total_amount` is replaced
  // because `row` would fill in the unrounded amount due.
  const payments = [row(2, rest - 50_000, { returned_amount: 20_000 }), row(1, 70_000)].map((each) => ({
    ...each,
    total_amount: rest,
  }));
  expect(await content(api.collectMoney({ order_id: billed, payments, proofs: [[photo('a')], []] }))).toEqual({
    partial: false,
    remaining_amount: 0,
  });
  expect(rest).toBe(total - 100_000);
  const after = await content(api.getHandoverInfo());
  // The change is noted on the transfer but leaves the till as cash: 70000 − 20000 = 50000.
  expect(Number(after.amounts!.cash_to_handover) - Number(before.amounts!.cash_to_handover)).toBe(50_000);
});

// The second column is added to the amount due. In the last case the amount itself is right, so
// only the combination of change and waiver can be refused.
test.each([
  ['less than the amount due', -5000, {}],
  ['more than the amount due', 5000, {}],
  ['an amount with both change and a waiver', 0, { returned_amount: 5000, reduced_for_customer_amount: 5000 }],
])('a cashier can’t collect %s', async (_, difference, more) => {
  const payments = [row(1, due() + difference, more)];
  await expect(api.collectMoney({ order_id: billed, payments, proofs: [[]] })).rejects.toMatchObject({
    error_code: 400,
  });
});

test('waiters can only record transfers, and nobody takes cash where the restaurant forbids it', async () => {
  await signInAs(waiter);
  const cash = { order_id: billed, payments: [row(1, due())], proofs: [[]] };
  await expect(api.collectMoney(cash)).rejects.toMatchObject({ error_code: 403 });
  // Calculated before the transfer is recorded, because `due()` gives a smaller amount afterwards.
  const rest = due() - 100_000;
  const transfer = { order_id: billed, payments: [row(2, 100_000)], proofs: [[photo('a')]] };
  // A transfer may cover part of the amount, whereas cash below the amount due is refused in the
  // test above.
  expect(await content(api.collectMoney(transfer))).toEqual({ partial: true, remaining_amount: rest });
  // The repeated request names an amount that is no longer due.
  await expect(api.collectMoney(transfer)).rejects.toMatchObject({ error_code: 409 });
  await signInAs(cashier);
  // Changes the setting in the stored restaurant. The request then names the current rest, so an
  // outdated amount can't be the reason for the refusal.
  restaurantNow().configuration.enable_staff_collect_money = 0;
  await expect(api.collectMoney({ ...cash, payments: [row(1, rest)] })).rejects.toMatchObject({ error_code: 403 });
});

test.each([
  ['REMOVE_VOUCHER', 'RE_QUOTE'],
  ['UPDATE_RETURNED_PRODUCT', undefined],
])('nothing is charged after %s has changed the amount, nor without a photo', async (change, code) => {
  // Adds an entry to the order's history, after which an amount that doesn't match is answered
  // differently: the first change gives a code, the second only a message.
  record(order(billed)!, null, change);
  const request = { order_id: billed, payments: [row(1, 5, { total_amount: 5 })], proofs: [[]] };
  // Turns the rejection into the body of the response, so that `toEqual` can also show that no
  // code is sent in the second case.
  const refusal = api.collectMoney(request).catch((error: { response: { data: object } }) => error.response.data);
  expect(await refusal).toEqual({ message: expect.any(String), ...(code && { code }) });
  // The amount is right this time, but a transfer needs at least one photo and the list is empty.
  await expect(api.collectMoney({ ...request, payments: [row(2, due())] })).rejects.toMatchObject({ error_code: 400 });
  expect(order(billed)!.payments).toEqual([]);
});

test('a misspelt field is refused', async () => {
  // The cast gets the wrong name past the compiler; the service's message must name the field it
  // misses.
  const misspelt = { paymentId: 1 } as unknown as { payment_id: number };
  await expect(api.retryExtraction(misspelt)).rejects.toMatchObject({ message: expect.stringContaining('payment_id') });
});

test('a manager verifies a transfer that somebody else took', async () => {
  const { items, counts } = await content(api.getPendingTransfers());
  const { id } = items![0]!;
  // The cashier may see the pending transfers but not verify this one.
  await expect(api.verifyTransfer({ payment_id: id, status: 1 })).rejects.toMatchObject({ error_code: 403 });
  await signInAs(manager);
  await api.verifyTransfer({ payment_id: id, status: 2, verified_amount: 5, note: 'Thiếu tiền' });
  // The verified transfer has moved from the pending list to the done one, which is limited here
  // to today.
  const done = await content(api.getPendingTransfers(1, 'done', { date_from: today, date_to: today }));
  expect(done.items).toEqual([expect.objectContaining({ id, verification_status: 2, verified_amount: 5 })]);
  expect(done.counts!.pending).toBe(counts!.pending! - 1);
});

test('transfer photos can be added and read again, and their amount corrected by hand', async () => {
  await signInAs(waiter);
  // The test data has to contain a transfer whose reading failed and one whose amount doesn't
  // match; both are looked up by their state, not by id.
  const { items } = await content(api.getPendingTransfers());
  const failed = items!.find(({ transfer_info }) => transfer_info!.status === 'failed')!;
  const { payment } = await content(api.retryExtraction({ payment_id: failed.id }));
  expect(payment!.transfer_info).toEqual({ status: 'queued' });
  const wrong = items!.find(({ transfer_info }) => transfer_info!.amount_mismatch)!;
  // Entering the amount that was received ends the mismatch, and the service notes which field was
  // edited by hand.
  const corrected = await content(
    api.updateTransferInfo({ payment_id: wrong.id, amount: Number(wrong.received_amount) }),
  );
  expect(corrected.payment!.transfer_info).toMatchObject({ amount_mismatch: false, edited_fields: ['amount'] });
  await api.addProof({ payment_id: wrong.id, proofs: [photo('c')] });
  // One photo has just been accepted; four more in a single request are not.
  await expect(api.addProof({ payment_id: wrong.id, proofs: Array(4).fill(photo('d')) })).rejects.toBeTruthy();
});

test('the product search offers keywords', async () => expect(await content(getProductFilterList())).toContain('lẩu'));
