/*
 * Shows one task and lets the viewer act on it. The route parameter picks the task, useTaskDetail
 * supplies its record together with a standing that says what the viewer may do, and two further
 * hooks send the work and the decisions. The checklist, the action bar and the deadline dialog
 * read that one standing and don't work out rights themselves. Dialogs and the camera are local
 * state here, not routes. One camera modal serves two purposes, new evidence and the retake for a
 * correction, and its target remembers which one it was opened for.
 */
import { useCallback, useEffect, useState } from 'react';
import { FormScrollView } from '@/components/FormScrollView';
import { HrmCallout, HrmHeader, HrmRetryRow, HrmScreenState, useBottomSpace } from '@/components/hrm';
import { KeyboardArea } from '@/components/KeyboardArea';
import { Page } from '@/components/layout';
import { SteadyRows } from '@/components/SteadyRows';
import { useNoResultReminder, VASK_NO_RESULT_REMINDER_TEXT, VaskSectionHeader } from '@/components/vask';
import { hrmLayout } from '@/theme/hrmLayout';
import { useAppState } from '@/hooks/useAppState';
import { useRouteParam } from '@/hooks/useRouteParam';
import { EVIDENCE_TYPE } from '@/utils/vask/taskCodes';
import type { VaskEvidence, VaskTask } from '@/utils/vask/taskRecords';
import type { EvidenceFile } from '../data/evidenceApi';
import { CancelTaskConfirmDialog } from '../decisions/CancelTaskConfirmDialog';
import { useTaskClaim } from '../decisions/useTaskClaim';
import { flushVaskOutbox } from '../outbox/vaskOutbox';
import { useKnowsMe } from '../useIsMe';
import { goToAssignTask } from '../vaskNavigation';
import { ChecklistCard } from './ChecklistCard';
import { DeadlineExtensionDialog } from './DeadlineExtensionDialog';
import { EvidenceCameraModal } from './EvidenceCameraModal';
import { EvidenceCorrectionDialog } from './EvidenceCorrectionDialog';
import { RemediationBlankForm } from './RemediationBlankForm';
import { TaskActionBar, type TaskLink } from './TaskActionBar';
import { notesAbove, notesBelow, type TaskNote, type TaskStanding } from './taskActions';
import { TaskAssignButton } from './TaskAssignButton';
import { TaskDetailSkeleton } from './TaskDetailSkeleton';
import { CancelTaskDialog, ReturnTaskDialog } from './TaskDialogs';
import { TaskHeaderBlock } from './TaskHeaderBlock';
import { TaskHistoryBlock } from './TaskHistoryBlock';
import { TaskInfoBlock } from './TaskInfoBlock';
import { useTaskDecisions } from './useTaskDecisions';
import { useTaskDetail } from './useTaskDetail';
import { useTaskWork } from './useTaskWork';

const TITLE = 'Chi tiết công việc';

/** Where staff carry a store task out, with or without a network, and where managers act on it. */
export function TaskDetailScreen() {
  const taskId = useRouteParam('congViecId');
  // The key remounts the whole detail when the parameter changes to another task, so an open
  // dialog, a camera target or a half-made correction can't carry over from one task to the next.
  // A missing or empty id falls through to the empty state below.
  if (taskId) return <TaskDetail key={taskId} taskId={taskId} />;
  return (
    <Page edges={[]} style={hrmLayout.screen}>
      <HrmHeader title={TITLE} />
      <HrmScreenState
        isEmpty
        emptyIcon="alert-circle-outline"
        emptyTitle="Không mở được công việc"
        emptyHint="Thiếu thông tin công việc để mở màn này."
      />
    </Page>
  );
}

/**
 * Defined outside the component, so the effect and the foreground hook share one function. The
 * void matters for the effect: React takes whatever an effect returns as its cleanup, and a
 * promise isn't one.
 */
const sendWhatWaits = () => void flushVaskOutbox();

/**
 * What the next capture is for. The camera is open exactly while a target is set, and isCorrection
 * decides whether the file is sent at once or kept for the correction dialog.
 */
type CameraTarget = { checklistItemId: string; type: string; isCorrection: boolean };

function TaskDetail({ taskId }: { taskId: string }) {
  const { state, reload, findMe, task, standing, waitingResults, failedEvidenceIds, addFailedEvidence } =
    useTaskDetail(taskId);
  // Takes a function that the detail hook has returned, so it has to be called after it. The
  // failed ids themselves are read from the detail hook and handed to each card.
  const work = useTaskWork(taskId, addFailedEvidence);
  const { claimingId, claim } = useTaskClaim();
  const decisions = useTaskDecisions(taskId);
  const knowsMe = useKnowsMe();
  const [target, setTarget] = useState<CameraTarget>();
  // The evidence under correction. It is kept apart from the camera target because the correction
  // dialog stays mounted, with its reason, while the camera is opened and closed for the retake.
  const [corrected, setCorrected] = useState<VaskEvidence>();
  // The retake for that evidence, held until the dialog is submitted. The time is that of the
  // capture, not of the sending, and goes out with the file when both are spread into the
  // decision.
  const [recaptured, setRecaptured] = useState<{ file: EvidenceFile; actedAt: string }>();
  // One value for three dialogs, so two of them can't be open together.
  const [dialog, setDialog] = useState<'return' | 'cancel' | 'deadline'>();
  const closeDialog = () => setDialog(undefined);

  // The empty list makes this run once per mount. The line after it covers a screen that stays
  // mounted while the app is in the background.
  useEffect(sendWhatWaits, []);
  useAppState({ onGoForeground: sendWhatWaits });

  // Keeps its identity between renders, like correct below, since both go to each card of the
  // checklist. The empty list is enough because React's state setters don't change.
  const capture = useCallback(
    (checklistItemId: string, type: string) => setTarget({ checklistItemId, type, isCorrection: false }),
    [],
  );
  // With evidence it opens the correction dialog, without it closes the dialog. Either way an
  // earlier retake is dropped, so a file taken for one piece of evidence can't be submitted for
  // another.
  const correct = useCallback((evidence?: VaskEvidence) => {
    setCorrected(evidence);
    setRecaptured(undefined);
  }, []);
  // Sorts the file by its purpose. A retake is just stored and waits for the reason, while new
  // evidence goes straight to submitEvidence for the item and type that the target names. Clearing
  // the target afterwards closes the camera in both cases.
  const takeCapture = (file: EvidenceFile) => {
    if (target?.isCorrection) setRecaptured({ file, actedAt: new Date().toISOString() });
    else if (target) work.submitEvidence({ checklistItemId: target.checklistItemId, type: target.type, file });
    setTarget(undefined);
  };

  // isError is taken out of the spread so that it can be combined with the case of a task that is
  // null. An undefined task is not treated as an error, as it may simply not have arrived yet.
  const { isError, ...loading } = state;
  // Both parts are needed: the task repairs another one, and that other one is important. Such a
  // task gets CancelTaskConfirmDialog, which receives the task and no onConfirm, so its cancelling
  // doesn't pass through decisions.cancel. Other tasks get the plain dialog that asks for a
  // reason.
  const isImportantRepair = !!task?.originTaskId && !!task.originImportant;
  return (
    <Page edges={[]} style={hrmLayout.screen}>
      <HrmHeader
        title={TITLE}
        subtitle={task?.location.name}
        right={
          standing?.assign && <TaskAssignButton hasAssignee={!!task?.assignee} onPress={() => goToAssignTask(taskId)} />
        }
      />
      <HrmScreenState
        {...loading}
        isError={isError || task === null}
        errorText={messageOf(state.error) ?? 'Không tải được công việc.'}
        skeleton={<TaskDetailSkeleton />}
      >
        {task && standing && (
          <KeyboardArea>
            <TaskContent task={task} standing={standing} hasLocalResult={waitingResults.length > 0} findMe={findMe}>
              {standing.isForm ? (
                <RemediationBlankForm
                  editable={standing.editable}
                  inheritedImportant={task.important}
                  inheritedEvidenceTypes={task.remediationBlankForm?.inheritedEvidenceTypes ?? []}
                  submitting={decisions.describe.isBusy}
                  onSubmit={({ shortMethod, ...mending }) =>
                    void decisions.describe.decide({ ...mending, ...(shortMethod && { shortMethod }) })
                  }
                />
              ) : (
                standing.items.length > 0 && (
                  <>
                    <VaskSectionHeader title="Đầu việc" count={standing.items.length} />
                    {standing.items.map((item, index) => (
                      <ChecklistCard
                        key={item.id}
                        item={item}
                        index={index + 1}
                        editable={standing.editable}
                        canCorrectEvidence={standing.mayCorrect}
                        correctionAfterConclusion={standing.isConcluded}
                        pendingResult={waitingResults.includes(item.id)}
                        failedEvidenceIds={failedEvidenceIds}
                        isClosed={standing.isClosed}
                        defaultOpen={item.id === standing.firstOpenId}
                        onRecord={work.recordResult}
                        onCapture={capture}
                        onCorrect={correct}
                      />
                    ))}
                  </>
                )
              )}
            </TaskContent>
            {!standing.isClosed && (
              <TaskActionBar
                links={linksOf(standing, setDialog)}
                cancel={
                  standing.cancel && knowsMe
                    ? { label: 'Huỷ', onPress: () => setDialog('cancel'), testID: 'task-action-cancel' }
                    : undefined
                }
                claim={
                  standing.claim
                    ? {
                        label: 'Nhận',
                        loading: !!claimingId,
                        // Reloads after a failed claim as well as a successful one, so the screen
                        // also catches up when the task could not be claimed.
                        onPress: () => void claim(taskId).finally(reload),
                        testID: 'task-detail-claim',
                      }
                    : undefined
                }
                complete={
                  standing.report
                    ? {
                        label: 'Xong việc',
                        loading: work.isReporting,
                        disabled: !standing.canReport,
                        onPress: work.report,
                        testID: 'task-complete-button',
                      }
                    : undefined
                }
              />
            )}
          </KeyboardArea>
        )}
      </HrmScreenState>

      <ReturnTaskDialog
        visible={dialog === 'return'}
        submitting={decisions.giveBack.isBusy}
        onConfirm={() => {
          // The request is started but not awaited, so the dialog closes right away, whatever the
          // answer will be. The correction dialog further down does wait, and closes only on
          // success.
          void decisions.giveBack.decide(taskId);
          closeDialog();
        }}
        onClose={closeDialog}
      />
      {isImportantRepair ? (
        <CancelTaskConfirmDialog visible={dialog === 'cancel'} task={task} onClose={closeDialog} />
      ) : (
        <CancelTaskDialog
          visible={dialog === 'cancel'}
          submitting={decisions.cancel.isBusy}
          onConfirm={(reason) => {
            void decisions.cancel.decide(reason);
            closeDialog();
          }}
          onClose={closeDialog}
        />
      )}
      <DeadlineExtensionDialog
        visible={dialog === 'deadline'}
        requestOnly={!!standing?.requestsDeadline}
        allowApprovalKind={!standing?.requestsDeadline && !!task?.approvalDueAt}
        submitting={decisions.moveDeadline.isBusy || decisions.askForDeadline.isBusy}
        onSubmit={({ newDueAt, reason, kind }) => {
          // One dialog serves two requests. Where the viewer may only ask, the chosen date goes
          // out as requestedDueAt and kind is left out, which fits allowApprovalKind being false
          // in that case. Otherwise the deadline that kind names is moved directly.
          if (standing?.requestsDeadline) void decisions.askForDeadline.decide({ reason, requestedDueAt: newDueAt });
          else void decisions.moveDeadline.decide({ kind, newDueAt, reason });
          closeDialog();
        }}
        onClose={closeDialog}
      />
      {corrected && (
        <EvidenceCorrectionDialog
          original={corrected}
          recapturedFile={recaptured?.file}
          submitting={decisions.correct.isBusy}
          onRequestRecapture={() =>
            setTarget({ checklistItemId: corrected.checklistItemId, type: corrected.type, isCorrection: true })
          }
          onSubmit={async (reason) => {
            // A correction that couldn't be sent stays: there may be nothing left to photograph.
            if (recaptured && (await decisions.correct.decide({ evidence: corrected, reason, ...recaptured })))
              correct();
          }}
          onClose={() => correct()}
        />
      )}
      {target && (
        <EvidenceCameraModal
          mode={target.type === EVIDENCE_TYPE.VIDEO ? 'video' : 'photo'}
          onClose={() => setTarget(undefined)}
          onCaptured={takeCapture}
          testIDPrefix="evidence-camera"
        />
      )}
    </Page>
  );
}

/**
 * Reads a message off whatever was thrown, without requiring an Error. Null, undefined and objects
 * without a message give undefined, and the screen then shows its own text.
 */
const messageOf = (error: unknown) => (error as { message?: string } | null | undefined)?.message;

/**
 * Builds the secondary actions in a fixed order, return before deadline, and leaves out what the
 * standing doesn't allow, down to an empty list. A link just opens its dialog, and nothing is sent
 * until that is confirmed. The deadline label follows requestsDeadline, the same flag that puts
 * the dialog into its request mode.
 */
const linksOf = (standing: TaskStanding, open: (dialog: 'return' | 'deadline') => void): TaskLink[] => [
  ...(standing.return
    ? [
        {
          label: 'Trả lại việc',
          tone: 'warning' as const,
          onPress: () => open('return'),
          testID: 'task-action-return',
        },
      ]
    : []),
  ...(standing.moveDeadline
    ? [
        {
          label: standing.requestsDeadline ? 'Đề nghị dời hạn' : 'Dời hạn',
          tone: 'info' as const,
          onPress: () => open('deadline'),
          testID: 'task-action-deadline',
        },
      ]
    : []),
];

type ContentProps = {
  task: VaskTask;
  standing: TaskStanding;
  hasLocalResult: boolean;
  /**
   * Its presence alone decides whether the retry row is drawn. Undefined means there is nothing to
   * retry.
   */
  findMe?: () => void;
  children: React.ReactNode;
};

/** Space below a focused number field, for the text that says whether the number is within its range. */
const VERDICT_ROOM = 40;

/** The checklist and everything around it: headline, notes, details and history. */
function TaskContent({ task, standing, hasLocalResult, findMe, children }: ContentProps) {
  const paddingBottom = useBottomSpace(24);
  // The hook is also told about results that still wait to be sent, so the reminder doesn't have
  // to go by the task record alone.
  const isReminded = useNoResultReminder(task, { isMine: standing.isMine, hasLocalResult });
  // The notes come in two groups so that the reminder can stand between them. Either group may be
  // empty and then draws nothing.
  const above = notesAbove(task, standing);
  return (
    <>
      {findMe && <HrmRetryRow text="Chưa biết việc này có phải của bạn không." onRetry={findMe} />}
      {/* The retry row disappears once the profile has loaded, and everything below it moves up. */}
      <SteadyRows above={findMe ? ['profile'] : undefined} style={hrmLayout.fill}>
        <FormScrollView
          key="task"
          room={VERDICT_ROOM}
          contentContainerStyle={[hrmLayout.form, { paddingTop: 0, paddingBottom }]}
        >
          <TaskHeaderBlock task={task} />
          <Notes notes={above.first} />
          {isReminded && (
            <HrmCallout tone="warning" icon="time-outline">
              {VASK_NO_RESULT_REMINDER_TEXT}
            </HrmCallout>
          )}
          <Notes notes={above.last} />
          {children}
          <Notes notes={notesBelow(standing)} />
          <TaskInfoBlock task={task} />
          <TaskHistoryBlock history={task.history ?? []} />
        </FormScrollView>
      </SteadyRows>
    </>
  );
}

/**
 * The key is made of title and text, so these two together must be unique within a group. The
 * other fields of a note pass straight to the callout, which means that a field added to TaskNote
 * also becomes a prop there.
 */
const Notes = ({ notes }: { notes: readonly TaskNote[] }) =>
  notes.map(({ text, ...note }) => (
    <HrmCallout key={`${note.title} ${text}`} {...note}>
      {text}
    </HrmCallout>
  ));
