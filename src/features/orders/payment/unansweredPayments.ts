import { create } from 'zustand';
import { persist } from 'zustand/middleware';
import type { SureWriteMemory, UnansweredWrite } from '@/services/query/sureWrite';
import { persistedField, STORAGE_KEYS } from '@/services/storage';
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
export const useUnansweredPaymentsStore = create<{ all: All }>()(
  persist((): { all: All } => ({ all: [] }), {
    name: STORAGE_KEYS.UNANSWERED_PAYMENTS,
    storage: persistedField('all'),
    // Errors hold whole requests, and can't always be written.
    partialize: ({ all }) => ({ all: all.map(({ error: _, ...rest }) => rest) }),
    merge: (stored) => {
      const { all = [] } = (stored ?? {}) as { all?: All };
      return { all: all.filter((each) => each?.taken && each.at > Date.now() - KEPT_FOR) };
    },
  }),
);
const update = (change: (all: All) => All) =>
  void useUnansweredPaymentsStore.setState(({ all }) => ({ all: change(all) }));

export const currentPerson = (): string => String(currentUserId() ?? '');

export const forgetUnanswered = (one: UnansweredPayment): void => update((all) => all.filter((each) => each !== one));

/** The order shows this one: its money must not pass for that of the others. */
export function settleUnanswered(one: UnansweredPayment): void {
  const isBeside = ({ kind, orderId, by }: UnansweredPayment) =>
    kind === one.kind && orderId === one.orderId && by === one.by;
  update((all) =>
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
      update((all) => [...all.filter((each) => !isIts(each)), ...own]);
    },
  };
}
