import type { VerifyTransferRequest } from '@/services/apis/paymentApi';
import { formatMoney, toMoneyNumber } from '@/utils/money';
import { NOW_STATUS, ORDER_TYPE, TAKEAWAY_STATUS } from '@/utils/orders/orderConstants';
import type {
  FlagValue,
  OrderPayment,
  PaymentMethod,
  TransferInfo,
  TransferInfoStatus,
  TransferVerificationStatus,
} from '@/utils/orders/paymentRecords';
import { ORDER_PERMISSIONS } from '@/utils/permissions';

type Configuration = { enable_transfer_reconciliation?: FlagValue; prepaid_mode_enabled?: FlagValue };

/** The fields of an order that these rules need. */
export type PayableOrder = {
  orderType?: number | null;
  status?: { id?: number | null } | null;
  statusId?: number | string | null;
  restaurant?: { configuration?: Configuration | null } | null;
  receipt?: { id?: unknown } | null;
  remaining_amount?: unknown;
  deposits?: Pick<OrderPayment, 'received_amount' | 'total_amount'>[] | null;
  bill?: { totalPrice?: unknown } | null;
  totalPrice?: unknown;
};

type UserId = number | string | null | undefined;

const isOn = (flag: unknown) => Number(flag) === 1;
const sameUser = (one: UserId, other: UserId) => (one ?? '') !== '' && String(one) === String(other ?? '');
const written = (amount: unknown) => formatMoney({ num: toMoneyNumber(amount), currency: 'đ' });

export const reconciliationEnabled = (configuration?: Configuration | null): boolean =>
  isOn(configuration?.enable_transfer_reconciliation);

export const needsPaymentProof = (configuration?: Configuration | null, method?: PaymentMethod | null): boolean =>
  reconciliationEnabled(configuration) && isOn(method?.require_proof);

export const isCashMethod = ({ id, name }: PaymentMethod): boolean =>
  id === 1 || name.toLowerCase().includes('tiền mặt');

/** Whether money may be taken for the order now. */
export function canReceiveOrderPayment(order?: PayableOrder | null): boolean {
  if (!order || order.receipt?.id) return false;
  const status = Number(order.status?.id ?? (order.statusId || NaN));
  if (!Number.isFinite(status)) return false;
  const type = Number(order.orderType);
  const atTable = type === ORDER_TYPE.now || type === ORDER_TYPE.reservation;
  if (atTable && !isOn(order.restaurant?.configuration?.prepaid_mode_enabled)) return status === NOW_STATUS.billing.id;
  return status !== TAKEAWAY_STATUS.waitingForConfirm.id && status !== TAKEAWAY_STATUS.cancel.id;
}

export const canRecordTransfer = (order: PayableOrder | null | undefined, permissions?: readonly string[] | null) =>
  reconciliationEnabled(order?.restaurant?.configuration) &&
  !!permissions?.includes(ORDER_PERMISSIONS.RECORD_TRANSFER) &&
  canReceiveOrderPayment(order);

/** The payments that aren't on a receipt yet. */
export const recordedPayments = (payments?: OrderPayment[] | null): OrderPayment[] =>
  (payments ?? []).filter(({ receipt_id }) => (receipt_id ?? null) === null);

/** Transfers that guests have already made for the bill, without deposits; the cashier takes the rest. */
export const recordedTransfers = (payments?: OrderPayment[] | null): OrderPayment[] =>
  recordedPayments(payments).filter(({ is_deposit }) => !isOn(is_deposit));

export type PaymentKind = 'payment' | 'deposit';

/** Guests often pay equal amounts: a lost deposit must not be found among the other payments, nor the reverse. */
export const paymentsOfKind = (kind: PaymentKind, payments: OrderPayment[]): OrderPayment[] =>
  payments.filter(({ is_deposit }) => isOn(is_deposit) === (kind === 'deposit'));

/** The money recorded for a transfer or a deposit; a received amount of 0 stays 0. */
export const recordedTransferAmount = (payment: Pick<OrderPayment, 'received_amount' | 'total_amount'>): number =>
  toMoneyNumber(payment.received_amount ?? payment.total_amount);

/** What is still due for the order, never below 0. */
export function remainingOrderAmount(order: PayableOrder): number {
  if ((order.remaining_amount ?? null) !== null) return Math.max(0, toMoneyNumber(order.remaining_amount));
  const deposits = (order.deposits ?? []).reduce((sum, deposit) => sum + recordedTransferAmount(deposit), 0);
  return Math.max(0, toMoneyNumber(order.bill?.totalPrice ?? order.totalPrice) - deposits);
}

/** By `TransferVerificationStatus`. */
export const verificationLabels: Readonly<Record<TransferVerificationStatus, string>> = [
  'Chờ xác nhận',
  'Đã nhận đủ',
  'Lệch số tiền',
  'Không thấy tiền',
];

/** The first thing wrong with a verification; undefined when it may be sent. */
export function validateVerification(
  form: VerifyTransferRequest,
  recorded: number,
  editing = false,
): string | undefined {
  const { status, verified_amount: amount, note } = form;
  const explained = !!note?.trim();
  if (editing && !explained) return 'Nhập lý do sửa';
  if (status === 2) {
    if (!Number.isFinite(amount) || amount! < 0) return 'Nhập số thực nhận hợp lệ';
    if (amount === Number(recorded)) return 'Số thực nhận bằng số đã ghi, chọn Đã nhận đủ';
  }
  return status !== 1 && !explained ? 'Nhập lý do' : undefined;
}

/** Whether the user took this payment or one of its photos. */
export const isOwnPayment = ({ is_mine, created_by, proofs }: OrderPayment, userId?: UserId): boolean =>
  isOn(is_mine) ||
  sameUser(userId, created_by) ||
  (proofs ?? []).some(({ uploaded_by }) => sameUser(userId, uploaded_by));

/** The amount received by one payment method. */
export type TakenMoney = { method?: string | null; amount: number };

/** A payment that the order had before, or money that has been recorded in it since. */
export type KnownPayment = Pick<OrderPayment, 'id'> | TakenMoney;

export const isKnown = ({ id }: OrderPayment, known: readonly KnownPayment[]): boolean =>
  known.some((each) => 'id' in each && each.id === id);

/** Whether the order has new payments of this user for all of `taken`, with the same amounts and methods. */
export function hasNewOwnPayment(
  now: OrderPayment[],
  before: readonly KnownPayment[],
  userId: UserId,
  taken: readonly TakenMoney[],
): boolean {
  const added = now.filter((payment) => !isKnown(payment, before) && isOwnPayment(payment, userId));
  // Guests may pay equal shares: each payment counts for only one of them.
  return [...before.filter((each) => 'amount' in each), ...taken].every(({ method, amount }) => {
    const index = added.findIndex((payment) => {
      const name = payment.payment_method?.name ?? payment.payment_method_name;
      return toMoneyNumber(payment.received_amount) === toMoneyNumber(amount) && (!name || name === method);
    });
    return index >= 0 && added.splice(index, 1);
  });
}

/** Who photographed the first proof, as far as that is known. */
export function proofPhotographer(payment: OrderPayment, userId?: UserId): string | undefined {
  const proof = payment.proofs?.[0];
  if (proof?.uploaded_by_name) return proof.uploaded_by_name;
  const byCollector = !proof?.uploaded_by || sameUser(proof.uploaded_by, payment.created_by);
  if (byCollector) return payment.created_by_name || undefined;
  return sameUser(userId, proof.uploaded_by) ? 'Bạn' : undefined;
}

export const lastVerifier = ({ verification_logs, verified_by_name }: OrderPayment): string | undefined =>
  verification_logs?.at(-1)?.user_name || verified_by_name || undefined;

/** Whether the service is still reading this payment's photos. */
export const isWaitingForReading = ({ proofs, transfer_info: info }: OrderPayment): boolean =>
  !!proofs?.length && (info?.status === 'queued' || info?.status === 'processing');

type ExtractionStatus = { label: string; background: string; text: string };

export const extractionStatuses: Readonly<Record<TransferInfoStatus, ExtractionStatus>> = {
  queued: { label: 'Chưa bóc tách', background: '#ECECEE', text: '#676B79' },
  processing: { label: 'Đang bóc tách', background: '#E0F2FE', text: '#0369A1' },
  done: { label: 'Đã bóc tách', background: '#DCFCE7', text: '#15803D' },
  failed: { label: 'Không bóc tách được', background: '#FEF1D6', text: '#B45309' },
};

export function extractionStatus(info?: TransferInfo | null): ExtractionStatus {
  const status = info?.status ?? 'queued';
  return extractionStatuses[Object.hasOwn(extractionStatuses, status) ? status : 'queued'];
}

const joined = (parts: (string | null | undefined)[], separator: string) => parts.filter(Boolean).join(separator);

/** Receiving account and sender of a finished reading, in one line. */
export function transferInfoSummary(info?: TransferInfo | null): string {
  if (info?.status !== 'done') return '';
  const account = info.receiver_account && `··${info.receiver_account.slice(-4)}`;
  return joined([joined([info.receiver_bank, account], ' '), info.sender_name], ' · ');
}

/** The words before an amount read from photos, and how many of the photos could be read. */
export function photoAmountPrefix({ proofs, transfer_info: info }: OrderPayment) {
  const counted = Number(info?.photo_count) > 0 && (info?.read_photo_count ?? null) !== null;
  const total = counted ? Number(info?.photo_count) : (proofs?.length ?? 0);
  const read = counted ? Number(info?.read_photo_count) : total;
  const corrected = !!info?.edited_fields?.includes('amount');
  const partial = read < total && !corrected;
  const photos = corrected ? total : read;
  let prefix = 'Ảnh ghi';
  if (partial) prefix = `Đọc được số tiền trên ${read} trong ${total} ảnh:`;
  else if (photos > 1) prefix = `Tổng ${photos === 2 ? 'hai' : photos} ảnh`;
  return { partial, prefix, read, total };
}

export type TransferWarning = { type: 'amount' | 'duplicate' | 'account'; label: string; message: string };

const hasAmount = (info: TransferInfo) => (info.amount ?? null) !== null;

export function transferInfoWarnings(payment: OrderPayment): TransferWarning[] {
  const info = payment.transfer_info;
  if (!info) return [];
  const warnings: TransferWarning[] = [];
  const { partial, prefix } = photoAmountPrefix(payment);
  if (info.amount_mismatch && hasAmount(info) && !partial) {
    const amount = written(info.amount);
    const recorded = written(recordedTransferAmount(payment));
    warnings.push({
      type: 'amount',
      label: `Lệch với ảnh: ${amount}`,
      message: `${prefix} ${amount}, số đã ghi ${recorded}. Đối chiếu kỹ số tiền trên tài khoản.`,
    });
  }
  if (info.duplicate_order_code) {
    const code = info.duplicate_order_code;
    const transaction = info.transaction_code || 'Không thấy trên ảnh';
    warnings.push({
      type: 'duplicate',
      label: `Trùng giao dịch với đơn ${code}`,
      message: `Mã giao dịch ${transaction} cũng có ở khoản chuyển khoản của đơn ${code}. Có thể một lần chuyển đã được ghi cho hai đơn.`,
    });
  }
  if (info.account_unknown) {
    const account = joined([info.receiver_bank, info.receiver_account], ' · ');
    warnings.push({
      type: 'account',
      label: 'Tài khoản lạ',
      message: `Ảnh cho thấy khách chuyển vào ${account}. Tài khoản này không có trong danh sách tài khoản nhận của nhà hàng.`,
    });
  }
  return warnings;
}

/** What the receipt says about the amount on the photos. */
export function receiptExtractionText(payment: OrderPayment): { summary: string; warning: string } {
  const info = payment.transfer_info;
  if (info?.status !== 'done' || !hasAmount(info)) return { summary: '', warning: '' };
  const { partial, prefix } = photoAmountPrefix(payment);
  const summary = `${prefix} ${written(info.amount)}`;
  if (partial) return { summary, warning: '' };
  if (!info.amount_mismatch) return { summary: `${summary}, khớp với số đã ghi`, warning: '' };
  const recorded = written(recordedTransferAmount(payment));
  return {
    summary,
    warning: `${summary}, số đã ghi ${recorded}. Hỏi lại khách; khách chuyển bổ sung thì bấm Thêm ảnh.`,
  };
}
