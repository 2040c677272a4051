import { unansweredWrites, useUnansweredStore } from '@/services/query/unansweredStore';
import type { UnansweredWrite } from '@/services/query/sureWrite';
import type { KnownPayment, PaymentKind, TakenMoney } from './paymentRules';

/** A person who comes back to the order must not take this money twice. */
export type UnansweredPayment = UnansweredWrite<unknown, KnownPayment[]> & {
  kind: PaymentKind;
  orderId: string;
  by: string;
  taken: readonly TakenMoney[];
};
type All = readonly UnansweredPayment[];

const update = (change: (all: All) => All): void =>
  void useUnansweredStore.setState(({ all }) => ({ all: change(all as All) }));

export const forgetUnanswered = (one: UnansweredPayment): void => update((all) => all.filter((each) => each !== one));

/** Removes a payment that the order contains. The others remember its money, so it isn't taken for theirs. */
export function settleUnanswered(one: UnansweredPayment): void {
  const isBeside = ({ kind, orderId, by }: UnansweredPayment) =>
    kind === one.kind && orderId === one.orderId && by === one.by;
  update((all) =>
    all
      .filter((each) => each !== one)
      .map((each) => (isBeside(each) ? { ...each, known: [...each.known, ...one.taken] } : each)),
  );
}

/** The `memory` of `useSureWrite` for payments that this person has sent for the order. */
export const unansweredPayments = <Request extends object>(
  kind: PaymentKind,
  orderId: string,
  takenBy: (request: Request) => readonly TakenMoney[],
) =>
  unansweredWrites<Request, KnownPayment[]>(
    { kind, orderId },
    { fieldsOf: (request) => ({ taken: takenBy(request) }) },
  );
