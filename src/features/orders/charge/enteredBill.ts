import { goneWithPerson } from '@/stores/sessionData';
import { type BillRequest, changedParts, type ChargeOrder } from './billRequest';

type EnteredBill = Pick<BillRequest, 'productRefund' | 'isRefund' | 'isVATInvoice' | 'isSplitBill' | 'splitNote'> & {
  orderId: string;
  /** The order as the form knew it. */
  order: ChargeOrder;
};

/** Keeps what was entered in the bill's sheet while the sheet is closed to choose a customer for the invoice. */
let entered: EnteredBill | undefined;
export const keepEntered = (bill: EnteredBill): void => void (entered = bill);
export const forgetEntered = (): void => void (entered = undefined);
goneWithPerson(forgetEntered);

/** Undefined if a colleague has since changed the returns, the invoice or the split. */
export const enteredFor = (orderId: string, order: ChargeOrder): EnteredBill | undefined =>
  entered?.orderId === orderId && changedParts(entered.order, order).every((part) => part === 'customer')
    ? entered
    : undefined;
