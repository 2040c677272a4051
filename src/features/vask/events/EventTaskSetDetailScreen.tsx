/*
 * Shows one started event set: its progress, its facts, the decisions left after a cancellation,
 * and its tasks. The outer component checks the permission, runs the query and handles loading and
 * failure; `EventSet` is rendered only once an initiation has arrived. What is displayed is mostly
 * derived by `eventSetView`, while the initiation's own status decides whether the action bar
 * appears. Its two buttons open the edit and cancel dialogs, which share a single piece of state.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Icon } from '@/components/design';
import {
  HrmAccessDenied,
  HrmActionBar,
  type HrmActionSpec,
  HrmCallout,
  HrmHeader,
  HrmInfoRow,
  HrmProgressBar,
  HrmScreenState,
  HrmStatusPill,
} from '@/components/hrm';
import { Page } from '@/components/layout';
import { SteadyRows } from '@/components/SteadyRows';
import { NC, Text, VaskMoreInfo, VaskSectionHeader, VaskTaskListSkeleton, VaskTaskRow } from '@/components/vask';
import { joinQueries } from '@/services/query/joinQueries';
import { hrmLayout } from '@/theme/hrmLayout';
import { useIctToday } from '@/hooks/useIctToday';
import { useRouteParam } from '@/hooks/useRouteParam';
import type { VaskEventTaskSetDetail } from '@/utils/vask/operationRecords';
import { EVENT_INITIATION_STATUS, TASK_STATUS } from '@/utils/vask/taskCodes';
import { useEventTaskSetDetailQuery } from '../data/useEventSetQueries';
import { useVaskStores } from '../stores/useVaskStores';
import { useVaskPermission } from '../useVaskPermission';
import { goToAssignTask, goToTaskDetail } from '../vaskNavigation';
import { VASK_PERMISSIONS } from '../vaskPermissions';
import { CancelInitiationDialog } from './CancelInitiationDialog';
import { EditTimeLocationDialog } from './EditTimeLocationDialog';
import { formatEventDateTime, pendingDecisionTasks } from './eventSetRules';
import { eventSetView } from './eventSetView';
import { PendingDecisionSection } from './PendingDecisionSection';

const TITLE = 'Chi tiết bộ công việc';

/** Follows the tasks of one event. */
export function EventTaskSetDetailScreen() {
  // Used twice: it keeps the query from running, and it replaces the page with the refusal below.
  const { allowed } = useVaskPermission(VASK_PERMISSIONS.EVENT_TASK_SET_VIEW);
  // Fetched again on return: the person may have assigned a task, or worked on one.
  const detail = useEventTaskSetDetailQuery(useRouteParam('id'), { enabled: allowed, refetchOnFocus: 'always' });
  const state = joinQueries(detail);
  // An answer without an initiation counts as a failure, since there would be nothing to show.
  // While loading it doesn't, so the skeleton isn't replaced by an error.
  const isMissing = !state.isLoading && !detail.data?.initiation;
  // Has to stay below the hooks: React needs them to run in the same order on every render,
  // whether or not access is allowed.
  if (!allowed) return <HrmAccessDenied title={TITLE} />;
  return (
    <Page edges={[]} style={hrmLayout.screen}>
      <HrmHeader title={TITLE} />
      <HrmScreenState
        {...state}
        isError={state.isError || isMissing}
        skeleton={<VaskTaskListSkeleton />}
        errorText="Chưa lấy được chi tiết bộ công việc"
      >
        {detail.data?.initiation && <EventSet set={detail.data} shownAt={detail.dataUpdatedAt} />}
      </HrmScreenState>
    </Page>
  );
}

/** `shownAt`: when the data were fetched, which decides what is overdue. */
function EventSet({ set, shownAt }: { set: VaskEventTaskSetDetail; shownAt: number }) {
  // `taskSet` can be missing, so its name is read with `?.`; the initiation was checked by the
  // caller.
  const { initiation, taskSet } = set;
  // Asked without a code here, because several permissions are checked separately: cancelling,
  // starting or editing a set, and assigning a task.
  const { can } = useVaskPermission();
  // The stores turn a location's ID into a name. Today's date affects the headline: on the day of
  // the event it has just the time and the place, such as "18:00 · 12 Lê Duẩn".
  const view = eventSetView(set, useVaskStores(), useIctToday());
  // Cancelled wins over done: a set whose tasks are all closed but whose initiation was cancelled
  // gets only the cancelled pill and callout. A set with 0 of 0 tasks isn't done either, and its
  // progress bar gets a maximum of 1 instead of 0.
  const { tasks, total, closed, remaining, isCancelled, isDone } = view;
  // One value for both dialogs, so they can't be open together. Undefined means that neither is.
  const [dialog, setDialog] = useState<'edit' | 'cancel'>();
  // The same permission covers two things: cancelling the whole initiation, and deciding on the
  // tasks that a cancellation left open.
  const canCancel = can(VASK_PERMISSIONS.TASK_CANCEL);
  // Once the initiation is no longer active, neither editing nor cancelling is offered, whatever
  // the permissions are.
  const isActive = initiation.status === EVENT_INITIATION_STATUS.ACTIVE;
  return (
    <>
      <ScrollView contentContainerStyle={hrmLayout.form}>
        <View style={styles.top}>
          <View style={hrmLayout.spread}>
            <Text
              weight="bold"
              size={17}
              narrowSize={16}
              color={NC.text.primary}
              numberOfLines={2}
              style={hrmLayout.fill}
            >
              {taskSet?.name}
            </Text>
            {isCancelled && <HrmStatusPill dot label="Đã huỷ" />}
            {isDone && <HrmStatusPill dot tone="success" label="Xong" />}
          </View>
          {!!view.headline && (
            <Text size={14} color={NC.text.secondary} numberOfLines={2}>
              {view.headline}
            </Text>
          )}
          <HrmProgressBar
            value={closed}
            max={Math.max(total, 1)}
            tone={isDone ? 'success' : 'brand'}
            valueLabel={`${closed} / ${total} việc đã đóng`}
            maxLabel={remaining > 0 ? `còn ${remaining}` : undefined}
          />
        </View>
        <VaskMoreInfo>
          <HrmInfoRow label="Thời gian sự kiện" value={formatEventDateTime(initiation.eventTime)} valueTone="strong" />
          <HrmInfoRow layout="stacked" label="Địa điểm" value={view.place} />
          <HrmInfoRow label="Người khởi tạo" value={initiation.initiatedBy?.fullName} />
          <HrmInfoRow label="Khởi tạo lúc" value={formatEventDateTime(initiation.initiatedAt)} last={!view.lastEdit} />
          {!!view.lastEdit && <HrmInfoRow last label="Sửa lần cuối" value={view.lastEdit} />}
        </VaskMoreInfo>
        {isCancelled && (
          <HrmCallout tone="danger" title="Lần khởi tạo đã huỷ">
            {view.cancelText || undefined}
          </HrmCallout>
        )}
        {isDone && (
          <HrmCallout tone="success" title="Bộ đã xong">
            Việc cuối đã đóng nên bộ tự chuyển Xong — không cần bấm gì thêm.
          </HrmCallout>
        )}
        {isCancelled && <PendingDecisionSection tasks={pendingDecisionTasks(tasks)} canDecide={canCancel} />}
        <VaskSectionHeader title="Công việc của bộ" count={tasks.length} />
        {!tasks.length && (
          <View style={styles.empty}>
            <Icon name="solar:checklist-minimalistic-bold-duotone" size={32} color={NC.grey.g400} />
            <Text size={14} color={NC.text.secondary}>
              Bộ chưa có công việc nào.
            </Text>
          </View>
        )}
        <SteadyRows>
          {tasks.map((task) => (
            <VaskTaskRow
              key={task.id}
              testID={`EventTaskRow#${task.id}`}
              task={task}
              now={shownAt}
              onPress={() => goToTaskDetail(task.id)}
              actions={
                task.status === TASK_STATUS.UNASSIGNED && can(VASK_PERMISSIONS.TASK_ASSIGN)
                  ? [{ label: 'Giao ngay', onPress: () => goToAssignTask(task.id) }]
                  : undefined
              }
            />
          ))}
        </SteadyRows>
      </ScrollView>
      {isActive && (
        <Actions
          onEdit={can(VASK_PERMISSIONS.EVENT_TASK_SET_INIT) ? () => setDialog('edit') : undefined}
          onCancel={canCancel ? () => setDialog('cancel') : undefined}
        />
      )}
      <EditTimeLocationDialog
        visible={dialog === 'edit'}
        eventInitiationId={initiation.id}
        eventTime={initiation.eventTime}
        eventLocation={initiation.eventLocation}
        placeText={view.place}
        onClose={() => setDialog(undefined)}
      />
      <CancelInitiationDialog
        visible={dialog === 'cancel'}
        eventInitiationId={initiation.id}
        onClose={() => setDialog(undefined)}
      />
    </>
  );
}

/**
 * A missing callback means that the person may not do it, and its button is left out. The caller
 * turns the permissions into callbacks, so nothing is checked here.
 */
function Actions({ onEdit, onCancel }: { onEdit?: () => void; onCancel?: () => void }) {
  // Stays undefined without `onEdit`, which both bars below accept as "no such button".
  const edit: HrmActionSpec | undefined = onEdit && { label: 'Sửa thời gian và địa điểm', onPress: onEdit };
  // Without the right to cancel, editing moves up to the primary place. With neither right the
  // result is undefined, and React renders no bar at all.
  if (!onCancel) return edit && <HrmActionBar primary={edit} />;
  // Cancelling takes the primary place in the danger tone, and editing steps back to the tertiary
  // one.
  return <HrmActionBar tertiary={edit} primary={{ label: 'Huỷ lần khởi tạo', tone: 'danger', onPress: onCancel }} />;
}

const styles = StyleSheet.create({
  top: { gap: 8, paddingHorizontal: 16, paddingBottom: 12 },
  empty: { alignItems: 'center', gap: 8, padding: 24 },
});
