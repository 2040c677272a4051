/*
 * Renders a manager's approval queue. The loaded records lose the manager's own tasks, are sorted
 * and counted, and are then narrowed by one filter before the list draws them as cards. A tapped
 * card puts its task into state, which opens the sheet that concludes it. Order, counts and
 * filtering come from `queueRules`; the screen itself remembers only the chosen filter and the
 * opened task.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { HrmAccessDenied, HrmCallout, HrmHeader, HrmList, useHrmList } from '@/components/hrm';
import { Page } from '@/components/layout';
import { NC, VaskBigHeader, VaskFilterChips, VaskTaskListSkeleton } from '@/components/vask';
import { hrmLayout } from '@/theme/hrmLayout';
import type { VaskApprovalQueueItem } from '@/utils/vask/taskRecords';
import { useApprovalQueueQuery } from '../data/useReviewQueries';
import { useBriefProfile, useIsMe } from '../useIsMe';
import { useVaskPermission } from '../useVaskPermission';
import { VASK_PERMISSIONS } from '../vaskPermissions';
import { ApprovalConcludeSheet } from './ApprovalConcludeSheet';
import { ApprovalTaskCard } from './ApprovalTaskCard';
import { withOpenRepairs } from './conclusionRules';
import {
  approvalQueueCounts,
  effectiveApprovalFilter,
  filterApprovalQueue,
  type QueueCounts,
  type QueueFilter,
  sortApprovalQueue,
} from './queueRules';

const TITLE = 'Chờ tôi duyệt';

/** The finished work that waits for this manager. */
export function ReviewQueueScreen() {
  const { can, allowed } = useVaskPermission(VASK_PERMISSIONS.APPROVAL_QUEUE_VIEW);
  // Applied both to the list and to the open sheet: if the profile arrives late, one of the
  // manager's own tasks may already have been tapped, and the sheet then disappears.
  const isMe = useIsMe();
  // Only the profile tells which tasks are the manager's own: the list waits for it, but not for long.
  const list = useHrmList(useApprovalQueueQuery(undefined, allowed, { refetchOnFocus: true }), useBriefProfile());
  const [chosenFilter, setChosenFilter] = useState<QueueFilter>('all');
  // Holds the whole task and not its id, so the sheet stays open when a reload drops the task from
  // the list.
  const [open, setOpen] = useState<VaskApprovalQueueItem | null>(null);
  // Since the sheet was opened, remediation tasks may have been created that this task's failed items must join.
  const present = open && list.records.find(({ id }) => id === open.id);
  // `withOpenRepairs` returns `open` itself when no item changed. The state update below relies on
  // that: a fresh copy each time would make this component render without end.
  const current = present ? withOpenRepairs(open, present) : open;
  if (current !== open) setOpen(current);
  if (!allowed) return <HrmAccessDenied title={TITLE} />;

  // Counts, filter and cards all get this one moment, so a task can't be overdue in the chip's
  // number and missing from the filtered rows.
  const now = list.updatedAt;
  // Seeing the queue and deciding are separate permissions. Without the second, cards get no
  // `onPress`, so `open` stays null, and a callout explains why.
  const canDecide = can(VASK_PERMISSIONS.APPROVAL_DECIDE);
  // Own tasks are removed before counting, so the headline, the chips and the rows speak of the
  // same tasks.
  const waiting = sortApprovalQueue(list.records.filter(({ assignee }) => !isMe(assignee?.id)));
  const counts = approvalQueueCounts(waiting, now);
  const filter = effectiveApprovalFilter(chosenFilter, counts);
  return (
    <Page style={hrmLayout.screen}>
      <HrmHeader title={TITLE} />
      {!list.isLoading && !list.isError && waiting.length > 0 && (
        <QueueHeader counts={counts} filter={filter} onChange={setChosenFilter} />
      )}
      <HrmList
        name="vask-review-queue"
        list={{ ...list, records: waiting }}
        shown={filterApprovalQueue(waiting, filter, now)}
        view={filter}
        skeleton={<VaskTaskListSkeleton />}
        emptyIcon="checkmark-done-circle-outline"
        emptyTitle="Không có việc chờ duyệt"
        emptyHint="Công việc đã báo xong thuộc quyền bạn sẽ hiện ở đây."
        intro={
          canDecide || !waiting.length ? null : (
            <HrmCallout icon="lock-closed">Bạn xem được hàng chờ nhưng chưa có quyền duyệt.</HrmCallout>
          )
        }
        renderRow={(task) => (
          <ApprovalTaskCard task={task} now={now} onPress={canDecide ? () => setOpen(task) : undefined} />
        )}
      />
      {open && !isMe(open.assignee?.id) && (
        <ApprovalConcludeSheet key={open.id} task={open} onClose={() => setOpen(null)} />
      )}
    </Page>
  );
}

type HeaderProps = { counts: QueueCounts; filter: QueueFilter; onChange: (filter: QueueFilter) => void };

function QueueHeader({ counts: { all, overdue, important }, filter, onChange }: HeaderProps) {
  // A chip other than "all" exists only while its count isn't zero. With 5 tasks, 0 overdue and 1
  // important there are two chips; with neither kind only "all" remains and the bar is hidden.
  // `filter` is the effective filter, so the active key has a chip here.
  const chips = [
    { key: 'all' as const, label: 'Tất cả', count: all },
    ...(overdue ? [{ key: 'overdue' as const, label: 'Quá hạn', count: overdue, danger: true }] : []),
    ...(important ? [{ key: 'important' as const, label: 'Quan trọng', count: important }] : []),
  ];
  return (
    <View style={styles.header}>
      <VaskBigHeader
        eyebrow="Hàng chờ nghiệm thu"
        headline={`${all} việc chờ duyệt`}
        flag={overdue ? `${overdue} quá hạn` : undefined}
      />
      {chips.length > 1 && (
        <VaskFilterChips items={chips} activeKey={filter} onChange={onChange} testIDPrefix="ReviewQueue#filter" />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  header: { borderBottomWidth: 1, borderBottomColor: NC.divider, backgroundColor: NC.bg.paper },
});
