/*
 * Draws one row of the dispatch, choosing the component by the row's `kind`. The row brings the
 * data to show, so nothing is fetched here. Taps on tasks and escalations navigate directly,
 * whereas taps on requests hand the row to `onDecide`, whose owner opens the dialog.
 */
import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { HrmCallout } from '@/components/hrm';
import { NC, Text, URGENCY_CFG, VaskCardFrame, VaskSectionHeader } from '@/components/vask';
import { joinWithDots } from '@/utils/joinWithDots';
import { formatVnDateTime } from '@/utils/vietnamTime';
import { goToAssignTask, goToEscalationsToMe, goToEventTaskSetDetail, goToTaskDetail } from '../vaskNavigation';
import type { DispatchRow } from './dispatchBoard';
import { EventInitiationsSection } from './EventInitiationsSection';
import { LinkBody } from './LinkBody';
import { TaskCard } from './TaskCard';
import { TomorrowTasks } from './TomorrowTasks';

/**
 * The two kinds that carry a `request` to decide on. The `kind` stays in the type, so that a
 * dialog can be chosen by it.
 */
export type RequestRow = Extract<DispatchRow, { kind: 'bulkCancel' | 'extension' }>;

type Props = {
  row: DispatchRow;
  isPlaceholderData: boolean;
  showsTomorrow: boolean;
  onShowTomorrow: (isShown: boolean) => void;
  /** Opens the dialog of a request. */
  onDecide: (row: RequestRow) => void;
  onRetryEvents: () => void;
};

/** Any row of the dispatch. New functions alone don't rerender it: for the same row they do the same as before. */
export const DispatchRowView = memo(
  RowView,
  (before, now) => before.row === now.row && before.isPlaceholderData === now.isPlaceholderData,
);

/**
 * `memo` above uses this function before its declaration. That works because function declarations
 * are hoisted; an arrow function in a `const` would throw when the module loads.
 */
function RowView({ row, isPlaceholderData, showsTomorrow, onShowTomorrow, onDecide, onRetryEvents }: Props) {
  // There is no default case, so a new kind of row needs its own case here to show anything.
  switch (row.kind) {
    case 'heading':
      return <VaskSectionHeader title={row.title} count={row.count} />;
    case 'note':
      return (
        <Text size={12} color={NC.grey.g500} testID={`ShiftDispatch#${row.id}`} style={styles.note}>
          {row.text}
        </Text>
      );
    case 'task': {
      // What remains in `look` is spread onto `TaskCard`, so a field added to task rows reaches
      // the card as a prop. `kind` and `id` are taken out only to keep them from it, while
      // `assign` and `initiationId` are turned into labels and handlers. Without `assign`, both
      // the label and the handler are undefined.
      const { task, assign, initiationId, kind: _kind, id: _id, ...look } = row;
      return (
        <TaskCard
          {...look}
          task={task}
          isPlaceholderData={isPlaceholderData}
          onPress={() => goToTaskDetail(task.id)}
          assignLabel={assign?.label}
          onAssign={assign && (() => goToAssignTask(task.id, { fromAbsent: assign.fromAbsent }))}
          onOpenTaskSet={initiationId ? () => goToEventTaskSetDetail(initiationId) : undefined}
        />
      );
    }
    // The whole row is handed over and not just its id, because the dialog reads the request from
    // it. `icon` comes after the spread so that it wins over any icon in the urgency settings.
    case 'bulkCancel':
      return (
        <VaskCardFrame testID={`ShiftDispatch#bulkCancel-${row.id}`} onPress={() => onDecide(row)}>
          <LinkBody
            {...URGENCY_CFG.overdue}
            icon="solar:danger-triangle-bold-duotone"
            title={row.title}
            subtitle={row.request.requestedBy.fullName && `Đề nghị bởi ${row.request.requestedBy.fullName}`}
          />
        </VaskCardFrame>
      );
    case 'extension': {
      const { taskName, requestedBy, requestedDueAt, reason } = row.request;
      // A request may name no new deadline; the subtitle then says so instead of formatting an
      // empty date.
      const until = requestedDueAt ? `đề nghị tới ${formatVnDateTime(requestedDueAt)}` : 'chưa nêu hạn';
      return (
        <VaskCardFrame testID={`ShiftDispatch#deadlineRequest-${row.id}`} onPress={() => onDecide(row)}>
          <LinkBody
            {...URGENCY_CFG.soon}
            icon="solar:clock-circle-bold-duotone"
            title={taskName}
            subtitle={joinWithDots(requestedBy.fullName, until, reason)}
          />
        </VaskCardFrame>
      );
    }
    case 'noManager':
      return (
        <HrmCallout tone="warning">
          {`Nhân viên ${row.name} chưa có quản lý trực tiếp — cập nhật Hệ nhân sự`}
        </HrmCallout>
      );
    // This row is a link with a count. The escalations themselves are on the screen it opens.
    case 'escalations':
      return (
        <VaskCardFrame testID="ShiftDispatch#escalationsLink" onPress={goToEscalationsToMe}>
          <LinkBody
            {...URGENCY_CFG.soon}
            icon="solar:bell-bing-bold-duotone"
            title={`Báo lên tới tôi — ${row.count} chưa nhận`}
          />
        </VaskCardFrame>
      );
    case 'events':
      return <EventInitiationsSection {...row} onRetry={onRetryEvents} />;
    // `now` comes with the row and isn't read from the clock here, so drawing the same row again
    // uses the same time.
    case 'tomorrow':
      return (
        <TomorrowTasks
          tasks={row.tasks}
          now={row.now}
          canAssign={row.canAssign}
          isPlaceholderData={isPlaceholderData}
          isOpen={showsTomorrow}
          onToggle={onShowTomorrow}
        />
      );
  }
}

const styles = StyleSheet.create({ note: { marginHorizontal: 16, marginBottom: 8 } });
