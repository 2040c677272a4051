/*
 * Shows a store's shift to people with at least one of the listed rights, and a refusal to others.
 * The chosen session and chip are kept here and passed to the hook, whose result feeds the top,
 * the rows and the entries. A request pressed in a row comes back up and opens the dialogs;
 * closing them, or the sheet for a closed day, refetches. Without the right to view the dispatch
 * there is no task list, only the entries and, with their own right, the events.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { HrmAccessDenied, HrmHeader, HrmList, useLowWindow } from '@/components/hrm';
import { Page } from '@/components/layout';
import { VaskTaskListSkeleton } from '@/components/vask';
import { hrmLayout } from '@/theme/hrmLayout';
import { ictTodayIso } from '@/utils/vietnamTime';
import { VaskStorePicker } from '../stores/VaskStorePicker';
import { VaskStorePickerSheet } from '../stores/VaskStorePickerSheet';
import { useVaskPermission } from '../useVaskPermission';
import { VASK_PERMISSIONS as P } from '../vaskPermissions';
import type { DispatchChoice, DispatchRow } from './dispatchBoard';
import { DispatchDialogs } from './DispatchDialogs';
import { DispatchEntries } from './DispatchEntries';
import { DispatchRowView, type RequestRow } from './DispatchRowView';
import { DispatchTop } from './DispatchTop';
import { EventsOnly } from './EventsOnly';
import { ReportStoreNotOpenedSheet } from './ReportStoreNotOpenedSheet';
import { useShiftDispatch } from './useShiftDispatch';

const TITLE = 'Điều phối ca';
/**
 * One of these is enough to get in. What is displayed inside is then decided right by right.
 */
const ACCESS = [
  P.DISPATCH_VIEW,
  P.APPROVAL_QUEUE_VIEW,
  P.TASK_CANCEL,
  P.BULK_CANCEL_APPROVE,
  P.EVENT_TASK_SET_INIT,
  P.EVENT_TASK_SET_VIEW,
];
/**
 * Takes the place of the texts for a calm shift or for no events, which would mislead if there is
 * no store.
 */
const NO_STORE = 'Chưa gán địa điểm làm việc';

/** How a store's shift is going, and who does what. */
export function ShiftDispatchScreen() {
  // The check is outside Dispatch, so the hooks that load its data don't run for a person without
  // access.
  const { can } = useVaskPermission();
  return ACCESS.some((right) => can(right)) ? <Dispatch /> : <HrmAccessDenied title={TITLE} />;
}

function Dispatch() {
  const { can } = useVaskPermission();
  const [choice, setChoice] = useState<DispatchChoice>({});
  const dispatch = useShiftDispatch(choice);
  const isLow = useLowWindow();
  // The store's id is saved with the request when it is pressed, so the dialogs don't depend on
  // which store is chosen later.
  const [open, setOpen] = useState<RequestRow & { storeId: string }>();
  /** The day that is reported as closed, while its sheet is open. */
  const [closedDay, setClosedDay] = useState<string>();
  // Kept above the list, so that it outlasts the row that it unfolds.
  const [showsTomorrow, setShowsTomorrow] = useState(false);

  const { sessions, session, list, isPlaceholderData, events, retryEvents, refetch } = dispatch;
  const store = {
    ...dispatch.store,
    // A session belongs to one store, so the choice is cleared before the store changes. The chip
    // is cleared with it.
    select: (id: string) => {
      setChoice({});
      dispatch.store.select(id);
    },
  };
  const storeId = store.locationId;
  // The session that the hook returns overrides the chosen one, so a session that is gone isn't
  // marked as chosen. Counts are left undefined until they are ready, rather than shown as zero.
  const top = (
    <DispatchTop
      store={store}
      sessions={sessions}
      choice={{ ...choice, session }}
      onChoose={(changed) => setChoice((chosen) => ({ ...chosen, ...changed }))}
      counts={dispatch.countsReady ? { ...dispatch.counts, all: dispatch.total } : undefined}
    />
  );
  // On a low window the top moves into the list and scrolls with it, but only after loading; until
  // then it stays above the list.
  const topScrolls = isLow && !list.isLoading;
  // A decision is ignored while there is no store, because the dialogs need its id.
  const renderRow = (row: DispatchRow) => (
    <DispatchRowView
      row={row}
      isPlaceholderData={isPlaceholderData}
      showsTomorrow={showsTomorrow}
      onShowTomorrow={setShowsTomorrow}
      onDecide={(request) => storeId && setOpen({ ...request, storeId })}
      onRetryEvents={() => void retryEvents()}
    />
  );
  // Both layouts below use these entries. The day is read at the press and not at the render, so a
  // screen left open past midnight reports the new day.
  const entries = (
    <DispatchEntries
      storeId={storeId}
      queueCount={dispatch.queueCount}
      escalationCount={dispatch.escalationCount}
      onWholeDayCancel={() => setClosedDay(ictTodayIso())}
    />
  );
  return (
    <Page edges={[]} style={hrmLayout.screen}>
      <HrmHeader title={TITLE} />
      {can(P.DISPATCH_VIEW) ? (
        <>
          {!topScrolls && top}
          <HrmList
            name="vask-dispatch"
            list={list}
            view={`${storeId} ${session} ${choice.chip}`}
            above={sessions.length > 1 ? ['sessions'] : []}
            intro={topScrolls ? <View style={styles.scrollingTop}>{top}</View> : null}
            introStays={topScrolls}
            renderRow={renderRow}
            skeleton={<VaskTaskListSkeleton />}
            emptyTitle={storeId ? 'Ca đang chạy êm' : NO_STORE}
            emptyHint={storeId ? 'Không có việc nào khớp bộ lọc.' : 'Liên hệ quản lý để gán địa điểm làm việc chính.'}
          />
          {entries}
        </>
      ) : (
        <>
          {store.canPick && (
            <View style={hrmLayout.inset}>
              <VaskStorePicker choice={store} />
            </View>
          )}
          {entries}
          {can(P.EVENT_TASK_SET_VIEW) && (
            <EventsOnly {...events} emptyText={storeId ? 'Chưa có bộ sự kiện nào đang mở' : NO_STORE} />
          )}
        </>
      )}
      <DispatchDialogs
        open={open}
        onClose={(kind) => {
          // Clearing the request closes the dialogs; the refetch then updates rows that the
          // decision may have settled.
          setOpen(undefined);
          refetch(kind);
        }}
      />
      <ReportStoreNotOpenedSheet
        visible={!!closedDay}
        locationId={storeId}
        operatingDate={closedDay}
        onClose={() => {
          // The sheet is visible as long as a day is set, so clearing the day closes it.
          setClosedDay(undefined);
          refetch('bulkCancel');
        }}
      />
      <VaskStorePickerSheet choice={store} />
    </Page>
  );
}

const { paddingTop } = hrmLayout.content;
const styles = StyleSheet.create({
  // Reaches up to the header, and keeps its distance from the rows.
  scrollingTop: { marginTop: -paddingTop, marginBottom: paddingTop },
});
