import { deleteFile } from '@/platform/files';
import { callSafely } from '@/utils/callSafely';
import type { MoneyValue, OrderPayment, TransferInfo, TransferVerificationStatus } from '@/utils/orders/paymentRecords';
import { API_LAMBDA_ENDPOINTS } from './endpoints';
import { type FnbAnswer, type FnbEnvelope, isRefused } from './fnbEnvelope';
import { type FormField, type LocalFile, multipart, toFormData } from './formFields';
import { apiClient } from './httpClients';
import { defaultTimeout } from './requestLimits';

/** The most proof photos that a payment may have, including those already stored. */
export const MAX_PAYMENT_PROOFS = 5;
/** Largest photo that may be picked. */
export const MAX_PAYMENT_PROOF_BYTES = 10 * 1024 * 1024;

export type ProofPhoto = LocalFile;

/** One payment method's share. The first row holds tip, change and waived amount; the others have 0 there. */
export type CollectPaymentRow = {
  payment_method_id: number;
  received_amount: number;
  /** The amount due for the whole order, the same in every row. */
  total_amount: number;
  tipped_amount: number;
  returned_amount: number;
  reduced_for_customer_amount: number;
};

export type CollectMoneyRequest = {
  order_id: number | string;
  payments: CollectPaymentRow[];
  /** One group of photos for each row, empty if the method needs none. */
  proofs: ProofPhoto[][];
};

/** `partial`: something is still due. */
type CollectMoneyResult = { partial?: boolean; remaining_amount?: MoneyValue };

/**
 * Returns body and settings of a request that may carry photos. With photos it is a form: the body as "payload", and a
 * file "proof_0_1" for the second photo of the first group. Without photos it is plain JSON.
 */
export async function paymentRequest(body: object, groups: ProofPhoto[][] = []) {
  const photos = groups.flatMap((group, g) => group.map((photo, i): FormField => [`proof_${g}_${i}`, photo]));
  if (!photos.length) return { body, config: defaultTimeout };
  return { body: await toFormData([['payload', JSON.stringify(body)], ...photos]), config: multipart };
}

/** Sends a `paymentRequest`, and deletes its photos from the phone once the service has accepted them. */
export async function postWithPhotos<T = unknown>(path: string, payload: object, groups: ProofPhoto[][]): FnbAnswer<T> {
  const { body, config } = await paymentRequest(payload, groups);
  const answer = await apiClient.post<FnbEnvelope<T>>(path, body, config);
  if (!isRefused(answer.data)) groups.flat().forEach(({ uri }) => callSafely(() => deleteFile(uri)));
  return answer;
}

export const collectMoney = ({ proofs, ...body }: CollectMoneyRequest) =>
  postWithPhotos<CollectMoneyResult>(API_LAMBDA_ENDPOINTS.collectMoney(), body, proofs);

export const addProof = ({ payment_id, proofs }: { payment_id: number; proofs: ProofPhoto[] }) =>
  postWithPhotos(API_LAMBDA_ENDPOINTS.addProof(), { payment_id }, [proofs]);

export type VerifyTransferRequest = {
  payment_id: number;
  status: Exclude<TransferVerificationStatus, 0>;
  /** Only with status 2. */
  verified_amount?: number;
  note?: string;
};
export const verifyTransfer = (body: VerifyTransferRequest): FnbAnswer =>
  apiClient.post(API_LAMBDA_ENDPOINTS.verifyTransfer(), body, defaultTimeout);

type TransferAnswer = FnbAnswer<{ payment?: Pick<OrderPayment, 'transfer_info'> }>;

/** Contains only the fields that were changed by hand. */
export type UpdateTransferInfoRequest = { payment_id: number; amount?: number } & {
  [
    field in keyof Pick<
      TransferInfo,
      'receiver_bank' | 'receiver_account' | 'sender_name' | 'transaction_code' | 'transferred_at_text'
    >
  ]?: string;
};
export const updateTransferInfo = (body: UpdateTransferInfoRequest): TransferAnswer =>
  apiClient.post(API_LAMBDA_ENDPOINTS.updateTransferInfo(), body, defaultTimeout);

/** Asks the service to read the photos of a transfer again. */
export const retryExtraction = (body: { payment_id: number }): TransferAnswer =>
  apiClient.post(API_LAMBDA_ENDPOINTS.retryExtraction(), body, defaultTimeout);

export type PendingTransferStatus = 'pending' | 'done';
/** Days as "YYYY-MM-DD". */
export type TransferDateRange = { date_from?: string; date_to?: string };
export type PendingTransferList = { items?: OrderPayment[]; counts?: { pending?: number; done?: number } };

export const getPendingTransfers = (
  restaurantId?: number | string | null,
  status: PendingTransferStatus = 'pending',
  { date_from, date_to }: TransferDateRange = {},
): FnbAnswer<PendingTransferList> =>
  apiClient.get(API_LAMBDA_ENDPOINTS.pendingTransfers(), {
    params: {
      status,
      restaurant_id: restaurantId || undefined,
      date_from: date_from || undefined,
      date_to: date_to || undefined,
    },
    ...defaultTimeout,
  });

export type HandoverSession = {
  id: number;
  session_code: string;
  /** "PENDING_CONFIRM" waits for a manager, "CONFIRMED" is finished; with any other the person still collects money. */
  status: string;
  cash_amount?: MoneyValue;
  non_cash_amount?: MoneyValue;
  system_cash_amount?: MoneyValue;
  cash_difference?: MoneyValue;
  difference_reason?: string | null;
  total_tip_amount?: MoneyValue;
  notes?: string | null;
  started_at?: string | null;
  requested_at?: string | null;
  confirmed_at?: string | null;
};

export type HandoverInfo = {
  session?: HandoverSession | null;
  amounts?: {
    cash_to_handover?: MoneyValue;
    non_cash_collected?: MoneyValue;
    tips_kept_by_staff?: MoneyValue;
    total_collected?: MoneyValue;
    payment_count?: number;
  };
  can_request_handover?: boolean;
  can_cancel_request?: boolean;
  payment_breakdown?: {
    payment_method_name?: string | null;
    is_cash: boolean;
    /** Includes tips and change. */
    total_amount?: MoneyValue;
    tip_amount?: MoneyValue;
    returned_amount?: MoneyValue;
    payment_count?: number;
  }[];
  session_history?: {
    id: number;
    session_code: string;
    confirmed_at?: string | null;
    manager_name?: string | null;
    cash_amount?: MoneyValue;
    non_cash_amount?: MoneyValue;
    total_tip_amount?: MoneyValue;
  }[];
};

/** Without a code it is the person's own session. */
export const getHandoverInfo = (params?: { session_code?: string }): FnbAnswer<HandoverInfo> =>
  apiClient.get(API_LAMBDA_ENDPOINTS.handoverInfo(), { params, ...defaultTimeout });

export type HandoverCashResult = {
  session_code?: string;
  session_id?: number;
  cash_amount?: MoneyValue;
  session?: Pick<HandoverSession, 'session_code' | 'id' | 'cash_amount'>;
};
export const handoverCash = (body: { cash_amount: number }): FnbAnswer<HandoverCashResult> =>
  apiClient.post(API_LAMBDA_ENDPOINTS.handoverCash(), body, defaultTimeout);

export const confirmHandover = (body: { session_code: string }): FnbAnswer =>
  apiClient.post(API_LAMBDA_ENDPOINTS.confirmHandover(), body, defaultTimeout);

export const cancelHandover = (): FnbAnswer =>
  apiClient.post(API_LAMBDA_ENDPOINTS.cancelHandover(), {}, defaultTimeout);

export type CashCollectionReport = {
  summary?: {
    total_collected?: MoneyValue;
    total_tipped?: MoneyValue;
    total_returned?: MoneyValue;
    order_count?: number;
    payment_count?: number;
  };
  reports?: {
    date: string;
    /** "HANDED_OVER" or "PENDING". */
    handover_status?: string;
    total_collected?: MoneyValue;
    total_tipped?: MoneyValue;
    order_count?: number;
    payment_count?: number;
  }[];
};

/** Days as "YYYY-MM-DD". */
export type ReportRange = { start_date?: string; end_date?: string };
export const getMyReports = (params: ReportRange): FnbAnswer<CashCollectionReport> =>
  apiClient.get(API_LAMBDA_ENDPOINTS.myReports(), { params, ...defaultTimeout });
