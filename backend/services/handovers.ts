/*
 * Tracks the money that staff collect until a manager confirms having received the cash. A session
 * goes from COLLECTING to PENDING_CONFIRM with `handoverCash`, and on to CONFIRMED with
 * `confirmHandover`; `cancelHandover` takes a waiting one back to COLLECTING. The routes change
 * the shared session objects in place. Totals aren't stored but worked out from a session's
 * payments at each request, so what a person sees, what the handover checks and what the reports
 * sum come from the same records.
 */
import type { Hono } from 'hono';
import { z } from 'zod';
import type { HandoverInfo, HandoverSession } from '@/services/apis/paymentApi';
import type { OrderPayment } from '@/utils/orders/paymentRecords';
import { ok, refuse } from '../answers';
import { timeText } from '../data/orders';
import { findPayment, isCash, paymentMethods, type Session, sessions } from '../data/payments';
import { people, type Person } from '../data/people';
import { pushTo } from '../push';
import { bodyOf, dayField, fields, queryOf } from '../requests';
import { me } from '../session';

const mayConfirm = ({ permission }: Person) => permission.includes('staff.financial.management.confirm_cash_handover');
/**
 * A missing amount counts as 0, and amounts given as text are converted before adding.
 */
const sum = (payments: OrderPayment[], read: (payment: OrderPayment) => unknown) =>
  payments.reduce((total, payment) => total + Number(read(payment) ?? 0), 0);
/** The part of a payment that the restaurant keeps. */
const net = (payment: OrderPayment) =>
  Number(payment.received_amount) - Number(payment.tipped_amount) - Number(payment.returned_amount);
const receivedOf = (payments: OrderPayment[]) => sum(payments, ({ received_amount }) => received_amount);
const changeOf = (payments: OrderPayment[]) => sum(payments, ({ returned_amount }) => returned_amount);
const tipsOf = (payments: OrderPayment[]) => sum(payments, ({ tipped_amount }) => tipped_amount);
/**
 * The cash to hand over. Change and tips are taken from the cash, even if they belong to a payment by another method.
 * Rounded, because nobody can hand over half a dong.
 */
const cashOf = ({ payments }: Session) =>
  Math.round(receivedOf(payments.filter(isCash)) - tipsOf(payments) - changeOf(payments));
/**
 * The full amounts received, with no change or tips deducted, because `cashOf` has already taken
 * those from the cash.
 */
const nonCashOf = (payments: OrderPayment[]) => receivedOf(payments.filter((each) => !isCash(each)));

/**
 * Leaves out the payments and the owner's id. A recorded difference corrects the computed cash:
 * 500,000 with a difference of -20,000 gives a `cash_amount` of 480,000, while
 * `system_cash_amount` stays 500,000.
 */
function sessionRecord(session: Session) {
  const { user_id, payments, manager_name, cash_difference = 0, ...known } = session;
  const cash = cashOf(session);
  return {
    ...known,
    cash_amount: cash + cash_difference,
    system_cash_amount: cash,
    cash_difference,
    non_cash_amount: nonCashOf(payments),
    total_tip_amount: tipsOf(payments),
  } satisfies HandoverSession;
}

/**
 * Without a session, the amounts are 0 and both actions are off, but the history is still listed.
 * Change and tips on non-cash payments can push the cash below zero, which is shown as 0 to hand
 * over.
 */
function handoverInfo(userId: number, session: Session | undefined): HandoverInfo {
  const payments = session?.payments ?? [];
  const cash = session ? cashOf(session) : 0;
  return {
    session: session && sessionRecord(session),
    amounts: {
      cash_to_handover: session?.status === 'CONFIRMED' ? 0 : Math.max(0, cash),
      non_cash_collected: nonCashOf(payments),
      tips_kept_by_staff: tipsOf(payments),
      total_collected: sum(payments, net),
      payment_count: payments.length,
    },
    can_request_handover: session?.status === 'COLLECTING' && cash > 0,
    can_cancel_request: session?.status === 'PENDING_CONFIRM',
    payment_breakdown: paymentMethods.flatMap(({ name }) => {
      const by = payments.filter(({ payment_method_name }) => payment_method_name === name);
      const is_cash = isCash({ payment_method_name: name });
      // All change and tips appear in the cash row, to agree with `cashOf`. A single transfer of
      // 500,000 with a tip of 20,000 gives a transfer row of 500,000 without a tip, and a cash row
      // with a total of 0 and a tip of 20,000.
      const returned_amount = is_cash ? changeOf(payments) : 0;
      const tip_amount = is_cash ? tipsOf(payments) : 0;
      // Drops methods with nothing to show; cash stays if it only has change or tips.
      if (!by.length && !returned_amount && !tip_amount) return [];
      return [
        {
          payment_method_name: name,
          is_cash,
          total_amount: receivedOf(by),
          tip_amount,
          returned_amount,
          payment_count: by.length,
        },
      ];
    }),
    session_history: sessions.value
      .filter(({ user_id, status }) => user_id === userId && status === 'CONFIRMED')
      .map((each) => ({ ...sessionRecord(each), manager_name: each.manager_name ?? undefined }))
      .reverse(),
  };
}

/** The session that waits for a manager, else the one still collecting payments, else the last one confirmed. */
function currentSession({ id }: Person): Session | undefined {
  // `filter` makes a new array, so reversing it leaves the shared list in order. Within one
  // status, the session added last wins.
  const own = sessions.value.filter(({ user_id }) => user_id === id).reverse();
  return (['PENDING_CONFIRM', 'COLLECTING', 'CONFIRMED'] as const)
    .map((status) => own.find((each) => each.status === status))
    .find((session) => session !== undefined);
}

function report(user: Person, start: string, end: string) {
  // Days are compared as YYYY-MM-DD text, which sorts like the dates, and both ends are included.
  // Each payment keeps its session's status, needed below for the state of a day.
  const own = sessions.value
    .filter(({ user_id }) => user_id === user.id)
    .flatMap(({ payments, status }) => payments.map((payment) => ({ payment, status })))
    .filter(({ payment }) => payment.created_at!.slice(0, 10) >= start && payment.created_at!.slice(0, 10) <= end);
  // Several payments for one order count as one order: two for the same bill give an `order_count`
  // of 1 and a `payment_count` of 2.
  const totals = (taken: typeof own) => {
    const payments = taken.map(({ payment }) => payment);
    return {
      total_collected: sum(payments, net),
      total_tipped: sum(payments, (each) => each.tipped_amount),
      total_returned: sum(payments, (each) => each.returned_amount),
      order_count: new Set(payments.map(({ id }) => findPayment(id)?.order.id)).size,
      payment_count: payments.length,
    };
  };
  // Newest day first; days without payments don't appear.
  const days = [...new Set(own.map(({ payment }) => payment.created_at!.slice(0, 10)))].sort().reverse();
  return {
    summary: totals(own),
    reports: days.map((date) => {
      const ofDay = own.filter(({ payment }) => payment.created_at!.startsWith(date));
      // One payment in an unconfirmed session is enough to keep the whole day pending.
      const handedOver = ofDay.every(({ status }) => status === 'CONFIRMED');
      return { date, handover_status: handedOver ? 'HANDED_OVER' : 'PENDING', ...totals(ofDay) };
    }),
  };
}

/** Staff hand over the cash that they have collected to a manager. */
export default function handovers(app: Hono) {
  const path = '/fnb/v1/staff/payment';

  app.get(`${path}/handoverInfo`, (c) => {
    const { session_code } = queryOf(c, fields({ session_code: z.string().min(1).optional() }));
    if (!session_code) return ok(c, handoverInfo(me(c).id, currentSession(me(c))));
    const session = sessions.value.find((each) => each.session_code === session_code);
    // Staff may open their own sessions, and those who may confirm handovers can open anyone's.
    // Others get the same answer as for an unknown code.
    if (!session || (session.user_id !== me(c).id && !mayConfirm(me(c))))
      return refuse(c, 'Không tìm thấy phiên bàn giao', 404);
    // Uses the owner's id, not the caller's, so that a manager sees the history of the person
    // handing over.
    return ok(c, handoverInfo(session.user_id, session));
  });

  app.post(`${path}/handoverCash`, async (c) => {
    const { cash_amount } = await bodyOf(c, fields({ cash_amount: z.number().int().nonnegative() }));
    const session = currentSession(me(c));
    if (session?.status !== 'COLLECTING' || cashOf(session) <= 0) return refuse(c, 'Chưa có tiền mặt để bàn giao');
    // The request repeats the amount that the person agreed to. If it was 300,000 and another
    // 50,000 in cash has been collected since, the request is refused rather than sent with a
    // different sum.
    if (cashOf(session) !== cash_amount) return refuse(c, 'Số tiền bàn giao vừa thay đổi');
    Object.assign(session, { status: 'PENDING_CONFIRM', requested_at: timeText() });
    const { session_code, id: session_id } = session;
    return ok(c, { session_code, session_id, cash_amount }, { message: 'Đã gửi yêu cầu bàn giao' });
  });

  app.post(`${path}/cancelHandover`, async (c) => {
    await bodyOf(c, fields({}));
    const session = currentSession(me(c));
    if (session?.status !== 'PENDING_CONFIRM') return refuse(c, 'Không có yêu cầu bàn giao nào đang chờ');
    // The session collects again, together with the payments taken since the request.
    const since = sessions.value.filter(({ user_id, status }) => user_id === me(c).id && status === 'COLLECTING');
    // The payments must be copied over before the newer sessions are removed, or they would be
    // lost. Removing those sessions keeps each payment from counting twice and leaves the person a
    // single collecting session.
    session.payments.push(...since.flatMap((each) => each.payments));
    sessions.value = sessions.value.filter((each) => !since.includes(each));
    Object.assign(session, { status: 'COLLECTING', requested_at: null });
    return ok(c, null, { message: 'Đã huỷ yêu cầu bàn giao' });
  });

  app.post('/fnb/v1/admin/payment/confirmHandover', async (c) => {
    const { session_code } = await bodyOf(c, fields({ session_code: z.string().min(1) }));
    if (!mayConfirm(me(c))) return refuse(c, 'Bạn không có quyền xác nhận bàn giao', 403);
    const session = sessions.value.find((each) => each.session_code === session_code);
    // Only a waiting session can be confirmed, so a repeated request changes nothing and sends no
    // second push.
    if (session?.status !== 'PENDING_CONFIRM') return refuse(c, 'Phiên bàn giao không chờ xác nhận');
    Object.assign(session, { status: 'CONFIRMED', confirmed_at: timeText(), manager_name: me(c).full_name });
    // Tells the person who handed over the cash, not the manager who confirmed it.
    pushTo(
      people.value.filter(({ id }) => id === session.user_id),
      {
        title: 'Bàn giao tiền',
        body: `${me(c).full_name} đã xác nhận nhận tiền`,
        additionalData: { target_type: 'HANDOVER_CONFIRMED', target_id: session.id },
      },
    );
    return ok(c, null, { message: 'Đã xác nhận bàn giao' });
  });

  app.get(`${path}/myReports`, (c) => {
    // Both dates are required; a start after the end gives an empty report.
    const { start_date, end_date } = queryOf(c, fields({ start_date: dayField, end_date: dayField }));
    return ok(c, report(me(c), start_date, end_date));
  });
}
