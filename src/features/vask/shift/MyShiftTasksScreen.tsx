/*
 * Shows one store's shift as two tabs, the person's own tasks and the unclaimed ones, in a single
 * list of mixed rows. `useMyShift` supplies the data, the grouping and the list state for the
 * chosen tab; this component picks texts and draws each row by its `kind`. Claims run through
 * `useTaskClaim`, and changes that wait on the phone are flushed on mounting and on each return.
 * Numbers stay hidden until the shift is ready, so that loading never looks like zero tasks.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { HrmAccessDenied, HrmCallout, HrmHeader, HrmList, HrmSegmentedTabs } from '@/components/hrm';
import { Page } from '@/components/layout';
import { Text, VaskBigHeader, VaskSectionHeader, VaskTaskListSkeleton, VaskTaskRow } from '@/components/vask';
import { hrmLayout } from '@/theme/hrmLayout';
import { NC } from '@/theme/NC';
import { joinWithDots } from '@/utils/joinWithDots';
import { useOnRefocus } from '@/hooks/useOnRefocus';
import { formatVnDate } from '@/utils/vietnamTime';
import { useTaskClaim } from '../decisions/useTaskClaim';
import { FoldedTasks } from '../FoldedTasks';
import { flushVaskOutbox } from '../outbox/vaskOutbox';
import { VaskStorePicker } from '../stores/VaskStorePicker';
import { VaskStorePickerSheet } from '../stores/VaskStorePickerSheet';
import { useVaskPermission } from '../useVaskPermission';
import { goToTaskDetail } from '../vaskNavigation';
import { VASK_PERMISSIONS } from '../vaskPermissions';
import { mainGroupOf, type MyShiftRow, type MyShiftTab, overdueCount } from './myShiftBoard';
import { TaskCard } from './TaskCard';
import { useMyShift } from './useMyShift';

const TITLE = 'Ca của tôi';
/**
 * Used in two places: as the list's empty state, and as a callout above the list when there may
 * still be rows to show.
 */
const NO_SHIFT = {
  title: 'Hôm nay bạn không có ca',
  hint: 'Việc trong ca sẽ hiện ở đây khi bạn được xếp ca tại cửa hàng này.',
};

const emptyTexts = {
  mine: 'Việc đích danh và việc gắn sẵn theo ca của bạn sẽ hiện ở đây.',
  unassigned: 'Chưa có việc nào chưa ai nhận hợp chức danh của bạn.',
};

/**
 * Returns nothing on purpose: an effect must not return a promise, as React expects a cleanup
 * function or undefined. Being defined outside the component, it also keeps the same identity
 * between renders.
 */
const sendWhatWaits = () => void flushVaskOutbox();

/** The signed-in person's tasks of the shift, and those that they may take. */
export function MyShiftTasksScreen() {
  const { can, allowed } = useVaskPermission(VASK_PERMISSIONS.MY_TASKS_VIEW);
  const [tab, setTab] = useState<MyShiftTab>('mine');
  const [showsOthers, setShowsOthers] = useState(false);
  // Gets `allowed` because it is called even for people without access: the hooks must all run
  // before the early return below.
  const shift = useMyShift(tab, allowed);
  const { claimingId, claim } = useTaskClaim();
  useEffect(sendWhatWaits, []);
  useOnRefocus(sendWhatWaits);
  // Waits for `isReady`, so the callout doesn't appear on the strength of data that is still
  // loading.
  const isElsewhere = shift.isReady && shift.hasNoneHere;
  if (!allowed) return <HrmAccessDenied title={TITLE} />;

  const { store, board, isReady, isFree, isPlaceholderData, jobTitle } = shift;
  const canClaim = can(VASK_PERMISSIONS.TASK_CLAIM);
  // Both numbers come from the group of the open tab, so the headline and the overdue flag change
  // with the tab. The counts on the tabs themselves are read from the board and don't.
  const count = mainGroupOf(board, tab).length;
  const late = overdueCount(mainGroupOf(board, tab));
  const day = formatVnDate(shift.today);
  const headline = tab === 'mine' ? `${count} việc của bạn` : `${count} việc chưa ai nhận`;
  // The first reason that applies wins: no store at all, then no shift, then merely no tasks. A
  // person without a store is thus told to have one assigned, even if `isFree` is true as well.
  const empty = !shift.hasStore
    ? {
        emptyTitle: 'Chưa gán địa điểm làm việc',
        emptyHint: 'Liên hệ quản lý để gán địa điểm làm việc chính.',
      }
    : isFree
      ? { emptyIcon: 'calendar-outline' as const, emptyTitle: NO_SHIFT.title, emptyHint: NO_SHIFT.hint }
      : { emptyTitle: 'Chưa có công việc nào', emptyHint: emptyTexts[tab] };

  // Each kind of row has its own shape, and the switch narrows the type, so `tasks` or `label` can
  // be read only in the matching case. Whether the colleagues' tasks are unfolded is kept in the
  // screen's state, so it doesn't depend on that row staying mounted.
  const renderRow = (row: MyShiftRow) => {
    switch (row.kind) {
      case 'heading':
        return <VaskSectionHeader title="Sắp tới" count={row.count} />;
      case 'day':
        return (
          <Text weight="semibold" size={13} color={NC.grey.g600} style={styles.day}>
            {row.label}
          </Text>
        );
      case 'hint':
        return (
          <HrmCallout>
            Việc sắp tới mở xem được ngay, kể cả ngoài giờ ca của bạn — chỉ làm được từ thời điểm xuất hiện.
          </HrmCallout>
        );
      case 'others':
        // Colleagues' tasks can be opened, but not claimed.
        return (
          <FoldedTasks
            tasks={row.tasks}
            isOpen={showsOthers}
            onToggle={setShowsOthers}
            title="Người khác trong ca"
            icon="solar:users-group-rounded-bold-duotone"
            testID="MyShiftTasks#others"
            renderRow={(task) => (
              <VaskTaskRow
                task={task}
                now={row.now}
                onPress={() => goToTaskDetail(task.id)}
                testID={`MyShiftTasks#other-${task.id}`}
              />
            )}
          />
        );
      // Takes the kinds that hold a single task; what remains of the row in `look` goes to the
      // card unchanged.
      default: {
        const { task, kind, ...look } = row;
        // Only a free task shows the job title and can be claimed, and the claim also needs its
        // own permission: without it the card gets no handler. `isPlaceholderData` tells the card
        // that its task may belong to the store chosen before.
        const isFreeTask = kind === 'free';
        return (
          <TaskCard
            {...look}
            task={task}
            onPress={() => goToTaskDetail(task.id)}
            remindNoResult={kind === 'mine'}
            unassignedTitle={isFreeTask ? jobTitle : undefined}
            onClaim={isFreeTask && canClaim ? () => void claim(task.id) : undefined}
            claiming={claimingId === task.id}
            isPlaceholderData={isPlaceholderData}
          />
        );
      }
    }
  };
  // The store appears once: in the picker if there is a choice, otherwise in the line above the
  // headline. The list's `view` combines tab and store, for example “mine A”, so it changes when
  // either does.
  return (
    <Page edges={[]} style={hrmLayout.screen}>
      <HrmHeader title={TITLE} />
      <View style={styles.top}>
        {store.canPick && (
          <View style={styles.store}>
            <VaskStorePicker choice={store} />
          </View>
        )}
        <VaskBigHeader
          eyebrow={joinWithDots(!store.canPick && shift.storeName, day)}
          headline={isReady ? headline : 'Việc của bạn'}
          flag={isReady && late > 0 ? `${late} quá hạn` : undefined}
        />
        <HrmSegmentedTabs
          testIDPrefix="MyShiftTasks#tab"
          value={tab}
          onChange={setTab}
          tabs={[
            { key: 'mine', label: 'Việc của tôi', count: isReady ? board.active.length : undefined },
            { key: 'unassigned', label: 'Chưa ai nhận', count: isReady ? board.unassigned.length : undefined },
          ]}
        />
      </View>
      {isElsewhere && (
        <HrmCallout icon="calendar" title={NO_SHIFT.title}>
          {NO_SHIFT.hint}
        </HrmCallout>
      )}
      <HrmList
        name="vask-my-shift"
        list={shift.list}
        view={`${tab} ${store.locationId}`}
        above={isElsewhere ? ['no shift'] : []}
        renderRow={renderRow}
        skeleton={<VaskTaskListSkeleton />}
        {...empty}
      />
      <VaskStorePickerSheet choice={store} />
    </Page>
  );
}

const styles = StyleSheet.create({
  top: { backgroundColor: NC.bg.paper },
  store: { paddingHorizontal: 16, paddingTop: 4 },
  day: { marginHorizontal: 16, marginBottom: 8 },
});
