/*
 * Lets a manager settle one open task of a cancelled event. The row moves from two choices to a
 * small form for the chosen one, and after a successful request to a single line with the result.
 * `mode` and `decided` hold that progress, while the reason and the new deadline are kept beside
 * them and go into the request only where the decision calls for them. Everything is local to the
 * row, so several rows can be worked on side by side.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CButton } from '@/components/CButton';
import { HrmFormField, HrmIcon, Text, TextInput } from '@/components/hrm';
import { useTapGuard } from '@/components/hurriedTaps';
import { NC } from '@/components/vask';
import { hrmLayout } from '@/theme/hrmLayout';
import { combineDayTime } from '@/utils/calendarDays';
import { joinWithDots } from '@/utils/joinWithDots';
import { CASCADE_DECISION, type CascadeDecision } from '@/utils/vask/taskCodes';
import { TASK_STATUS_LABEL } from '@/utils/vask/taskLabels';
import type { VaskTask } from '@/utils/vask/taskRecords';
import { vaskParseMs } from '@/utils/vask/vaskTime';
import { DayAndTime } from '../create/DayAndTime';
import { TextLink } from '../create/TextLink';
import { eventSetChanged } from '../data/useEventSetQueries';
import { useDecideCascadedTaskMutation } from '../data/useReviewQueries';
import { useCascadeDecision } from '../decisions/useCascadeDecision';
import { formatEventDateTime } from './eventSetRules';

/**
 * `readOnly` hides the two choices, and as they are the only way into a form, nothing can be sent.
 * `onDecided` is called only after a successful decision.
 */
type Props = { task: VaskTask; readOnly?: boolean; onDecided?: (taskId: string) => void };

const { CANCEL, KEEP } = CASCADE_DECISION;

/** A task that a cancelled event has left open, for a manager to cancel or to keep, perhaps with a new deadline. */
export function CascadeDecisionRow({ task, readOnly = false, onDecided }: Props) {
  // Set only once the request has succeeded. From then on the row shows this result, whatever
  // status the `task` prop still carries.
  const [decided, setDecided] = useState<CascadeDecision>();
  // Undefined while the two choices are shown; otherwise the decision whose form is open.
  const [mode, setMode] = useState<CascadeDecision>();
  const [reason, setReason] = useState('');
  // Undefined means that the task keeps its present deadline.
  const [newDue, setNewDue] = useState<Date>();
  // Taken once by the lazy initializer, so the earliest selectable day and the fallback deadline
  // do not shift with each render.
  const [firstShown] = useState(() => new Date());
  const { isBusy, decide } = useCascadeDecision(
    useDecideCascadedTaskMutation(eventSetChanged, { showToastError: false }).mutateAsync,
    eventSetChanged,
  );
  // Choosing a mode swaps buttons in the same card, and the button that confirms keeping is
  // enabled right away. The guard is tied to `mode` so that a hurried second tap does not confirm
  // what the first one only opened.
  useTapGuard(mode, 400);
  if (decided) return <DecidedLine name={task.name} decision={decided} />;

  // A reason of nothing but spaces becomes empty and so keeps the confirm button disabled where a
  // reason is required.
  const typed = reason.trim();
  const submit = async (decision: CascadeDecision) => {
    // Without a new date this is undefined, and spreading undefined adds no fields. Keeping a task
    // then sends just `taskId` and `decision`. With 17:00 chosen at UTC+7, `newDueAt` carries
    // 10:00 UTC and the reason goes along.
    const deadline = newDue && { reason: typed, newDueAt: newDue.toISOString() };
    const request = { taskId: task.id, decision, ...(decision === CANCEL ? { reason: typed } : deadline) };
    // After a failure the form stays as it was, so the manager can confirm again without retyping.
    if (!(await decide(request))) return;
    setDecided(decision);
    onDecided?.(task.id);
  };
  // Supplies the half of the new deadline that has not been picked yet. If the task's deadline
  // can't be read, the moment when the row was first shown takes its place.
  const due = new Date(vaskParseMs(task.dueAt) ?? firstShown.getTime());
  // Called as a plain function, not rendered as a component. A component defined in here would
  // have a new identity on each render, so the input would be remounted and lose focus at every
  // keystroke.
  const reasonField = (label: string, placeholder: string) => (
    <HrmFormField required label={label} style={styles.field}>
      <TextInput
        multiline
        testID={`CascadeDecisionRow#reason-${task.id}`}
        placeholder={placeholder}
        value={reason}
        onChangeText={setReason}
      />
    </HrmFormField>
  );
  return (
    <View testID={`CascadeDecisionRow#${task.id}`} style={[hrmLayout.outlinedCard, styles.card]}>
      <View style={hrmLayout.row}>
        <Text weight="semibold" size={15} numberOfLines={2} color={NC.text.primary} style={hrmLayout.fill}>
          {task.name}
        </Text>
        {task.important && <HrmIcon name="flag" size={16} color={NC.status.rejected} />}
      </View>
      <Text size={13} color={NC.text.secondary}>
        {joinWithDots(
          task.important && 'Chứa đầu việc quan trọng',
          TASK_STATUS_LABEL[task.status],
          task.assignee?.fullName,
        )}
      </Text>

      {!mode && !readOnly && (
        <View style={hrmLayout.row}>
          <Choice decision={CANCEL} label="Huỷ với lý do" onPress={() => setMode(CANCEL)} />
          <Choice decision={KEEP} label="Giữ lại" onPress={() => setMode(KEEP)} />
        </View>
      )}
      {mode === CANCEL && (
        <>
          {reasonField('Lý do huỷ', 'Lý do huỷ...')}
          <Answer
            variant="danger"
            title="Xác nhận huỷ"
            isBusy={isBusy}
            disabled={!typed}
            onBack={() => setMode(undefined)}
            onPress={() => void submit(CANCEL)}
          />
        </>
      )}
      {mode === KEEP && (
        <>
          <Text size={13} color={NC.text.secondary}>{`Hạn hiện tại: ${formatEventDateTime(task.dueAt)}`}</Text>
          <View style={styles.wide}>
            <DayAndTime
              day={{
                label: 'Ngày hạn mới',
                testID: `CascadeDecisionRow#day-${task.id}`,
                value: newDue,
                minimumDate: firstShown,
                // The first day picked takes over the current time of day: with a deadline on the
                // 20th at 17:00, choosing the 22nd gives the 22nd at 17:00.
                onChange: (day) => setNewDue(combineDayTime(day, newDue ?? due)),
              }}
              time={{
                label: 'Giờ hạn mới',
                testID: `CascadeDecisionRow#time-${task.id}`,
                value: newDue,
                // The reverse case: choosing 09:30 first gives the 20th at 09:30. Later picks
                // build on `newDue`, so neither half is lost.
                onChange: (clock) => setNewDue(combineDayTime(newDue ?? due, clock)),
              }}
            />
            {newDue && <TextLink label="Bỏ hạn mới (giữ hạn cũ)" onPress={() => setNewDue(undefined)} />}
          </View>
          {newDue && reasonField('Lý do đặt lại hạn', 'Bắt buộc khi đặt hạn mới')}
          <Answer
            variant="primary"
            title="Xác nhận giữ lại"
            isBusy={isBusy}
            disabled={!!newDue && !typed}
            onBack={() => {
              // A deadline left behind would show up as already chosen when this form is opened
              // again, and would demand a reason.
              setNewDue(undefined);
              setReason('');
              setMode(undefined);
            }}
            onPress={() => void submit(KEEP)}
          />
        </>
      )}
    </View>
  );
}

/**
 * Indexed by the decision itself, so the keys must match the values of CascadeDecision. The choice
 * buttons and the result line both take their colours from here.
 */
const LOOKS = {
  cancel: { icon: 'close-circle', color: NC.status.rejected, word: 'Đã huỷ' },
  keep: { icon: 'checkmark-circle', color: NC.status.approved, word: 'Đã giữ lại' },
} as const;

function DecidedLine({ name, decision }: { name: string; decision: CascadeDecision }) {
  const { icon, color, word } = LOOKS[decision];
  return (
    <View style={[hrmLayout.outlinedCard, hrmLayout.row]}>
      <HrmIcon name={icon} size={18} color={color} />
      <Text size={14} numberOfLines={1} color={NC.text.secondary} style={hrmLayout.fill}>
        {name}
      </Text>
      <Text weight="medium" size={13} color={color}>
        {word}
      </Text>
    </View>
  );
}

type ChoiceProps = { decision: CascadeDecision; label: string; onPress: () => void };
const Choice = ({ decision, label, onPress }: ChoiceProps) => (
  <CButton
    size="small"
    flex={1}
    variant="outline"
    title={label}
    style={{ borderColor: LOOKS[decision].color }}
    textStyle={{ color: LOOKS[decision].color }}
    onPress={onPress}
  />
);

type AnswerProps = {
  variant: 'danger' | 'primary';
  title: string;
  isBusy: boolean;
  /**
   * Set while required input is missing. A running request is passed separately as `isBusy`.
   */
  disabled: boolean;
  onBack: () => void;
  onPress: () => void;
};
/**
 * The remaining props go to the confirm button as they are. Going back is disabled while a request
 * runs, so the form can't be swapped or cleared before the outcome is known.
 */
const Answer = ({ isBusy, onBack, ...confirm }: AnswerProps) => (
  <View style={hrmLayout.row}>
    <CButton size="small" flex={1} variant="outline" title="Quay lại" disabled={isBusy} onPress={onBack} />
    <CButton size="small" flex={2} loading={isBusy} {...confirm} />
  </View>
);

const styles = StyleSheet.create({
  card: { gap: 10, borderColor: NC.status.pending },
  // Replaces the margins of a form field: the card has its own.
  field: {},
  wide: { marginHorizontal: -12 },
});
