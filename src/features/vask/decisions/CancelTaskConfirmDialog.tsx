/*
 * Cancels a task, or asks for a later deadline instead. The outer components keep the state of
 * sending alive per task, while the sheet with its typed text exists only as long as it is
 * visible. In the sheet, `cancelView` decides between a refusal, the choice of a way and the form
 * of one way; `FORMS` supplies the texts and the schema of that form. Submitting hands the way and
 * the accepted values to `decide`, and a successful replacement leads on to the new task.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CButton, type CButtonVariant } from '@/components/CButton';
import { HrmCallout, HrmFormField, HrmSheet, TextInput } from '@/components/hrm';
import { useOnceInFront } from '@/hooks/useOnceInFront';
import { DateTimePairField, VaskSheetNote } from '@/components/vask';
import { hrmLayout } from '@/theme/hrmLayout';
import { useFormFields } from '@/hooks/useFormFields';
import type { VaskTask } from '@/utils/vask/taskRecords';
import { formatVnDateTime } from '@/utils/vietnamTime';
import { useIsMe } from '../useIsMe';
import { useVaskPermission } from '../useVaskPermission';
import { goToVaskTaskDetail } from '../vaskNavigation';
import { VASK_PERMISSIONS } from '../vaskPermissions';
import {
  cancelChainSchema,
  cancelTaskSchema,
  cancelView,
  type CancelWay,
  deadlineExtensionRequestSchema,
} from './decisionRules';
import { NoticeSheet } from './NoticeSheet';
import { useTaskCancelling } from './useTaskCancelling';

type Props = { visible: boolean; task?: VaskTask | null; onClose: () => void };

const TITLE = 'Huỷ công việc';
/**
 * Starts the test IDs of this dialog; tests find the fields by them.
 */
const ID = 'CancelTaskConfirmDialog#';

/** Cancels a task. The remediation of an important task is replaced, cancelled with its chain, or given more time. */
export const CancelTaskConfirmDialog = ({ task, ...props }: Props) =>
  task ? <CancelDialog key={task.id} task={task} {...props} /> : null;

/**
 * The task is certain here, as the exported component renders nothing without one.
 */
type DialogProps = Props & { task: VaskTask };

/** Stays mounted while the sheet is closed, to remember a request that may have arrived and not to send it twice. */
function CancelDialog({ visible, task, onClose }: DialogProps) {
  // Called here and not in the sheet, which unmounts on closing and would take this state with it.
  const cancelling = useTaskCancelling(task.id);
  // Mounting the sheet anew at each opening clears the reason and the chosen way.
  return visible ? <CancelSheet task={task} onClose={onClose} {...cancelling} /> : null;
}

/**
 * What differs between the ways to cancel; the sheet lays out the rest once for all of them.
 */
type Form = {
  /**
   * Decides which values are accepted, and so when the button is enabled.
   */
  schema: typeof cancelTaskSchema | typeof deadlineExtensionRequestSchema;
  snapPoint: string;
  /**
   * A note above the fields, left out if the way has none.
   */
  text?: string;
  label: string;
  /**
   * Falls back to a general text saying that a reason is required.
   */
  placeholder?: string;
  inputID?: string;
  button: string;
  variant?: CButtonVariant;
  buttonID?: string;
};
/**
 * Shared by the button that chooses this way and the one that submits it, so both read the same.
 */
const REPLACE = 'Huỷ và thay bằng bản khắc phục mới';
/**
 * The `Record` type demands an entry for each way, so a new `CancelWay` doesn't compile until its
 * form is described here.
 */
const FORMS: Record<CancelWay, Form> = {
  plain: {
    schema: cancelTaskSchema,
    snapPoint: '55%',
    text: 'Việc đã huỷ không còn tính vào số liệu đánh giá vận hành, và vẫn tra lại được trong lịch sử.',
    label: 'Lý do huỷ',
    inputID: `${ID}reason`,
    button: 'Huỷ',
    variant: 'danger',
    buttonID: `${ID}submitStandard`,
  },
  replace: {
    schema: cancelTaskSchema,
    snapPoint: '60%',
    label: 'Lý do huỷ và thay bản mới',
    inputID: `${ID}replaceReason`,
    button: REPLACE,
    variant: 'danger',
    buttonID: `${ID}submitReplace`,
  },
  chain: {
    schema: cancelChainSchema,
    snapPoint: '60%',
    label: 'Lý do huỷ cả chuỗi',
    button: 'Huỷ cả chuỗi',
    variant: 'danger',
  },
  defer: {
    schema: deadlineExtensionRequestSchema,
    snapPoint: '80%',
    text: 'Đề nghị dời hạn hoàn thành — gửi quản lý cửa hàng duyệt; hạn của việc chưa đổi cho tới khi được duyệt.',
    label: 'Lý do đề nghị',
    placeholder: 'Bắt buộc — vd chờ thợ',
    inputID: `${ID}deferReason`,
    button: 'Gửi đề nghị dời hạn',
    buttonID: `${ID}submitDefer`,
  },
};

function CancelSheet({
  task,
  onClose,
  isBusy,
  decide,
}: Omit<DialogProps, 'visible'> & ReturnType<typeof useTaskCancelling>) {
  const { allowed: canCancel } = useVaskPermission(VASK_PERMISSIONS.TASK_CANCEL);
  // A task may have no assignee, in which case there is no ID to compare.
  const isMine = useIsMe()(task.assignee?.id);
  // Holds back the move to the new task if the person has left this screen while the answer was on
  // its way.
  const once = useOnceInFront();
  // Stays undefined until a button in `Choice` is pressed. The plain way is excluded because it is
  // never offered as a choice.
  const [chosen, setChosen] = useState<Exclude<CancelWay, 'plain'>>();
  // Gives either a way to cancel or one of three views without a form: forbidden, own task, or the
  // choice between ways.
  const view = cancelView({ canCancel, isMine, task, chosen });
  // Leaves just the real ways, so that the type of `way` fits `FORMS` and `decide`.
  const way = view === 'forbidden' || view === 'own' || view === 'choice' ? undefined : view;
  // Falls back to the plain form while there is no way yet: the hook below needs a schema on every
  // render, and it can't be moved below the early returns.
  const form = FORMS[way ?? 'plain'];
  // One set of values serves all ways; the requested deadline can be entered only when asking for
  // more time.
  const { values, errors, accepted, change } = useFormFields(form.schema, {
    reason: '',
    requestedDueAt: undefined as string | undefined,
  });

  if (view === 'forbidden' || view === 'own')
    return (
      <NoticeSheet title={TITLE} snapPoint="40%" icon={view === 'own' ? 'person' : 'lock-closed'} onClose={onClose}>
        {view === 'own'
          ? 'Đây là việc bạn đang chịu trách nhiệm — không có thao tác huỷ, kể cả khi bạn giữ vai Người giữ quyền huỷ. Nhờ người khác giữ vai xử lý.'
          : 'Bạn không giữ vai Người giữ quyền huỷ — không thấy thao tác huỷ.'}
      </NoticeSheet>
    );
  // Below this point a way is certain, which `submit` relies on.
  if (!way)
    return (
      <HrmSheet title={TITLE} snapPoint="70%" onClose={onClose}>
        <Choice onChoose={setChosen} />
      </HrmSheet>
    );

  const submit = async () => {
    // `accepted` is empty as long as the values don't satisfy the schema.
    if (!accepted) return;
    const decided = await decide(way, accepted);
    // Without a result the sheet stays open and keeps the typed reason for another try.
    if (!decided) return;
    onClose();
    const { nextId } = decided;
    // Without an ID there is nothing to open, and closing the sheet is all that happens.
    if (nextId) once(() => goToVaskTaskDetail(nextId));
  };
  return (
    <HrmSheet
      title={TITLE}
      snapPoint={form.snapPoint}
      busy={isBusy}
      onClose={onClose}
      footer={
        <CButton
          fullWidth
          variant={form.variant}
          title={form.button}
          loading={isBusy}
          disabled={!accepted}
          onPress={() => void submit()}
          testID={form.buttonID}
        />
      }
    >
      {!!form.text && <VaskSheetNote>{form.text}</VaskSheetNote>}
      <HrmFormField required label={form.label} error={errors.reason}>
        <TextInput
          multiline
          placeholder={form.placeholder ?? 'Bắt buộc nhập lý do'}
          value={values.reason}
          onChangeText={(reason) => change({ reason })}
          testID={form.inputID}
        />
      </HrmFormField>
      {way === 'replace' && (
        <HrmFormField
          icon="lock-closed"
          label="Hạn hoàn thành của bản mới"
          helper="Muốn đổi hạn thì dùng Đề nghị dời hạn."
        >
          <TextInput editable={false} value={formatVnDateTime(task.dueAt)} testID={`${ID}replaceDueAt`} />
        </HrmFormField>
      )}
      {way === 'defer' && (
        <DateTimePairField
          dayLabel="Ngày hạn đề nghị"
          timeLabel="Giờ hạn đề nghị"
          value={values.requestedDueAt}
          onChange={(requestedDueAt) => change({ requestedDueAt })}
          testID={`${ID}deferDueAt`}
        />
      )}
    </HrmSheet>
  );
}

/**
 * Offers the ways for the remediation of an important task. Pressing a button sends nothing: it
 * sets the way, and the sheet then shows that form.
 */
const Choice = ({ onChoose }: { onChoose: (way: Exclude<CancelWay, 'plain'>) => void }) => (
  <>
    <VaskSheetNote>Đây là công việc khắc phục của công việc quan trọng — chỉ có hai cách xử lý.</VaskSheetNote>
    <View style={styles.ways}>
      <CButton fullWidth variant="outline" title={REPLACE} onPress={() => onChoose('replace')} />
      <CButton fullWidth variant="danger" title="Huỷ cả chuỗi" onPress={() => onChoose('chain')} />
    </View>
    <HrmCallout>Muốn giữ việc để làm tiếp (vd đang chờ thợ) thì gửi Đề nghị dời hạn thay vì huỷ.</HrmCallout>
    <View style={hrmLayout.inset}>
      <CButton
        fullWidth
        variant="outline"
        title="Đề nghị dời hạn"
        onPress={() => onChoose('defer')}
        testID={`${ID}openDefer`}
      />
    </View>
  </>
);

const styles = StyleSheet.create({
  ways: { gap: 8, marginHorizontal: 16, marginBottom: 12 },
});
