/*
 * Takes payments for orders, keeps the photos that prove them and groups payments into a person's
 * cash session. `takePayment` adds a payment to its order, and `closeWhenPaid` has to come after
 * it, because it judges by the payments already there whether the order gets its receipt.
 * `collectingSession` finds the session, but putting the payment into it is left to the caller.
 * `seed` takes its payments in the same order of steps, puts the same payment object into order
 * and session, and also adds its paid orders to `orders`.
 */
import { createHash } from 'node:crypto';
import { setTimeout as wait } from 'node:timers/promises';
import type { OrderPayment, PaymentMethod, TransferInfo } from '@/utils/orders/paymentRecords';
import { held } from '../held';
import { amounts, newId, newLines, newOrder, type OrderRecord, orders, timeText } from './orders';
import { people, type Person, restaurant } from './people';

// The money taken for orders: who took it, the photos of transfers, and what the service reads from them.

const CASH = 1;
const TRANSFER = 2;
export const paymentMethods: PaymentMethod[] = [
  { id: CASH, name: 'Tiền mặt', require_proof: 0 },
  { id: TRANSFER, name: 'Chuyển khoản', require_proof: 1 },
  { id: 3, name: 'Thẻ ngân hàng', require_proof: 0 },
  { id: 4, name: 'Ví MoMo', require_proof: 0 },
];
/**
 * Goes by the name because `takePayment` doesn't keep the method's id; the text must match the
 * cash entry above.
 */
export const isCash = ({ payment_method_name }: Pick<OrderPayment, 'payment_method_name'>) =>
  payment_method_name === 'Tiền mặt';

type Photo = { type: string; body: ArrayBuffer; hash: string; order_code: string };
export const photos = held(() => new Map<number, Photo>());

/** Keeps a photo that belongs to an order; `host` is where the phone can fetch it. */
export async function storePhoto(file: Blob, order: OrderRecord, host: string) {
  // Equal bytes give an equal hash, which is how `storePhotos` spots a photo used twice. A resaved
  // copy with other bytes isn't matched.
  const body = await file.arrayBuffer();
  const hash = createHash('sha256').update(new Uint8Array(body)).digest('hex');
  const id = newId();
  photos.value.set(id, { type: file.type, body, hash, order_code: order.code });
  return { id, hash, url: `${host}/local/proofs/${id}` };
}

/** Stores the photos of a payment, and notes which other orders have the same photo. */
export async function storePhotos(payment: OrderPayment, files: File[], by: Person, order: OrderRecord, host: string) {
  for (const file of files) {
    const { id, hash, url } = await storePhoto(file, order, host);
    // The new photo is already in the map by now; the check on the order code leaves it out, along
    // with other photos of the same order.
    const others = [...photos.value.values()].filter((each) => each.hash === hash && each.order_code !== order.code);
    payment.duplicate_order_codes = [
      ...new Set([...(payment.duplicate_order_codes ?? []), ...others.map(({ order_code }) => order_code)]),
    ];
    payment.proofs = [
      ...(payment.proofs ?? []),
      { id, url, thumbnail: url, uploaded_by: by.id, uploaded_by_name: by.full_name },
    ];
  }
}

const { bank_name, bank_account_number } = restaurant.configuration;
/**
 * Amount and time come from the payment itself and the bank from the restaurant's settings, not
 * from the picture, so the result agrees with the payment.
 */
const readFrom = (payment: OrderPayment): TransferInfo => ({
  status: 'done',
  amount: payment.received_amount,
  receiver_bank: bank_name,
  receiver_account: bank_account_number,
  sender_name: 'NGUYEN VAN AN',
  transaction_code: `FT${String(payment.id).padStart(10, '0')}`,
  transferred_at_text: payment.created_at,
  amount_mismatch: false,
  account_unknown: false,
  duplicate_order_code: null,
  photo_count: payment.proofs?.length ?? 0,
  read_photo_count: payment.proofs?.length ?? 0,
  edited_fields: [],
});

/** Acts as if it read the photos of a transfer: the amount is known after six seconds. */
export function readPhotos(payment: OrderPayment): void {
  // This object also marks the reading in progress. A second call puts a new object in its place,
  // and the timers of the first then find another one and change nothing. Results are therefore
  // merged into it instead of replacing it.
  const info: TransferInfo = { status: 'queued' };
  payment.transfer_info = info;
  // `ref: false` lets the process end while a timer is pending.
  const later = async (milliseconds: number, next: () => TransferInfo) => {
    await wait(milliseconds, undefined, { ref: false });
    // Unless the photos are being read again by now.
    if (payment.transfer_info === info) Object.assign(info, next());
  };
  // Both waits start now, so the steps come 1.5 and 6 seconds after the call. `readFrom` runs only
  // at the end and counts the proofs present then.
  void later(1500, () => ({ status: 'processing' }));
  void later(6000, () => readFrom(payment));
}

type Row = { payment_method_id: number; received_amount: number; total_amount: number } & Partial<
  Pick<OrderPayment, 'tipped_amount' | 'returned_amount' | 'reduced_for_customer_amount' | 'is_deposit'>
>;

export function takePayment(order: OrderRecord, by: Person, row: Row, minutesFromNow = 0): OrderPayment {
  const { payment_method_id, ...money } = row;
  // The id must be one of `paymentMethods`; with another one, reading the name below throws.
  const method = paymentMethods.find(({ id }) => id === payment_method_id)!;
  const payment: OrderPayment = {
    id: newId(),
    payment_method_name: method.name,
    is_deposit: 0,
    tipped_amount: 0,
    returned_amount: 0,
    reduced_for_customer_amount: 0,
    ...money,
    receipt_id: null,
    created_at: timeText(minutesFromNow),
    created_by: by.id,
    created_by_name: by.full_name,
    proofs: [],
    ...(method.require_proof === 1 && { verification_status: 0, verification_logs: [] }),
  };
  order.payments.push(payment);
  return payment;
}

export function findPayment(id: number): { payment: OrderPayment; order: OrderRecord } | undefined {
  // A payment made here carries no order id, so the orders are searched and the owner is returned
  // with it.
  for (const order of orders.value) {
    const payment = order.payments.find((each) => each.id === id);
    if (payment) return { payment, order };
  }
  return undefined;
}

/** Gives a fully paid order its receipt. An order at a table becomes "paid", too. */
export function closeWhenPaid(order: OrderRecord, minutesFromNow = 0): void {
  // An existing receipt stops it, so a repeated call changes nothing.
  if (amounts(order).remaining_amount > 0 || order.receipt) return;
  const id = newId();
  order.receipt = {
    id,
    code: `HD${id}`,
    status: 1,
    printed_receipt_count: 0,
    paid_at: timeText(minutesFromNow),
  };
  // Earlier payments, deposits included, get the receipt's id too.
  order.payments.forEach((payment) => (payment.receipt_id = id));
  if (order.type >= 2) order.status_id = 10;
}

export type Session = {
  id: number;
  session_code: string;
  user_id: number;
  status: 'COLLECTING' | 'PENDING_CONFIRM' | 'CONFIRMED';
  payments: OrderPayment[];
  started_at: string;
  requested_at: string | null;
  confirmed_at: string | null;
  manager_name: string | null;
  /** The counted cash minus the cash of the payments. */
  cash_difference?: number;
  difference_reason?: string;
  notes?: string;
};

function newSession(user: Person, minutesFromNow = 0): Session {
  const id = newId();
  return {
    id,
    session_code: `BG${id}`,
    user_id: user.id,
    status: 'COLLECTING',
    payments: [],
    started_at: timeText(minutesFromNow),
    requested_at: null,
    confirmed_at: null,
    manager_name: null,
  };
}

const DAY = 24 * 60;

/** Paid orders of yesterday and today, with transfers in every state, and the cash sessions that hold their money. */
function seed(): Session[] {
  const [waiter, cashier, , manager] = people.value as [Person, Person, Person, Person];
  // All its times are at least a day ago: later ones could fall on today.
  const yesterday: Session = { ...newSession(cashier, -DAY - 310), status: 'CONFIRMED' };
  yesterday.requested_at = timeText(-DAY - 10);
  yesterday.confirmed_at = timeText(-DAY);
  yesterday.manager_name = manager.full_name;
  yesterday.cash_difference = -20000;
  yesterday.difference_reason = 'Thối nhầm cho khách bàn 06';
  yesterday.notes = 'Thu ngân bù vào ca sau';
  const today = newSession(cashier, -200);
  const ofWaiter = newSession(waiter, -200);

  const paid = (
    session: Session,
    by: Person,
    method: number,
    minutes: number,
    tip = 0,
  ): [OrderPayment, OrderRecord] => {
    const order = newOrder({
      type: 3,
      status_id: 9,
      table_ids: [6],
      slot: 4,
      created_at: timeText(minutes - 60),
      lines: newLines({ product_id: 6, quantity: 2, status: 5 }).concat(
        newLines({ product_id: 35, quantity: 6, status: 5 }),
      ),
    });
    // Read before the payment exists, while it is still the whole bill: 2 × 189000 + 6 × 25000 =
    // 528000. With a 20000 tip 548000 is received, `amounts` deducts the tip again, and nothing
    // remains, so the order closes.
    const due = amounts(order).remaining_amount;
    const row = { payment_method_id: method, received_amount: due + tip, total_amount: due, tipped_amount: tip };
    const payment = takePayment(order, by, row, minutes);
    closeWhenPaid(order, minutes);
    orders.value.push(order);
    session.payments.push(payment);
    return [payment, order];
  };
  const transferred = (minutes: number, info: TransferInfo) => {
    const [payment, order] = paid(ofWaiter, waiter, TRANSFER, minutes);
    const url = `data:image/svg+xml,${encodeURIComponent(
      `<svg xmlns="http://www.w3.org/2000/svg" width="300" height="500"><rect width="300" height="500" fill="#067A33"/><text x="30" y="240" font-size="26" fill="#fff">${payment.received_amount} VND</text></svg>`,
    )}`;
    // Has to be set before `readFrom` runs, which counts the proofs.
    payment.proofs = [{ id: newId(), url, uploaded_by: waiter.id, uploaded_by_name: waiter.full_name }];
    // An empty `info` keeps the matching reading; keys given in it replace single results.
    payment.transfer_info = { ...readFrom(payment), ...info };
    return { payment, order };
  };

  paid(yesterday, cashier, CASH, -DAY - 250, 20000);
  paid(yesterday, cashier, 3, -DAY - 190);
  // Soon after midnight, today's payments move closer together: all still fall on today, in the same order.
  const sinceMidnight = (Date.now() / 60_000 + 7 * 60) % DAY;
  // 150 is the longest offset used below. At 30 minutes past midnight the factor is 30 / 150 =
  // 0.2, so -150 becomes -30 and -90 becomes -18; from 2:30 on the offsets stay as given.
  const ofToday = (minutes: number) => minutes * Math.min(1, sinceMidnight / 150);
  paid(today, cashier, CASH, ofToday(-150));
  paid(today, cashier, CASH, ofToday(-90), 12000);
  paid(today, cashier, 4, ofToday(-45));

  // Kept because a later transfer repeats its transaction code and names its order as the
  // duplicate.
  const right = transferred(ofToday(-140), {});
  transferred(ofToday(-100), { amount: 500000, amount_mismatch: true });
  transferred(ofToday(-60), {
    duplicate_order_code: right.order.code,
    transaction_code: right.payment.transfer_info?.transaction_code,
    account_unknown: true,
    receiver_account: '19033334444',
  });
  transferred(ofToday(-30), { status: 'failed', amount: null, fail_reason: 'Ảnh quá mờ' });
  const { payment } = transferred(-DAY, {});
  Object.assign(payment, {
    verification_status: 1,
    verified_at: timeText(-DAY + 90),
    verified_by_name: manager.full_name,
    verification_logs: [{ user_name: manager.full_name }],
  });
  return [yesterday, today, ofWaiter];
}

export const sessions = held(seed);

/** The open cash session for a person's new payments; begins one if there is none. */
export function collectingSession(user: Person): Session {
  // Searching first keeps a person to one collecting session; those that are pending or confirmed
  // don't count.
  const open = sessions.value.find(({ user_id, status }) => user_id === user.id && status === 'COLLECTING');
  if (open) return open;
  const session = newSession(user);
  sessions.value.push(session);
  return session;
}
