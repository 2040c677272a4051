/*
 * Checks the app's cash handover rules against the running back end: whatever button the app would
 * show, the service has to accept. Payments are written straight into the back end's data, while
 * requests, cancellations and confirmations go through the app's own API functions. Those act for
 * whoever signed in last, so the order of the `signInAs` calls decides whose cash is meant. The
 * first test walks through a table of states; the other two follow the amounts, the refusals and
 * the push message.
 */
import {
  createdHandover,
  handoverAmounts,
  type HandoverButton,
  handoverView,
  netAmount,
  overviewButtons,
  waitingCash,
} from '@/features/handover/handoverRules';
import * as api from '@/services/apis/paymentApi';
import { resetBackEnd, signInAs, startBackEnd, stopBackEnd } from '../test/backEnd';
import { orders } from './data/orders';
import { collectingSession, sessions, takePayment } from './data/payments';
import { people } from './data/people';
import { sentPushes } from './push';

jest.mock('@/platform/files', () => ({}));

const [waiter, cashier, manager] = [1, 2, 4];
const [CASH, TRANSFER] = [1, 2];
const content = async <T>(answer: Promise<{ data: { data?: T } }>) => (await answer).data.data!;
/**
 * The date in UTC+7. At 20:00 UTC it is already 03:00 of the next day there, and the plain UTC
 * date would be one day behind.
 */
const today = new Date(Date.now() + 7 * 3600_000).toISOString().slice(0, 10);
const ownCash = async () => Number((await content(api.getHandoverInfo())).amounts!.cash_to_handover);

beforeAll(startBackEnd);
afterAll(stopBackEnd);
beforeEach(resetBackEnd);

/**
 * Books a payment without a request, so it works for any person, whoever is signed in. The first
 * order serves for all payments.
 */
function take(person: number, method: number, received_amount = 500_000, tipped_amount = 0): void {
  const by = people.value.find(({ id }) => id === person)!;
  const row = { payment_method_id: method, received_amount, total_amount: received_amount, tipped_amount };
  collectingSession(by).payments.push(takePayment(orders.value[0]!, by, row));
}
/**
 * Requests a handover of exactly the amount that the service reports for the person signed in.
 */
const ask = async () => createdHandover(await content(api.handoverCash({ cash_amount: await ownCash() })), 0);

/** How each state is reached. States in which a handover was just requested return that request. */
const states = {
  none: async () => {},
  transfersAlone: async (person: number) => take(person, TRANSFER),
  allGivenBack: async (person: number) => take(person, CASH, 0),
  cash: async (person: number) => take(person, CASH),
  waiting: async (person: number) => (take(person, CASH), ask()),
  waitingAndMore: async (person: number) => {
    take(person, CASH);
    const created = await ask();
    take(person, CASH);
    return created;
  },
  // Ends with the person signed in again, because the caller then reads that person's info. It
  // returns nothing, as no request is waiting any more.
  confirmed: async (person: number) => {
    take(person, CASH);
    const created = await ask();
    await signInAs(manager);
    await api.confirmHandover({ session_code: created!.session_code });
    await signInAs(person);
  },
  confirmedAndMore: async (person: number) => {
    await states.confirmed(person);
    take(person, CASH);
  },
};
type State = keyof typeof states;

// Columns: the state, the buttons of the handover view, and those of the overview.
test.each<[State, HandoverButton[], string[]]>([
  ['none', [], []],
  ['transfersAlone', [], []],
  ['allGivenBack', [], []],
  ['cash', ['request'], ['request']],
  ['waiting', ['cancel'], ['cancel', 'showCode']],
  ['waitingAndMore', ['cancel'], ['cancel', 'showCode']],
  ['confirmed', [], []],
  ['confirmedAndMore', ['request'], ['request']],
])('in state "%s" the service accepts every step that the screens offer', async (state, offered, overview) => {
  for (const person of [cashier, manager])
    for (const isNewVisit of [true, false]) {
      // Builds the state from nothing, without the payments of the sample data. On a new visit the
      // view knows only what the service reports; otherwise it also gets the request just created.
      const reach = async () => {
        await resetBackEnd();
        sessions.value = [];
        await signInAs(person);
        const created = await states[state](person);
        const info = await content(api.getHandoverInfo());
        return { info, view: handoverView(info, (!isNewVisit && created) || undefined, person === manager) };
      };
      const { info, view } = await reach();
      expect(overviewButtons(info)).toEqual(overview);
      // A manager may confirm their own request, so in `waiting` they see `confirm` and `cancel`,
      // where the cashier sees only `cancel`.
      const isOwnConfirmer = person === manager && offered.includes('cancel');
      expect(view.buttons).toEqual(isOwnConfirmer ? ['confirm', ...offered] : offered);
      for (const button of view.buttons) {
        // Each button needs a fresh state, since the step before it has used up the last one. A
        // refused request rejects and so fails the test.
        const { info: now, view: shown } = await reach();
        if (button === 'request') await api.handoverCash({ cash_amount: handoverAmounts(now).cash });
        if (button === 'cancel') await api.cancelHandover();
        if (button !== 'confirm' || !('request' in shown)) continue;
        const { code, cash } = shown.request;
        // Whoever confirms looks the request up by its code and must see the same amount as the
        // person who made it.
        expect(waitingCash(await content(api.getHandoverInfo({ session_code: code })), code)).toBe(cash);
        await api.confirmHandover({ session_code: code });
      }
    }
});

test('the tip on a transfer is taken from the cash, and half a dong doesn’t block the handover', async () => {
  await signInAs(cashier);
  sessions.value = [];
  take(cashier, CASH, 500_000.5);
  take(cashier, TRANSFER, 300_000, 20_000);
  const { amounts, payment_breakdown } = await content(api.getHandoverInfo());
  // 500,000.5 in cash less the tip of 20,000 is 480,000.5, which is reported as 480,001. The
  // transfer keeps its full 300,000.
  expect(amounts).toMatchObject({ cash_to_handover: 480_001, non_cash_collected: 300_000, tips_kept_by_staff: 20_000 });
  expect(payment_breakdown!.map(netAmount)).toEqual([480_001, 300_000]);
  expect(await ask()).toMatchObject({ cash_amount: 480_001 });
});

test('after a cancelled handover, the next one includes the cash taken since, and a manager confirms it', async () => {
  await signInAs(cashier);
  const first = await ask();
  take(cashier, CASH);
  await api.cancelHandover();
  const second = await ask();
  // The sample payments are still there in this test, so the amount is compared with the first
  // request. The code outlives the cancellation.
  expect(second).toMatchObject({ session_code: first!.session_code, cash_amount: first!.cash_amount + 500_000 });
  const { session_code } = second!;
  await expect(api.handoverCash({ cash_amount: 5 })).rejects.toMatchObject({ error_code: 400 });
  await expect(api.confirmHandover({ session_code })).rejects.toMatchObject({ error_code: 403 });
  await signInAs(waiter);
  await expect(api.getHandoverInfo({ session_code })).rejects.toMatchObject({ error_code: 404 });

  await signInAs(manager);
  await api.confirmHandover({ session_code });
  await expect(api.confirmHandover({ session_code })).rejects.toMatchObject({ error_code: 400 });
  // Compares the whole list: neither the requests, the cancellation nor the refused second
  // confirmation may send a push.
  expect(sentPushes.value).toEqual([
    {
      to: [cashier],
      push: expect.objectContaining({ additionalData: expect.objectContaining({ target_type: 'HANDOVER_CONFIRMED' }) }),
    },
  ]);
  await signInAs(cashier);
  expect(await ownCash()).toBe(0);
  const { reports } = await content(api.getMyReports({ start_date: today, end_date: today }));
  expect(reports).toEqual([expect.objectContaining({ date: today, handover_status: 'HANDED_OVER' })]);
});
