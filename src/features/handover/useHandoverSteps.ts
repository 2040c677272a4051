/*
 * Runs the three steps of a cash handover through one shared path: compare the amount, send, and
 * look the session up if the answer got lost. `request`, `cancel` and `confirm` build a step,
 * `take` passes it to `pressThrough`, and `hasSucceeded` turns the outcome into either a go-ahead
 * or a message. A changed amount travels as a `ChangedHandover` error inside a `notDone` outcome,
 * which `request` and `confirm` must handle before `hasSucceeded` reports it as a failure.
 */
import { useState } from 'react';
import { Alert } from 'react-native';
import {
  invalidateAfterHandover,
  useCancelHandoverMutation,
  useConfirmHandoverMutation,
  type useHandoverInfoQuery,
  useHandoverCashMutation,
} from '@/features/orders/data/usePaymentQueries';
import { askInAlert } from '@/platform/askInAlert';
import { showToast } from '@/platform/toast';
import { unwrapData } from '@/services/apis/httpClients';
import type { HandoverCashResult, HandoverInfo } from '@/services/apis/paymentApi';
import { serviceMessage } from '@/services/apis/serviceMessage';
import { getToastMessage } from '@/services/query/getToastMessage';
import type { WriteOutcome } from '@/services/query/sureWrite';
import { useSureWrite } from '@/services/query/useSureWrite';
import { LOOK_UP_TIMEOUT } from '@/services/query/whileLoading';
import { formatMoney } from '@/utils/money';
import { useBusy } from '@/hooks/useBusy';
import { withTimeout } from '@/utils/withTimeout';
import {
  type CreatedHandover,
  createdHandover,
  handoverAmounts,
  type HandoverStep,
  isStepDone,
  waitingCash,
} from './handoverRules';

type Outcome = Exclude<WriteOutcome<HandoverStep, unknown, HandoverInfo>, { kind: 'earlierInstead' }>;
/**
 * Both count as success, but they carry different data: `done` has the service's answer, `found`
 * the handover info that `lookUp` returned.
 */
type Success = Extract<Outcome, { kind: 'done' | 'found' }>;
/** The two screens on which a handover can be cancelled use different texts. */
export type CancelTexts = { title: string; question: string; yes: string; done: string; failure: string };

const UNKNOWN =
  'Mất kết nối trước khi có trả lời nên chưa rõ thao tác đã được thực hiện hay chưa. Khi có mạng hãy bấm lại: ứng dụng xem lại phiên trước, không gửi hai lần.';
const GONE = 'Phiên bàn giao này không còn chờ xác nhận.';
const CONFIRMED = 'Phiên bàn giao này đã được xác nhận.';
/**
 * Ends with a blank because another sentence is appended to it, in `request` and in the question
 * of `confirm`.
 */
const CHANGED = 'Số tiền bàn giao vừa thay đổi. ';

/**
 * Thrown if the service would now book another amount than the person has agreed to. `cash` is the new amount, or
 * undefined if the session no longer waits for a confirmation.
 */
class ChangedHandover extends Error {
  constructor(readonly cash: number | undefined) {
    super('The handover has changed');
  }
}

/** Whether the step has succeeded. If not, shows why. */
function hasSucceeded(outcome: Outcome | undefined, failure: string): outcome is Success {
  // No outcome at all counts as not succeeded, but shows nothing.
  if (!outcome || outcome.kind === 'done' || outcome.kind === 'found') return !!outcome;
  // Neither success nor failure may be claimed here, so `failure` isn't shown.
  if (outcome.kind === 'unknown') Alert.alert('Chưa rõ kết quả', UNKNOWN);
  else {
    showToast({ type: 'danger', icon: 'danger', message: getToastMessage(outcome.error) });
    Alert.alert('Lỗi', serviceMessage(outcome.error, failure));
  }
  return false;
}

/** Sends each step of a cash handover only once, even if an answer got lost, and shows the result. */
export function useHandoverSteps({ refetch }: Pick<ReturnType<typeof useHandoverInfoQuery>, 'refetch'>) {
  const requestCash = useHandoverCashMutation();
  const cancelRequest = useCancelHandoverMutation();
  const confirmCash = useConfirmHandoverMutation();
  const { run } = useBusy();
  const [sending, setSending] = useState<HandoverStep['kind']>();

  // With `throwOnError` a failed fetch rejects. Otherwise `refetch` would resolve with the data of
  // an earlier fetch, and the amounts would be compared with old figures.
  const look = async () => (await refetch({ throwOnError: true })).data!;
  const { pressThrough } = useSureWrite({
    prepare: async (step: HandoverStep) => {
      // A cancellation carries no amount, so there is nothing to compare.
      if (step.kind === 'cancel') return;
      let cash: number | undefined;
      // A failed look-up rejects here and isn't swallowed as it is for a request: a confirmation
      // needs the current amount.
      if (step.kind === 'confirm') cash = waitingCash(await look(), step.code);
      else {
        // Check the amount first: the service accepts an outdated one, and books the rest as a difference.
        const info = await withTimeout(LOOK_UP_TIMEOUT, look).catch(() => undefined);
        // If the look-up fails or takes too long, the step's own amount is used, which passes the
        // comparison below, so a bad connection doesn't block the request.
        cash = info ? handoverAmounts(info).cash : step.cash;
      }
      // If 500000 was agreed and the session now holds 650000, this throws with 650000. For a
      // session that no longer waits, `cash` is undefined, which differs from every amount.
      if (cash !== step.cash) throw new ChangedHandover(cash);
    },
    send: (step): Promise<unknown> => {
      if (step.kind === 'request') return requestCash.mutateAsync({ cash_amount: step.cash });
      if (step.kind === 'cancel') return cancelRequest.mutateAsync();
      return confirmCash.mutateAsync({ session_code: step.code });
    },
    // Returning undefined means that the step hasn't taken effect. The info returned otherwise
    // becomes `found` in the outcome, from which `request` reads the session.
    lookUp: async (step) => {
      const info = await look();
      return isStepDone(step, info) ? info : undefined;
    },
    // The amount is left out: a request has no code, so two requests are the same step even if
    // their amounts differ.
    isSame: (earlier, step) => earlier.kind === step.kind && earlier.code === step.code,
    renew: invalidateAfterHandover,
  });

  async function take(step: HandoverStep): Promise<Outcome | undefined> {
    setSending(step.kind);
    try {
      // The `await` matters: without it `finally` would clear `sending` while the request is still
      // in progress.
      return await pressThrough(step);
    } finally {
      setSending(undefined);
    }
  }

  async function request(cash: number, onCreated: (created: CreatedHandover) => void): Promise<void> {
    const outcome = await take({ kind: 'request', cash });
    // Handled before `hasSucceeded`, which would show it as an error. The person has to press
    // again, with the new amount on the screen.
    if (outcome?.kind === 'notDone' && outcome.error instanceof ChangedHandover)
      return Alert.alert('Thông báo', `${CHANGED}Kiểm tra lại rồi bấm lần nữa.`);
    if (!hasSucceeded(outcome, 'Không thể bàn giao tiền. Vui lòng thử lại.')) return;
    // A looked-up session is wrapped like an answer of the service, so that `createdHandover` can
    // read both. `cash` stands in only if an answer names its session code directly but gives no
    // amount.
    const answer =
      outcome.kind === 'found'
        ? { session: outcome.found.session ?? undefined }
        : unwrapData<HandoverCashResult | null>(outcome.answer as { data: unknown });
    const created = createdHandover(answer, cash);
    if (created) onCreated(created);
    else Alert.alert('Lỗi', 'Không thể lấy thông tin bàn giao. Vui lòng thử lại.');
  }

  async function cancel(code: string | undefined, texts: CancelTexts, onCancelled?: () => void): Promise<void> {
    const { title, question, yes, done, failure } = texts;
    if (!(await askInAlert({ title, message: question, yes, no: 'Không', isDestructive: true }))) return;
    // The code is used only to look the session up afterwards; the cancellation itself is sent
    // without it.
    if (!hasSucceeded(await take({ kind: 'cancel', code }), failure)) return;
    onCancelled?.();
    Alert.alert('Thành công', done);
  }

  async function confirm(code: string, cash: number, onOk: () => void, note = ''): Promise<void> {
    const message = `${note}Bạn có chắc chắn muốn xác nhận nhận ${formatMoney({ num: cash, currency: '' })}?`;
    if (!(await askInAlert({ title: 'Xác nhận', message, yes: 'Xác nhận', no: 'Hủy' }))) return;
    const outcome = await take({ kind: 'confirm', code, cash });
    if (outcome?.kind === 'notDone' && outcome.error instanceof ChangedHandover) {
      const now = outcome.error.cash;
      // Asks again with the new amount and compares again after the next yes, so nothing is booked
      // that the person hasn't agreed to. It calls the inner `confirm`, as the surrounding `run`
      // is still in progress.
      return now === undefined ? Alert.alert('Lỗi', GONE) : confirm(code, now, onOk, CHANGED);
    }
    if (!hasSucceeded(outcome, 'Không thể xác nhận. Vui lòng thử lại.')) return;
    // `onOk` runs when the person presses OK, not as soon as the alert appears.
    const buttons = [{ text: 'OK', onPress: onOk }];
    // Somebody else may have confirmed it, so don't report a success.
    if (outcome.kind === 'found') Alert.alert('Thông báo', CONFIRMED, buttons);
    else Alert.alert('Thành công', 'Xác nhận nhận tiền thành công', buttons);
  }

  // `run` ignores a second hurried tap, so that each question appears and each request is sent only once.
  return {
    /** The step whose request is in progress. */
    sending,
    request: (...args: Parameters<typeof request>) => run(() => request(...args)),
    cancel: (...args: Parameters<typeof cancel>) => run(() => cancel(...args)),
    // Leaves out `note`, which only the repeated question sets.
    confirm: (code: string, cash: number, onOk: () => void) => run(() => confirm(code, cash, onOk)),
  };
}
