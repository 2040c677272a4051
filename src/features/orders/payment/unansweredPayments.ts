import { create } from 'zustand';
import type { SureWriteMemory, UnansweredWrite } from '@/services/query/sureWrite';
import { STORAGE_KEYS } from '@/services/storage';
import { storedMap } from '@/stores/storedMap';
import { currentUserId } from '@/stores/useAuthStore';
import type { KnownPayment, PaymentKind, TakenMoney } from './paymentRules';

export type UnansweredPayment = UnansweredWrite<unknown, KnownPayment[]> & {
  kind: PaymentKind;
  orderId: string;
  by: string;
  taken: readonly TakenMoney[];
};
type All = readonly UnansweredPayment[];

/** By then the day's money has been counted. */
const KEPT_FOR = 24 * 3_600_000;

/**
 * Money that was sent for an order and has no answer. Whoever comes back to the order, even after the phone has closed
 * the app, must not take it twice. Each entry names who sent it, and outlasts their sign-out.
 */
export const useUnansweredPaymentsStore = create<{ all: All }>(() => ({ all: [] }));

const stored = storedMap<All>({
  key: STORAGE_KEYS.UNANSWERED_PAYMENTS,
  get: () => useUnansweredPaymentsStore.getState().all,
  set: (all) => useUnansweredPaymentsStore.setState({ all }),
  decode: (list) =>
    Array.isArray(list) ? (list as All).filter((each) => each?.taken && each.at > Date.now() - KEPT_FOR) : [],
  // Errors hold whole requests, and can't always be written.
  encode: (all) => all.map(({ error: _, ...rest }) => rest),
});

export const currentPerson = (): string => String(currentUserId() ?? '');

export const forgetUnanswered = (one: UnansweredPayment): void =>
  void stored.update((all) => all.filter((each) => each !== one));

/** The order shows this one: its money must not pass for that of the others. */
export function settleUnanswered(one: UnansweredPayment): void {
  const isBeside = ({ kind, orderId, by }: UnansweredPayment) =>
    kind === one.kind && orderId === one.orderId && by === one.by;
  void stored.update((all) =>
    all
      .filter((each) => each !== one)
      .map((each) => (isBeside(each) ? { ...each, known: [...each.known, ...one.taken] } : each)),
  );
}

/** Where `useSureWrite` keeps what this person has sent for the order. */
export function unansweredPayments<Request>(
  kind: PaymentKind,
  orderId: string,
  takenBy: (request: Request) => readonly TakenMoney[],
): SureWriteMemory<Request, KnownPayment[]> {
  const by = currentPerson();
  const isIts = (each: UnansweredPayment) => each.kind === kind && each.orderId === orderId && each.by === by;
  return {
    get: () => useUnansweredPaymentsStore.getState().all.filter(isIts) as UnansweredWrite<Request, KnownPayment[]>[],
    set: (unanswered) => {
      const own = unanswered.map((each) => ({ ...each, kind, orderId, by, taken: takenBy(each.request) }));
      void stored.update((all) => [...all.filter((each) => !isIts(each)), ...own]);
    },
  };
}
