import type { HandoverCashResult, HandoverInfo, HandoverSession } from '@/services/apis/paymentApi';
import { toMoneyNumber } from '@/utils/money';

type Session = HandoverSession | null | undefined;
type MethodRow = NonNullable<HandoverInfo['payment_breakdown']>[number];

export const WAITING = 'PENDING_CONFIRM';
export const CONFIRMED = 'CONFIRMED';

/** What a payment method brought in, without tips and change. */
export const netAmount = ({ total_amount, tip_amount, returned_amount }: MethodRow): number =>
  toMoneyNumber(total_amount) - toMoneyNumber(tip_amount) - toMoneyNumber(returned_amount);

/** The money of a session in whole dong, 0 for what the service leaves out. */
export function handoverAmounts(info?: HandoverInfo) {
  const amounts = info?.amounts ?? {};
  return {
    cash: toMoneyNumber(amounts.cash_to_handover),
    nonCash: toMoneyNumber(amounts.non_cash_collected),
    tips: toMoneyNumber(amounts.tips_kept_by_staff),
    total: toMoneyNumber(amounts.total_collected),
    change: (info?.payment_breakdown ?? []).reduce((sum, row) => sum + toMoneyNumber(row.returned_amount), 0),
  };
}

/** A handover requested since the screen was opened, as the service has answered it. */
export type CreatedHandover = {
  session_code: string;
  session_id?: number;
  cash_amount: number;
  /** The next answer decides whether the request still waits: an earlier one showed it waiting, or failed. */
  isDecided?: boolean;
};

/** Reads the answer to a request for `sent` dong. Returns undefined if it names no session. */
export function createdHandover(answer: HandoverCashResult | null, sent: number): CreatedHandover | undefined {
  if (answer?.session_code) {
    const { session_code, session_id, cash_amount } = answer;
    return { session_code, session_id, cash_amount: toMoneyNumber(cash_amount) || sent };
  }
  const session = answer?.session;
  if (!session?.session_code) return undefined;
  return {
    session_code: session.session_code,
    session_id: session.id,
    cash_amount: toMoneyNumber(session.cash_amount),
  };
}

export const isWaiting = (session: Session, code?: string): session is HandoverSession =>
  session?.status === WAITING && (code === undefined || session.session_code === code);

export const wasConfirmed = ({ session, session_history = [] }: HandoverInfo, code?: string) =>
  (session?.status === CONFIRMED && session.session_code === code) ||
  session_history.some(({ session_code }) => session_code === code);

/** The request, as long as a manager can scan it. Until the service first shows it waiting, it is assumed to wait. */
export function stillCreated(
  created: CreatedHandover,
  { data: info, isError }: { data?: HandoverInfo; isError: boolean },
): CreatedHandover | undefined {
  if (info && wasConfirmed(info, created.session_code)) return undefined;
  if (info && created.isDecided) return isWaiting(info.session, created.session_code) ? created : undefined;
  const isDecided = info ? isWaiting(info.session, created.session_code) : isError;
  return isDecided && !created.isDecided ? { ...created, isDecided } : created;
}

export type HandoverButton = 'request' | 'confirm' | 'cancel';

/** What is to be handed over, with the amounts that the manager sees, too. */
export type HandoverRequest = { code: string; cash: number; nonCash: number };

export type HandoverView = {
  buttons: HandoverButton[];
} & ({ kind: 'pending' | 'created'; request: HandoverRequest } | { kind: 'collecting' | 'nothing' });

/** What the cash screen shows, and its buttons. Managers can confirm their own handover. */
export function handoverView(
  info: HandoverInfo | undefined,
  created: CreatedHandover | undefined,
  isManager: boolean,
): HandoverView {
  const session = info?.session;
  const confirm: HandoverButton[] = isManager ? ['confirm'] : [];
  if (isWaiting(session)) {
    const isCreated = session.session_code === created?.session_code;
    return {
      kind: isCreated ? 'created' : 'pending',
      request: {
        code: session.session_code,
        cash: toMoneyNumber(session.cash_amount ?? (isCreated ? created.cash_amount : 0)),
        nonCash: toMoneyNumber(session.non_cash_amount),
      },
      buttons: isCreated || info?.can_cancel_request ? [...confirm, 'cancel'] : confirm,
    };
  }
  if (info && (!session || handoverAmounts(info).cash <= 0)) return { kind: 'nothing', buttons: [] };
  if (created)
    return {
      kind: 'created',
      request: { code: created.session_code, cash: created.cash_amount, nonCash: 0 },
      buttons: [...confirm, 'cancel'],
    };
  return { kind: 'collecting', buttons: info?.can_request_handover ? ['request'] : [] };
}

export const overviewButtons = (info: HandoverInfo): ('cancel' | 'request' | 'showCode')[] => [
  ...(info.can_cancel_request ? (['cancel'] as const) : []),
  ...(info.can_request_handover ? (['request'] as const) : []),
  ...(isWaiting(info.session) ? (['showCode'] as const) : []),
];

/** A step of the handover: staff request or cancel it, managers confirm it. */
export type HandoverStep =
  | { kind: 'request'; cash: number; code?: undefined }
  | { kind: 'cancel'; code?: string }
  | { kind: 'confirm'; code: string; cash: number };

/** Whether the step has taken effect, for when its answer was lost. */
export function isStepDone(step: HandoverStep, info: HandoverInfo): boolean {
  if (step.kind === 'request') return isWaiting(info.session) && toMoneyNumber(info.session.cash_amount) === step.cash;
  if (step.kind === 'confirm') return wasConfirmed(info, step.code);
  return !isWaiting(info.session, step.code) && !wasConfirmed(info, step.code);
}

/** The cash that a confirmation would book now; undefined when the session doesn't wait for one. */
export const waitingCash = ({ session }: HandoverInfo, code: string): number | undefined =>
  isWaiting(session, code) ? toMoneyNumber(session.cash_amount) : undefined;

/** The text of the QR code that a manager scans. */
export const handoverCode = (sessionCode: string, time: number): string => `HANDOVER%${sessionCode}%${time}`;
