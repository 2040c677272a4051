/*
 * Looks up the task named by the route and lets the user work through it: record results, add or
 * amend evidence, cancel, or hand it to someone. Changes go to the store through its actions, and
 * the new state comes back through the hooks, so the step cards are fed from the store and not
 * from copies. Local state covers the two reason dialogs and the corrections that results recorded
 * here have led to. Locks and blockers are computed by shared rules; this screen passes them on
 * and words them.
 */
import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Icon } from '@/components/design';
import { DecisionReasonModal, Text } from '@/components/hrm';
import { useBackOnce } from '@/hooks/useBackOnce';
import { useKeyboardStatus } from '@/hooks/useKeyboardStatus';
import { hrmLayout } from '@/theme/hrmLayout';
import { useRouteParam } from '@/hooks/useRouteParam';
import {
  completionBlockers,
  isClosedStatus,
  type OpsTask,
  opsWhen,
  personName,
  stepRecordLock,
  taskTouched,
  useHasOpsRole,
  useOpsData,
  useOpsMockStore,
  useOpsTask,
} from '../..';
import {
  OC,
  OPS_TEXT,
  OpsBody,
  OpsGroupLabel,
  OpsHead,
  OpsMissingScreen,
  OpsNote,
  OpsScreen,
  OpsTaskMarks,
} from '../../components';
import { goOpsAssign, goOpsTask } from '../../opsNavigation';
import { OpsStepCard } from './OpsStepCard';
import type { StepAnswer } from './StepResult';
import { TaskActions } from './TaskActions';
import { TaskFacts } from './TaskFacts';
import { TaskNotes } from './TaskNotes';

const TITLE = 'Chi tiết công việc';

/** The details of a task. Its steps are done here. */
export function TaskDetailScreen() {
  // The task can be missing on arrival or vanish while the screen is open; both show the same
  // message. Keeping the lookup apart lets TaskDetail and its hooks count on a task being there.
  const task = useOpsTask(useRouteParam('id'));
  return task ? (
    <TaskDetail task={task} />
  ) : (
    <OpsMissingScreen
      title={TITLE}
      icon="solar:inbox-bold-duotone"
      message="Không tìm thấy công việc"
      description="Công việc có thể đã bị huỷ hoặc dữ liệu demo đã được đặt lại."
    />
  );
}

function TaskDetail({ task }: { task: OpsTask }) {
  const data = useOpsData();
  const mayAssign = useHasOpsRole('giao-viec');
  // The actions are read once per render without a subscription; fresh data arrives through
  // useOpsData and the task prop.
  const { recordStepResult, addEvidence, amendEvidence, cancelTask } = useOpsMockStore.getState();
  const [isCancelling, setIsCancelling] = useState(false);
  // Also acts as the open flag of the amendment dialog: undefined means closed. The step id is
  // kept along with the evidence id because amendEvidence needs both.
  const [amending, setAmending] = useState<{ stepId: string; evidenceId: string }>();
  /** By step id: the correction that the last result recorded on this screen has led to. */
  const [corrections, setCorrections] = useState<Record<string, { taskId?: string; isMerged: boolean }>>({});
  // Used to take the action bar away while the keyboard is up.
  const { isShow: isTyping } = useKeyboardStatus();
  const back = useBackOnce();

  const { id, status, ownerId, ownerName, roleTitle, deadlineIso, reviewDeadlineIso, steps } = task;
  const { nowIso, shift, currentUserId, tasks } = data;
  const isOpen = !isClosedStatus(status);
  // Times are worded relative to the start of the shift, the same reference that the step cards
  // get as shiftDayIso.
  const when = (at: string) => opsWhen(at, shift.startIso);
  // A part that does not apply is falsy and is filtered out before joining, so no stray separator
  // appears. The review deadline needs both the closing mode 'nghiem-thu' and a date; otherwise
  // two parts remain.
  const facts = [
    `Hạn ${when(deadlineIso)}`,
    ownerId === currentUserId ? 'việc của bạn' : ownerId ? ownerName : `chưa ai nhận (${roleTitle})`,
    task.closeMode === 'nghiem-thu' && reviewDeadlineIso && `duyệt trước ${when(reviewDeadlineIso)}`,
  ];

  // Passes the answer on as it is, a verdict or a measure, with the step id added.
  const record = (stepId: string, answer: StepAnswer) => {
    const { correctionTaskId, mergedIntoOpenCorrection } = recordStepResult(id, { stepId, ...answer });
    // A result that brings no correction id keeps the one known before, while isMerged is replaced
    // each time. If a first result led to task A and a second returns no id, the entry still
    // points to A, now with isMerged false. Building on the previous state keeps the entries of
    // the other steps.
    setCorrections((before) => ({
      ...before,
      [stepId]: { taskId: correctionTaskId ?? before[stepId]?.taskId, isMerged: !!mergedIntoOpenCorrection },
    }));
  };
  // Finds the correction in the task list when this screen has no id of its own, as after it was
  // left and opened again. If a step has several, the last in the list wins. Whether it was a
  // merge is not known this way, so the card then words it as a newly opened one.
  const lastCorrectionOf = (stepId: string) =>
    tasks.findLast(({ sourceTaskId, sourceStepId }) => sourceTaskId === id && sourceStepId === stepId)?.id;

  return (
    <OpsScreen title={TITLE} right={mayAssign && isOpen && <AssignButton task={task} />}>
      <OpsBody bar={!isTyping && <TaskActions task={task} onCancel={() => setIsCancelling(true)} />}>
        <OpsHead name={task.name}>
          <OpsTaskMarks task={task} nowIso={nowIso} />
          <Text {...OPS_TEXT.small} color={OC.grey.g600}>
            {facts.filter(Boolean).join(' · ')}
          </Text>
        </OpsHead>
        <TaskNotes task={task} />
        <OpsGroupLabel title="Đầu việc" count={steps.length} />
        {steps.map((step, index) => {
          // One value does two jobs: it is the text that explains the lock, and its presence makes
          // the step read-only. An editable step therefore has no note.
          const lockNote = stepRecordLock(data, task, step, personName(data, currentUserId));
          // Amending depends only on the task not being 'da-huy', so evidence of a locked step can
          // still be corrected. A tick arrives without an attachment and is stored with no uri and
          // the label "Đã đánh dấu"; a photo or video takes its generated file name as label. The
          // index is shifted because the card counts from 1.
          return (
            <OpsStepCard
              key={step.id}
              step={step}
              index={index + 1}
              shiftDayIso={shift.startIso}
              editable={!lockNote}
              lockNote={lockNote}
              amendable={status !== 'da-huy'}
              correctionTaskId={corrections[step.id]?.taskId ?? lastCorrectionOf(step.id)}
              correctionMerged={corrections[step.id]?.isMerged}
              onOpenCorrection={goOpsTask}
              onRecord={(answer) => record(step.id, answer)}
              onAddEvidence={(kind, attachment) =>
                addEvidence(id, step.id, { kind, uri: attachment?.uri, label: attachment?.name ?? 'Đã đánh dấu' })
              }
              onAmendEvidence={(evidenceId) => setAmending({ stepId: step.id, evidenceId })}
            />
          );
        })}
        {isOpen && <Progress task={task} />}
        <View style={styles.facts}>
          <TaskFacts task={task} />
        </View>
      </OpsBody>

      <DecisionReasonModal
        visible={isCancelling}
        requireReason
        tone="danger"
        title="Huỷ công việc"
        subtitle="Việc huỷ không tính vào số liệu của ca nhưng vẫn tra lại được. Mọi lần huỷ đều ghi rõ ai huỷ và vì sao."
        dangerNote="Công việc sẽ đóng với kết quả huỷ — không ai xoá lén được gì."
        onSubmit={(reason) => {
          // Leaving comes first and decides: if back() returns a falsy value, nothing is cancelled
          // and the dialog stays open. Cancelling before this check would change the task even
          // when the screen did not go back.
          if (!back()) return;
          cancelTask(id, reason);
          setIsCancelling(false);
        }}
        onClose={() => setIsCancelling(false)}
      />
      <DecisionReasonModal
        visible={!!amending}
        requireReason
        title="Nộp bản đính chính"
        subtitle="Bản đã nộp không sửa và không xoá được. Bản đính chính nộp thêm kèm lý do; bản trước vẫn tra lại được."
        onSubmit={(reason) => {
          // Narrows the type, and ignores a submit that arrives once the dialog has no target any
          // more.
          if (!amending) return;
          const { stepId, evidenceId } = amending;
          amendEvidence(id, stepId, evidenceId, { kind: 'anh', label: 'Bản đính chính' }, reason);
          // Clearing the target is what closes the dialog, so it must come after both ids have
          // been read from it.
          setAmending(undefined);
        }}
        onClose={() => setAmending(undefined)}
      />
    </OpsScreen>
  );
}

/**
 * One button for two cases: with an owner it offers a change of person, without one a first
 * assignment. Both lead to the same screen; only the icon and the spoken label differ.
 */
const AssignButton = ({ task: { id, ownerId } }: { task: OpsTask }) => (
  <Pressable
    testID="TaskDetailScreen#assign"
    accessibilityRole="button"
    accessibilityLabel={ownerId ? 'Đổi người' : 'Giao việc'}
    hitSlop={4}
    onPress={() => goOpsAssign(id)}
    style={({ pressed }) => [styles.assign, pressed && hrmLayout.pressed]}
  >
    <Icon
      name={ownerId ? 'solar:refresh-circle-bold-duotone' : 'solar:user-check-rounded-bold-duotone'}
      size={22}
      color={OC.primary.dark}
    />
  </Pressable>
);

/** Says what is still to be done before an open task is finished. */
function Progress({ task }: { task: OpsTask }) {
  const { currentUserId, people } = useOpsData();
  const { ownerId, ownerName, ownedVia, status, roleTitle } = task;
  const isMine = ownerId === currentUserId;
  // Drives the first two notes, which exclude each other: either the list of what is missing, or
  // the statement that the task is ready to finish. In the status 'cho-duyet' with no blockers,
  // neither is shown.
  const blockers = completionBlockers(task);
  // The last two notes do not depend on the blockers and cannot appear together, since one needs
  // the viewer to own the task and the other needs it to have no owner. The role note uses the
  // reverse of the title test for claiming, so it appears where TaskActions offers no claim
  // button.
  return (
    <>
      {blockers.length > 0 && (
        <OpsNote tone="warning" title="Chưa báo xong được">
          {blockers.join(' · ')}
        </OpsNote>
      )}
      {blockers.length === 0 && status !== 'cho-duyet' && (
        <OpsNote title="Đã đủ kết quả — bấm Xong việc">
          {'Mọi đầu việc đã có kết quả và đủ bằng chứng. ' +
            (isMine
              ? 'Việc chỉ đóng khi bạn bấm Xong việc — chưa bấm thì vẫn tính là chưa xong.'
              : `${ownerName ?? 'Người chịu trách nhiệm'} là người bấm Xong việc.`)}
        </OpsNote>
      )}
      {isMine && ownedVia === 'nhan' && taskTouched(task) && (
        <OpsNote>Đã có phần làm — đổi người là việc của người giao.</OpsNote>
      )}
      {!ownerId && people.find(({ id }) => id === currentUserId)?.title !== roleTitle && (
        <OpsNote>{`Việc dành cho chức danh ${roleTitle} — bạn không nhận được việc này.`}</OpsNote>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  facts: { marginTop: 8 },
  assign: { ...hrmLayout.center, width: 40, height: 40, borderRadius: 12, backgroundColor: OC.primary.lighter },
});
