import type { UpdateTransferInfoRequest } from '@/services/apis/paymentApi';
import { formatMoney, toMoneyNumber } from '@/utils/money';
import type { TransferInfo } from '@/utils/orders/paymentRecords';

/** The fields of a reading that can be corrected, in the order of their rows. */
export const TRANSFER_FIELDS = [
  { key: 'amount', label: 'Số tiền trên ảnh' },
  { key: 'receiver_bank', label: 'Ngân hàng nhận' },
  { key: 'receiver_account', label: 'Số tài khoản' },
  { key: 'sender_name', label: 'Người chuyển' },
  { key: 'transaction_code', label: 'Mã giao dịch' },
  { key: 'transferred_at_text', label: 'Thời gian trên ảnh' },
] as const;

type Field = (typeof TRANSFER_FIELDS)[number]['key'];
/** The amount as bare digits. */
export type TransferDraft = Record<Field, string>;

const hasAmount = ({ amount }: TransferInfo) => amount !== undefined && amount !== null && amount !== '';

export const draftFrom = (info: TransferInfo): TransferDraft => ({
  amount: hasAmount(info) ? String(toMoneyNumber(info.amount)) : '',
  receiver_bank: info.receiver_bank ?? '',
  receiver_account: info.receiver_account ?? '',
  sender_name: info.sender_name ?? '',
  transaction_code: info.transaction_code ?? '',
  transferred_at_text: info.transferred_at_text ?? '',
});

export const writtenAmount = (digits: string): string => digits && formatMoney({ num: Number(digits), currency: 'đ' });

/** Returns the amount's digits after typing. Backspace only deletes the "đ" at the end, but means the last digit. */
export function typedAmount(digits: string, text: string): string {
  const isBackspace = text === writtenAmount(digits).slice(0, -1);
  return isBackspace ? digits.slice(0, -1) : text.replace(/\D/g, '');
}

type Correction = Omit<UpdateTransferInfoRequest, 'payment_id'>;

/**
 * Returns the fields that differ from `base`, the texts with which the draft began. Undefined if the amount was
 * emptied: a photo always shows one. Fields that `base` lacks are always sent.
 */
export function correctionOf(draft: TransferDraft, base: Partial<TransferDraft>): Correction | undefined {
  const changed = TRANSFER_FIELDS.filter(({ key }) => draft[key] !== base[key]);
  if (!draft.amount && base.amount !== '') return undefined;
  return Object.fromEntries(
    changed.map(({ key }) => [key, key === 'amount' ? Number(draft.amount) : draft[key].trim()]),
  );
}
