/*
 * Tests how a payment entry changes step by step and what is sent in the end. Small functions wrap
 * the real ones as steps, `after` runs them on a common start, and tables list the steps with the
 * expected lines, problem and sums. A last test runs thousands of random step sequences and checks
 * rules that must hold for whatever was entered.
 */
import {
  balanceOf,
  collectionProblem,
  emptyEntry,
  extraMoneyOf,
  type PaymentEntry,
  removeLine,
  startEntry,
  switchReduction,
  switchTip,
  tapMethod,
  tapBanknote,
  toCollectPayments,
  typeAmount,
} from './paymentLines';

const transfer = { id: 2, name: 'Chuyển khoản', require_proof: 1 };
const cash = { id: 1, name: 'Tiền mặt' };
const card = { id: 3, name: 'Thẻ' };
const due = 300_000;

/**
 * A step takes an entry and returns the next one, so a test case can be written as a list of
 * actions in the order a person does them.
 */
type Step = (entry: PaymentEntry) => PaymentEntry;
const note =
  (value: number): Step =>
  (entry) =>
    tapBanknote(entry, value);
const type =
  (amount: number): Step =>
  (entry) =>
    typeAmount(entry, amount);
const pay =
  (method: typeof cash): Step =>
  (entry) =>
    tapMethod(entry, method);
const remove =
  (id: number): Step =>
  (entry) =>
    removeLine(entry, id);
const tip: Step = (entry) => switchTip(entry, true);
const reduce: Step = (entry) => switchReduction(entry, true);

/**
 * Cash is second in the list on purpose: the default line must still choose it over the first
 * method.
 */
const start = startEntry(emptyEntry, due, [transfer, cash]);
/**
 * Steps return new entries and don't alter the old one, so all cases can share `start`.
 */
const after = (...steps: Step[]) => steps.reduce((entry, step) => step(entry), start);
const lines = ({ payments }: PaymentEntry) => payments.map(({ paymentMethod, amount }) => [paymentMethod.id, amount]);
/**
 * Joins the calculations in the order they depend on each other: excess, balance, then the check.
 * For 500,000 against 300,000 due, the balance is 200,000 and the customer total 500,000, which
 * passes.
 */
const checked = (entry: PaymentEntry, allowPartial = false) => {
  const totalCustomerAmount = entry.totalAmount + balanceOf({ ...entry, extraMoney: extraMoneyOf(entry) });
  return collectionProblem({ ...entry, totalCustomerAmount, allowPartial });
};

// The last value is what the box holds afterwards. A default line mirrors the box, so both show
// the same amount; turning the box into an ordinary line empties it to 0.
test.each<[string, Step[], [number, number][], entered: number]>([
  ['at first the whole amount due is entered as cash', [], [[1, due]], due],
  ['the first banknote replaces the whole amount', [note(500_000)], [[1, 500_000]], 500_000],
  ['the next banknote is added to the first', [note(500_000), note(20_000)], [[1, 520_000]], 520_000],
  [
    'a banknote replaces the whole amount even if it was typed',
    [note(500_000), type(due), note(100_000)],
    [[1, 100_000]],
    100_000,
  ],
  ['another method replaces cash', [pay(transfer)], [[2, due]], due],
  ['the amount of a removed line stays in the amount box', [remove(1)], [], due],
  [
    'a tap on a method turns the amount in the box into a line',
    [remove(1), type(100_000), pay(transfer)],
    [[2, 100_000]],
    0,
  ],
  [
    'a second amount for the same method is added to its line',
    [remove(1), pay(transfer), type(50_000), pay(transfer)],
    [[2, 350_000]],
    0,
  ],
  [
    'banknotes tapped beside other lines stay in the box until a method is tapped',
    [remove(1), type(100_000), pay(transfer), note(200_000), pay(cash)],
    [
      [2, 100_000],
      [1, 200_000],
    ],
    0,
  ],
  ['a method tapped without an amount changes nothing', [remove(1), pay(transfer), pay(cash)], [[2, due]], 0],
  [
    'a method tapped without an amount or any line gets the whole amount',
    [remove(1), type(0), pay(card)],
    [[3, due]],
    due,
  ],
])('entering money: %s', (_, steps, expected, entered) => {
  const entry = after(...steps);
  expect(lines(entry)).toEqual(expected);
  expect(entry.customerAmount).toBe(entered);
});

// With no methods there is no line yet, so 10,000 sits in the box alone. Once methods arrive it
// becomes the line, but only if the amount due is unchanged; with a new amount due, that whole
// amount replaces it.
test('an amount that was typed before the methods had loaded stays', () => {
  const typed = typeAmount(startEntry(emptyEntry, due, []), 10_000);
  expect(lines(startEntry(typed, due, [transfer]))).toEqual([[2, 10_000]]);
  expect(lines(startEntry(typed, 200_000, [transfer]))).toEqual([[2, 200_000]]);
});

// The tap is needed even for 0, because an entry without lines is refused. The line of 0 then
// passes, as 0 isn't below 0.
test('with nothing due there is no line; a tap on a method adds one of 0, which may be collected', () => {
  const nothing = startEntry(emptyEntry, 0, [cash]);
  expect(nothing.payments).toEqual([]);
  expect(checked(tapMethod(nothing, cash))).toBeUndefined();
});

// Each case ends with a single line, so one row is expected. In the case of the earlier tip,
// 400,000 leaves 100,000 over but the agreed tip is 200,000: the customer total is 200,000, below
// the 300,000 due, while the row would carry only 100,000 as tip.
test.each<[string, Step[], problem: string | undefined, tipped: number, returned: number, reduced: number]>([
  ['change', [note(500_000)], undefined, 0, 200_000, 0],
  ['the whole change as a tip', [note(500_000), tip], undefined, 200_000, 0, 0],
  ['a small waiver', [type(298_000), reduce], undefined, 0, 0, 2000],
  [
    'after more money is entered, a waiver covers only what is still missing',
    [type(250_000), reduce, type(299_000)],
    undefined,
    0,
    0,
    1000,
  ],
  [
    'after less money is entered, the earlier waiver isn’t enough',
    [type(298_000), reduce, type(290_000)],
    'Tổng',
    0,
    0,
    2000,
  ],
  [
    'after less money is entered, the earlier tip must be agreed again',
    [note(500_000), tip, type(400_000)],
    'Tổng',
    100_000,
    0,
    0,
  ],
  ['a tip is ignored once there is no excess', [note(500_000), tip, type(due)], undefined, 0, 0, 0],
])('tip, change and waiver: %s', (_, steps, problem, tipped_amount, returned_amount, reduced_for_customer_amount) => {
  const entry = after(...steps);
  // One word is enough to tell this problem from the other messages.
  if (problem) expect(checked(entry)).toContain(problem);
  else expect(checked(entry)).toBeUndefined();
  expect(toCollectPayments(entry)).toEqual([
    expect.objectContaining({ total_amount: due, tipped_amount, returned_amount, reduced_for_customer_amount }),
  ]);
});

// Here 100,000 and 250,000 make 350,000, so 50,000 goes back. Since `total_amount` repeats in each
// row, it must not be summed.
test('the change is in the first row, even if that is the transfer; both rows contain the whole amount due', () => {
  const rows = toCollectPayments(after(remove(1), type(100_000), pay(transfer), type(250_000), pay(cash)));
  expect(rows).toEqual([
    {
      payment_method_id: 2,
      received_amount: 100_000,
      total_amount: due,
      tipped_amount: 0,
      returned_amount: 50_000,
      reduced_for_customer_amount: 0,
    },
    {
      payment_method_id: 1,
      received_amount: 250_000,
      total_amount: due,
      tipped_amount: 0,
      returned_amount: 0,
      reduced_for_customer_amount: 0,
    },
  ]);
});

test('amounts that pass the checks add up to the amount due, or to less only for a recorded transfer', () => {
  // A fixed seed gives the same sequences on each run, so a failure can be repeated. The products
  // stay below 2^53 and are therefore exact.
  let seed = 7;
  const random = (below: number) => (seed = (seed * 48_271) % 2_147_483_647) % below;
  // The steps that set `tipAmount` and `reducedAmount` directly bypass the switches, so values too
  // large for the present lines occur too. The last step changes the amount due in the middle of
  // an entry.
  const steps: (() => Step)[] = [
    () => note([1000, 20_000, 500_000][random(3)]!),
    () => type(random(400) * 1000),
    () => pay([cash, transfer, card][random(3)]!),
    () => remove(1 + random(3)),
    () => (entry) => switchTip(entry, random(2) === 1),
    () => (entry) => switchReduction(entry, random(2) === 1),
    () => (entry) => ({ ...entry, tipAmount: random(300_000) }),
    () => (entry) => ({ ...entry, reducedAmount: random(300_000) }),
    () => (entry) => startEntry(entry, random(400) * 1000, [transfer, cash]),
  ];
  let passed = 0;
  for (let round = 0; round < 5000; round++) {
    const entry = after(...Array.from({ length: 1 + random(12) }, () => steps[random(steps.length)]!()));
    const rows = toCollectPayments(entry);
    const sum = (field: keyof (typeof rows)[number]) => rows.reduce((total, row) => total + row[field], 0);
    const [change, waived] = [sum('returned_amount'), sum('reduced_for_customer_amount')];
    // What remains for the order: 500,000 received with 50,000 tip and 150,000 change books
    // 300,000.
    const booked = sum('received_amount') - sum('tipped_amount') - change + waived;
    // Put on both sides of each comparison, so that a failure prints the round, the entry and its
    // rows.
    const said = { round, entry, rows };
    if (checked(entry) === undefined) {
      passed++;
      // Compared with the entry's own amount due, since a step may have replaced the first one.
      expect({ ...said, booked }).toEqual({ ...said, booked: entry.totalAmount });
    }
    if (checked(entry, true) === undefined)
      expect({ ...said, fits: booked <= entry.totalAmount }).toEqual({ ...said, fits: true });
    // Change needs an excess and a waiver needs a shortfall, so one entry can't have both.
    expect({ ...said, both: change > 0 && waived > 0 }).toEqual({ ...said, both: false });
    expect(rows.every((row) => Object.values(row).every((value) => Number.isInteger(value) && value >= 0))).toBe(true);
  }
  // Makes sure that enough rounds reached the strict check; otherwise the test could succeed
  // without comparing anything.
  expect(passed).toBeGreaterThan(500);
});
