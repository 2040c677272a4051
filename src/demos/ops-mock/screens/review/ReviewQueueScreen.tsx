/*
 * Shows the tasks waiting for the review of this user, with filters, and below them the user's own
 * tasks that went to someone else for review. The lists are derived from the ops data on each
 * render: the sorted queue is split into groups, and the filter picks the group to show. Rows of
 * the queue open the review, while rows of own tasks open the task itself. Pulling down resets the
 * data of the demo.
 */
import { useState } from 'react';
import { ScrollView } from 'react-native';
import { EmptyState } from '@/components/design';
import { hrmLayout } from '@/theme/hrmLayout';
import { RefreshControl } from '@/platform/RefreshControl';
import {
  describeReviewLeft,
  minutesToReviewDeadline,
  OPS_DUE_SOON_MINUTES,
  OPS_MARK_LABEL,
  opsReportedAtIso,
  type OpsTask,
  opsWhen,
  reviewEscalatedOwn,
  reviewQueue,
  sortReviewQueue,
  useHasOpsRole,
  useOpsData,
  useOpsMockStore,
} from '../..';
import {
  OpsBigHeader,
  OpsFilterChips,
  OpsGroupLabel,
  OpsMissingScreen,
  OpsNote,
  OpsScreen,
  OpsTaskRow,
} from '../../components';
import { goOpsReview, goOpsTask } from '../../opsNavigation';

const TITLE = 'Chờ tôi duyệt';

/** The tasks that this person has to review. */
export function ReviewQueueScreen() {
  // The role is checked outside Queue, so losing it unmounts Queue and discards the filter. With
  // the role back, the list starts at 'tat-ca' again.
  return useHasOpsRole('nghiem-thu') ? (
    <Queue />
  ) : (
    <OpsMissingScreen
      title={TITLE}
      message="Bạn không giữ vai nghiệm thu"
      description="Đổi vai ở thanh vai demo để mở hàng chờ nghiệm thu."
    />
  );
}

function Queue() {
  const data = useOpsData();
  const resetDemo = useOpsMockStore((state) => state.resetDemo);
  // These values are also the keys of groups and of the filter chips, so a new filter has to be
  // added in all three places.
  const [filter, setFilter] = useState<'tat-ca' | 'sap-qua-han' | 'quan-trong'>('tat-ca');
  const { nowIso, shift, currentUserId } = data;
  // Sorted before it is split. The groups are made with filter, which keeps the order, so none of
  // them has to be sorted again.
  const queue = sortReviewQueue(reviewQueue(data, currentUserId));
  // Kept out of the queue, so these tasks count neither in the headline nor in the chips. The
  // message that nothing is waiting still requires both lists to be empty.
  const own = reviewEscalatedOwn(data, currentUserId);
  // The groups may overlap: an important task that is due soon is in all three. The limit is
  // strict, so a task with exactly OPS_DUE_SOON_MINUTES left is not due soon yet. One that is 5
  // minutes overdue gives -5, which any limit of zero or more takes in.
  const groups = {
    'tat-ca': queue,
    'sap-qua-han': queue.filter((task) => minutesToReviewDeadline(task, nowIso) < OPS_DUE_SOON_MINUTES),
    'quan-trong': queue.filter(({ important }) => important),
  };
  const dueSoon = groups['sap-qua-han'].length;
  // This can be empty while the queue is not, for example when the last task of the selected group
  // has been reviewed. The screen then suggests another chip instead of saying that nothing is
  // waiting.
  const shown = groups[filter];

  // Renders a task of the queue. The row and its button share one handler, so both open the
  // review.
  const row = (task: OpsTask) => {
    const review = () => goOpsReview(task.id);
    // A task without a report time shows its completion deadline here, so the line is not left
    // without a moment.
    const reported = opsWhen(opsReportedAtIso(task) ?? task.deadlineIso, shift.startIso);
    return (
      <OpsTaskRow
        key={task.id}
        testID={`ReviewQueueScreen#row-${task.id}`}
        task={task}
        nowIso={nowIso}
        shiftDayIso={shift.startIso}
        meta={`báo xong ${reported} · ${describeReviewLeft(minutesToReviewDeadline(task, nowIso))}`}
        onPress={review}
        action={{ label: 'Mở màn duyệt', icon: 'solar:eye-bold-duotone', onPress: review }}
      />
    );
  };

  return (
    <OpsScreen title={TITLE}>
      <OpsBigHeader
        eyebrow="Hàng chờ nghiệm thu"
        headline={`${queue.length} việc chờ duyệt`}
        flag={dueSoon > 0 ? `${dueSoon} sắp quá hạn` : undefined}
      />
      {queue.length > 0 && (
        <OpsFilterChips
          testIDPrefix="ReviewQueueScreen#filter"
          activeKey={filter}
          onChange={setFilter}
          items={[
            { key: 'tat-ca', label: 'Tất cả', count: queue.length },
            { key: 'sap-qua-han', label: 'Sắp quá hạn', count: dueSoon, danger: true, hideWhenEmpty: true },
            {
              key: 'quan-trong',
              label: OPS_MARK_LABEL.important,
              count: groups['quan-trong'].length,
              hideWhenEmpty: true,
            },
          ]}
        />
      )}
      <ScrollView
        // The reset is done at once, so no spinner is needed.
        refreshControl={<RefreshControl refreshing={false} onRefresh={resetDemo} />}
        contentContainerStyle={hrmLayout.content}
      >
        {!shift.hasDutyManager && (
          <OpsNote tone="warning" title="Hàng chờ chuyển tới bạn">
            {`${shift.name} không có quản lý đang trực — hàng chờ chuyển tới bạn.`}
          </OpsNote>
        )}
        {queue.length + own.length === 0 && (
          <EmptyState
            iconName="solar:check-circle-bold-duotone"
            title="Không có việc nào chờ bạn duyệt"
            description="Việc đã báo xong thuộc quyền nghiệm thu của bạn sẽ hiện ở đây, việc sắp quá hạn nổi lên đầu."
          />
        )}
        {shown.map(row)}
        {queue.length > 0 && shown.length === 0 && (
          <EmptyState
            iconName="solar:inbox-bold-duotone"
            title="Không có việc nào trong nhóm này"
            description="Bấm chip khác phía trên để xem nhóm việc khác."
          />
        )}
        {own.length > 0 && (
          <>
            <OpsGroupLabel title="Việc của bạn — đã đẩy lên cấp trên" count={own.length} />
            <OpsNote>
              Bạn không nghiệm thu việc do chính mình chịu trách nhiệm. Những việc dưới đây đã chuyển sang Quản lý cửa
              hàng — bạn không thấy nút kết luận trên chúng.
            </OpsNote>
            {own.map((task) => (
              <OpsTaskRow
                key={task.id}
                testID={`ReviewQueueScreen#own-${task.id}`}
                task={task}
                nowIso={nowIso}
                shiftDayIso={shift.startIso}
                meta="Quản lý cửa hàng nghiệm thu"
                onPress={() => goOpsTask(task.id)}
              />
            ))}
          </>
        )}
      </ScrollView>
    </OpsScreen>
  );
}
