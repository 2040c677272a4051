/*
 * Cancels an event initiation in up to two steps. The first sheet collects a reason and sends it;
 * if the answer names tasks that still need a decision, a second sheet replaces it with one row
 * per task. The sending goes through useDecision, which is given a lookup for the case that the
 * answer is lost. The tasks therefore come either from the answer itself or from a ref that the
 * lookup has filled.
 */
import { useRef, useState } from 'react';
import { CButton } from '@/components/CButton';
import type { CommonBottomSheetRef } from '@/components/CommonBottomSheet';
import { HrmFormField, HrmSheet, TextInput } from '@/components/hrm';
import { VaskActionSheet, VaskSheetNote } from '@/components/vask';
import { useFormFields } from '@/hooks/useFormFields';
import { EVENT_INITIATION_STATUS } from '@/utils/vask/taskCodes';
import type { VaskTask } from '@/utils/vask/taskRecords';
import { eventSetChanged, useCancelEventInitiationMutation } from '../data/useEventSetQueries';
import type { FoundDecision } from '../decisions/findDecision';
import { useDecision } from '../decisions/useDecision';
import { CascadeDecisionRow } from './CascadeDecisionRow';
import { huyLanKhoiTaoSchema, pendingDecisionTasks } from './eventSetRules';
import { fetchEventSet } from './fetchEventSet';

type Props = { visible: boolean; eventInitiationId: string; onClose: () => void };

/** Cancels an event's task set, then lets the manager decide on the tasks that the service has left open. */
export function CancelInitiationDialog({ visible, eventInitiationId, onClose }: Props) {
  // Only known after the cancellation.
  const [left, setLeft] = useState<readonly VaskTask[]>([]);
  const cancelling = useCancelling(eventInitiationId);
  if (!visible) return null;
  // While hidden, the component returns null but keeps its state. Without the reset, the next
  // opening would start with the tasks of the previous cancellation instead of the reason sheet.
  const close = () => {
    setLeft([]);
    onClose();
  };
  if (left.length) return <LeftTasksSheet tasks={left} onClose={close} />;
  return (
    <ReasonSheet
      isBusy={cancelling.isBusy}
      onClose={close}
      onCancel={async (reason) => {
        // There are three outcomes. Some tasks lead to the second sheet, an empty array means that
        // nothing is left to decide and closes the dialog, and undefined means that nothing was
        // cancelled, so the sheet stays open with the typed reason.
        const tasks = await cancelling.cancel(reason);
        if (tasks?.length) setLeft(tasks);
        else if (tasks) close();
      }}
    />
  );
}

/** Must outlive the sheet: a cancellation that may have arrived is looked up before another one is sent. */
function useCancelling(eventInitiationId: string) {
  // The mutation is told not to show its own error, because a failed request may still turn out to
  // have been carried out once the set is looked up.
  const mutation = useCancelEventInitiationMutation({ showToastError: false });
  /** If the answer of a cancellation got lost: the tasks that it left open, as found at the service. */
  const found = useRef<readonly VaskTask[]>([]);
  const { isBusy, decide } = useDecision({
    send: mutation.mutateAsync,
    // Returns null if the set is not cancelled, `otherwise` if another person's cancellation came
    // first, and an empty object if this one is in place. For instance, after sending "rain", a
    // cancelled set with the reason "rain" gives the empty object, while one with "no staff" gives
    // the message.
    lookUp: async ({ reason }: { eventInitiationId: string; reason: string }): Promise<FoundDecision | null> => {
      const set = await fetchEventSet(eventInitiationId);
      if (set?.initiation?.status !== EVENT_INITIATION_STATUS.CANCELLED) return null;
      const { cancelReason, cancelledBy } = set.initiation;
      // A cancelled set without a stored reason offers nothing to compare, so it counts as this
      // cancellation.
      if (cancelReason && cancelReason !== reason)
        return { otherwise: `${cancelledBy?.fullName || 'Người khác'} đã huỷ lần khởi tạo này trước bạn.` };
      // Filled before the result is returned, because `cancel` reads the ref as soon as `decide`
      // has resolved.
      found.current = pendingDecisionTasks(set.tasks ?? []);
      return {};
    },
    changed: eventSetChanged,
  });
  return {
    isBusy,
    /** Resolves to the tasks that wait for a decision, or to undefined if nothing was cancelled. */
    cancel: async (reason: string): Promise<readonly VaskTask[] | undefined> => {
      const decided = await decide({ eventInitiationId, reason });
      if (!decided) return undefined;
      // The lookup's empty object has no `answer` key, and this tells the two sources apart. An
      // answer without a task list becomes an empty array, not undefined, since the cancellation
      // did succeed.
      return 'answer' in decided ? (decided.answer?.pendingDecisionTasks ?? []) : found.current;
    },
  };
}

type ReasonProps = { isBusy: boolean; onClose: () => void; onCancel: (reason: string) => Promise<void> };

/**
 * Mounted anew for each opening, so the form starts without the reason of an earlier attempt.
 */
function ReasonSheet({ isBusy, onClose, onCancel }: ReasonProps) {
  const { values, errors, accepted, change, check } = useFormFields(huyLanKhoiTaoSchema, { reason: '' });
  return (
    <VaskActionSheet
      title="Huỷ lần khởi tạo"
      snapPoint="52%"
      busy={isBusy}
      onClose={onClose}
      confirm={{
        title: 'Xác nhận huỷ',
        variant: 'danger',
        loading: isBusy,
        testID: 'CancelInitiationDialog#submit',
        // Nothing is sent unless the check passes and accepted values exist. Those values are
        // sent, not the raw text in the field.
        onPress: () => {
          if (check() && accepted) void onCancel(accepted.reason);
        },
      }}
    >
      <VaskSheetNote>
        Công việc chưa có kết quả hay bằng chứng nào và không quan trọng sẽ tự huỷ. Công việc quan trọng hoặc đang dở sẽ
        chờ bạn quyết từng dòng ngay sau đây.
      </VaskSheetNote>
      <HrmFormField required label="Lý do huỷ" error={errors.reason}>
        <TextInput
          multiline
          testID="CancelInitiationDialog#reason"
          placeholder="Nhập lý do huỷ..."
          value={values.reason}
          onChangeText={(reason) => change({ reason })}
        />
      </HrmFormField>
    </VaskActionSheet>
  );
}

/**
 * `tasks` does not shrink as decisions are made. Each row keeps its own result, so decided tasks
 * stay visible and the number in the note remains the initial one.
 */
function LeftTasksSheet({ tasks, onClose }: { tasks: readonly VaskTask[]; onClose: () => void }) {
  const sheet = useRef<CommonBottomSheetRef>(null);
  return (
    <HrmSheet
      ref={sheet}
      title="Phần dở chờ bạn quyết"
      snapPoint="72%"
      onClose={onClose}
      footer={<CButton fullWidth title="Xong" onPress={() => sheet.current?.close()} />}
    >
      <VaskSheetNote>{`${tasks.length} công việc quan trọng hoặc đang dở — quyết từng dòng:`}</VaskSheetNote>
      {tasks.map((task) => (
        <CascadeDecisionRow key={task.id} task={task} />
      ))}
    </HrmSheet>
  );
}
