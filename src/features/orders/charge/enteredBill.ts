import { goneWithPerson } from '@/stores/sessionData';
import { type BillRequest, changedParts, type ChargeOrder } from './billRequest';

type EnteredBill = Pick<BillRequest, 'productRefund' | 'isRefund' | 'isVATInvoice' | 'isSplitBill' | 'splitNote'> & {
  orderId: string;
  /** As the form knew it. */
  order: ChargeOrder;
};

/** The bill's sheet closes while a customer is chosen for its invoice: what was entered waits until it opens again. */
let entered: EnteredBill | undefined;
export const keepEntered = (bill: EnteredBill): void => void (entered = bill);
export const forgetEntered = (): void => void (entered = undefined);
goneWithPerson(forgetEntered);

/** Nothing once a colleague has settled any of it otherwise. */
export const enteredFor = (orderId: string, order: ChargeOrder): EnteredBill | undefined =>
  entered?.orderId === orderId && changedParts(entered.order, order).every((part) => part === 'customer')
    ? entered
    : undefined;
