import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { HrmAccessDenied, HrmHeader, HrmList, useLowWindow } from '@/components/hrm';
import { Page } from '@/components/layout';
import { VaskTaskListSkeleton } from '@/components/vask';
import { hrmLayout } from '@/theme/hrmLayout';
import { ictTodayIso } from '@/utils/vietnamTime';
import { BulkCancelApprovalDialog } from '../decisions/BulkCancelApprovalDialog';
import { DeadlineExtensionApprovalDialog } from '../decisions/DeadlineExtensionApprovalDialog';
import { VaskStorePicker } from '../stores/VaskStorePicker';
import { VaskStorePickerSheet } from '../stores/VaskStorePickerSheet';
import { useVaskPermission } from '../useVaskPermission';
import { VASK_PERMISSIONS as P } from '../vaskPermissions';
import { boardList } from './boardList';
import type { DispatchChoice, DispatchRow } from './dispatchBoard';
import { DispatchEntries } from './DispatchEntries';
import { DispatchRowView, type RequestRow } from './DispatchRowView';
import { DispatchTop } from './DispatchTop';
import { EventInitiationsSection } from './EventInitiationsSection';
import { ReportStoreNotOpenedSheet } from './ReportStoreNotOpenedSheet';
import type { Steady } from './useInnerTaps';
import { useDispatch } from './useDispatch';

const TITLE = 'Điều phối ca';
const ACCESS = [
  P.DISPATCH_VIEW,
  P.APPROVAL_QUEUE_VIEW,
  P.TASK_CANCEL,
  P.BULK_CANCEL_APPROVE,
  P.EVENT_TASK_SET_INIT,
  P.EVENT_TASK_SET_VIEW,
];
const NO_STORE = 'Chưa gán địa điểm làm việc';

/** How a store's shift is going, and who does what. */
export function ShiftDispatchScreen() {
  const { can } = useVaskPermission();
  return ACCESS.some((right) => can(right)) ? <Dispatch /> : <HrmAccessDenied title={TITLE} />;
}

function Dispatch() {
  const { can } = useVaskPermission();
  const [choice, setChoice] = useState<DispatchChoice>({});
  const dispatch = useDispatch(choice);
  const { sessions, session, list, isStandIn, retryEvents, refetchRequests } = dispatch;
  const isLow = useLowWindow();
  /** As it was tapped, with the store whose it is. */
  const [open, setOpen] = useState<RequestRow & { storeId: string }>();
  /** The day for which the sheet was opened. */
  const [closedDay, setClosedDay] = useState<string>();

  const [showsTomorrow, setShowsTomorrow] = useState(false);

  const store = {
    ...dispatch.store,
    select: (id: string) => {
      setChoice({});
      dispatch.store.select(id);
    },
  };
  const storeId = store.locationId;
  const frame = {
    entries: (
      <DispatchEntries
        storeId={storeId}
        queueCount={dispatch.queueCount}
        escalationCount={dispatch.escalationCount}
        onWholeDayCancel={() => setClosedDay(ictTodayIso())}
      />
    ),
    sheets: (
      <>
        <ReportStoreNotOpenedSheet
          visible={!!closedDay}
          locationId={storeId}
          operatingDate={closedDay}
          onClose={() => {
            setClosedDay(undefined);
            refetchRequests.bulkCancels();
          }}
        />
        <VaskStorePickerSheet choice={store} />
      </>
    ),
  };

  if (!can(P.DISPATCH_VIEW)) {
    const { state, ...eventSets } = dispatch.eventSets;
    return (
      <Page edges={[]} style={hrmLayout.screen}>
        <HrmHeader title={TITLE} />
        {store.canPick && (
          <View style={hrmLayout.inset}>
            <VaskStorePicker choice={store} />
          </View>
        )}
        {frame.entries}
        {can(P.EVENT_TASK_SET_VIEW) && (
          <HrmList
            name="vask-open-events"
            list={boardList([{ id: 'events' }], { ...state, isLoading: false, isError: false }, state)}
            renderRow={(_row, steady) => (
              <EventInitiationsSection
                {...eventSets}
                steady={steady}
                onRetry={state.onRetry}
                emptyText={storeId ? 'Chưa có bộ sự kiện nào đang mở' : NO_STORE}
              />
            )}
          />
        )}
        {frame.sheets}
      </Page>
    );
  }

  const top = (
    <DispatchTop
      store={store}
      sessions={sessions}
      choice={{ ...choice, session }}
      onChoose={(changed) => setChoice((chosen) => ({ ...chosen, ...changed }))}
      counts={dispatch.countsReady ? { ...dispatch.counts, all: dispatch.total } : undefined}
    />
  );
  const topScrolls = isLow && !list.isLoading;
  const onDecide = (row: RequestRow) => storeId && setOpen({ ...row, storeId });
  const renderRow = (row: DispatchRow, steady: Steady) => (
    <DispatchRowView
      row={row}
      steady={steady}
      isStandIn={isStandIn}
      showsTomorrow={showsTomorrow}
      onShowTomorrow={setShowsTomorrow}
      onDecide={onDecide}
      onRetryEvents={() => void retryEvents()}
    />
  );
  const empty = storeId
    ? { emptyTitle: 'Ca đang chạy êm', emptyHint: 'Không có việc nào khớp bộ lọc.' }
    : { emptyTitle: NO_STORE, emptyHint: 'Liên hệ quản lý để gán địa điểm làm việc chính.' };
  return (
    <Page edges={[]} style={hrmLayout.screen}>
      <HrmHeader title={TITLE} />
      {!topScrolls && top}
      <HrmList
        name="vask-dispatch"
        list={list}
        view={`${storeId} ${session} ${choice.chip}`}
        intro={topScrolls ? <View style={styles.scrollingTop}>{top}</View> : null}
        introStays={topScrolls}
        renderRow={renderRow}
        skeleton={<VaskTaskListSkeleton />}
        {...empty}
      />
      {frame.entries}
      <BulkCancelApprovalDialog
        visible={open?.kind === 'bulkCancel'}
        request={open?.kind === 'bulkCancel' ? open.request : null}
        sessionLabel={open?.kind === 'bulkCancel' ? open.sessionLabel : undefined}
        storeId={open?.storeId ?? ''}
        onClose={() => {
          setOpen(undefined);
          refetchRequests.bulkCancels();
        }}
      />
      <DeadlineExtensionApprovalDialog
        visible={open?.kind === 'extension'}
        request={open?.kind === 'extension' ? open.request : null}
        storeId={open?.storeId ?? ''}
        onClose={() => {
          setOpen(undefined);
          refetchRequests.extensions();
        }}
      />
      {frame.sheets}
    </Page>
  );
}

const { paddingTop } = hrmLayout.content;
const styles = StyleSheet.create({
  // Up to the header, and apart from the rows.
  scrollingTop: { marginTop: -paddingTop, marginBottom: paddingTop },
});
