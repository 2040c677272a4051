import type { PaymentMethod } from '@/utils/orders/paymentRecords';
import { ORDER_PERMISSIONS } from '@/utils/permissions';

export const DEPOSIT_OPTION = { HALF: 0, FULL: 1, OTHER: 2, NONE: 3 } as const;
export type DepositOption = (typeof DEPOSIT_OPTION)[keyof typeof DEPOSIT_OPTION];

/** Whether the deposit is a share of the order's total, which colleagues may change. */
export const isShare = (option: DepositOption): boolean =>
  option === DEPOSIT_OPTION.HALF || option === DEPOSIT_OPTION.FULL;

/** The deposit in dong; null if the typed amount can't be read. Dots may separate the thousands. */
export function depositAmount(option: DepositOption, price: number, typed: string): number | null {
  if (option === DEPOSIT_OPTION.NONE) return 0;
  if (option === DEPOSIT_OPTION.HALF) return price / 2;
  if (option === DEPOSIT_OPTION.FULL) return price;
  const digits = typed.replaceAll('.', '').trim();
  return /^\d+$/.test(digits) ? Number(digits) : null;
}

/** The methods whose money this person may take. Where transfers are reconciled, the cashier takes the others. */
export function usableDepositMethods(
  methods: PaymentMethod[],
  isReconciled: boolean,
  permissions?: readonly string[] | null,
): PaymentMethod[] {
  if (!isReconciled || permissions?.includes(ORDER_PERMISSIONS.COLLECT_MONEY_STAFF)) return methods;
  if (!permissions?.includes(ORDER_PERMISSIONS.RECORD_TRANSFER)) return [];
  return methods.filter(({ require_proof }) => Number(require_proof) === 1);
}
