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

/** Entries are dropped after a day: by then the day's money has been counted. */
const KEPT_FOR = 24 * 3_600_000;

/**
 * Payments that got no answer. A person who comes back to the order must not take the money twice, even if Android has
 * closed the app in between. Each entry names its sender, and stays after they sign out.
 */
export const useUnansweredPaymentsStore = create<{ all: All }>()(
  persist((): { all: All } => ({ all: [] }), {
    name: STORAGE_KEYS.UNANSWERED_PAYMENTS,
    storage: persistedField('all'),
    // Errors contain whole requests, and can't always be written as JSON.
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
