/*
 * Shows the ledger of one store, day and shift session, with a footer from which permitted people
 * open a request sheet. `useLedger` holds the chosen store, day and session and supplies the rows;
 * the controls here call its setters, and a new choice comes back as a new list. Permission and
 * store are checked before the ledger is drawn. Until a session code is known, a choice of
 * sessions stands in the list's place.
 */
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CButton } from '@/components/CButton';
import {
  HrmAccessDenied,
  HrmHeader,
  HrmList,
  HrmWeekNavigator,
  Text,
  useBottomSpace,
  useLowWindow,
} from '@/components/hrm';
import { Page } from '@/components/layout';
import { VaskBigHeader, VaskSectionHeader, VaskTaskListSkeleton } from '@/components/vask';
import type { RichListRef } from '@/components/widgets/RichList';
import { hrmLayout } from '@/theme/hrmLayout';
import { NC } from '@/theme/NC';
import { addDays } from '@/utils/calendarDays';
import { useIctToday } from '@/hooks/useIctToday';
import { formatVnDate } from '@/utils/vietnamTime';
import { ReportStoreNotOpenedSheet } from '../shift/ReportStoreNotOpenedSheet';
import { REPORT_STORE_NOT_OPENED_LABEL } from '../shift/storeNotOpened';
import { StoreMissing } from '../stores/StoreMissing';
import { useStoreName } from '../stores/useStoreName';
import { VaskStorePicker } from '../stores/VaskStorePicker';
import { VaskStorePickerSheet } from '../stores/VaskStorePickerSheet';
import { useVaskPermission } from '../useVaskPermission';
import { goToTaskDetail } from '../vaskNavigation';
import { VASK_PERMISSIONS } from '../vaskPermissions';
import { LEDGER_GROUP_HINT, LEDGER_GROUP_LABEL, type LedgerGroup } from './ledgerLabels';
import { LedgerIntro, SessionChips } from './LedgerIntro';
import { LedgerTaskRow } from './LedgerTaskRow';
import type { LedgerRow } from './ledgerView';
import { SessionChoice } from './SessionChoice';
import { SessionPill } from './SessionPill';
import { TomorrowTasks } from './TomorrowTasks';
import { useLedger } from './useLedger';

const TITLE = 'Sổ kết ca';

/** What a shift leaves to the next: done, missed, handed over, waiting, still open. */
export function ShiftClosingLedgerScreen() {
  const { can, allowed } = useVaskPermission(VASK_PERMISSIONS.SHIFT_CLOSING_LEDGER_VIEW);
  // `on` gathers what isn't named here: `setDay`, `pickSession` and `sessionsState`. The hook runs
  // even without the permission, so it is given `allowed` to keep its queries disabled in that
  // case.
  const { store, day, sessions, session, sessionCode, ledger, view, answeredAt, list, ...on } = useLedger(allowed);
  const today = useIctToday();
  const storeName = useStoreName(store);
  const isLow = useLowWindow();
  // Kept in the screen and not in the row, so that the fold survives if the list unmounts the row.
  // One flag is enough, as a ledger has at most one row for tomorrow.
  const [isTomorrowOpen, setIsTomorrowOpen] = useState(false);
  const [isCancelling, setIsCancelling] = useState(false);
  const rows = useRef<RichListRef>(null);
  // The hooks of this component stand above this line, because React needs the same hooks in the
  // same order in each render. One placed below would be skipped whenever the permission or the
  // store is missing.
  if (!allowed) return <HrmAccessDenied title={TITLE} />;
  if (!store.locationId)
    return (
      <Page style={hrmLayout.screen}>
        <HrmHeader title={TITLE} />
        <StoreMissing />
      </Page>
    );

  // The footer waits for the ledger, because the sheet takes its session and operating date from
  // it.
  const canCancel = !!ledger && can(VASK_PERMISSIONS.BULK_CANCEL_REQUEST);
  // Undefined until there is a view. It is drawn in one of two places: above the list, or, in a
  // low window, within the list's intro. The pill is left out if the session isn't among those
  // fetched, as when the route named it.
  const headline = view && (
    <VaskBigHeader
      eyebrow={`Ngày ${view.day}`}
      headline={view.headline}
      right={session && <SessionPill session={session} />}
    />
  );
  // Finds the heading by its row id, which is the bare group name; task rows have ids such as
  // `closed task-1` and can't match. `ledgerView` makes a heading for each group, even with 0
  // tasks, so a group picked in the intro has a row to scroll to.
  const scrollTo = (group: LedgerGroup) =>
    void rows.current?.scrollToIndex({
      index: list.records.findIndex(({ id }) => id === group),
      animated: true,
      viewOffset: -8,
    });
  // Times in the rows are measured from `answeredAt`, the moment of the fetch, and not from the
  // current clock. The notes were made with the same moment, so a row and its note agree.
  const renderRow = (row: LedgerRow) => {
    switch (row.kind) {
      case 'heading':
        return <GroupHeading {...row} />;
      case 'tomorrow':
        return (
          <TomorrowTasks
            tasks={row.tasks}
            now={answeredAt}
            canAssign={can(VASK_PERMISSIONS.TASK_ASSIGN)}
            isOpen={isTomorrowOpen}
            onToggle={setIsTomorrowOpen}
          />
        );
      // Closed tasks come without a note, so `metaLine` is undefined for them.
      case 'task':
        return (
          <LedgerTaskRow
            task={row.task}
            now={answeredAt}
            metaLine={row.note}
            onPress={() => goToTaskDetail(row.task.id)}
          />
        );
    }
  };
  // With the footer shown the page gets no edges, as `CancelFooter` adds the bottom space itself.
  // The list's `view` joins store, day and session, so each ledger has its own. `canNext` compares
  // days as text, which works because year, month and day stand in that order: '2026-06-14' <
  // '2026-06-15'.
  return (
    <Page edges={canCancel ? [] : undefined} style={hrmLayout.screen}>
      <HrmHeader title={TITLE} />
      {store.canPick && (
        <View style={styles.store}>
          <VaskStorePicker choice={store} />
        </View>
      )}
      <HrmWeekNavigator
        label={formatVnDate(day)}
        onPrev={() => on.setDay(addDays(day, -1))}
        onNext={() => on.setDay(addDays(day, 1))}
        canNext={day < today}
        onToday={day === today ? undefined : () => on.setDay(today)}
      />
      {!sessionCode && <SessionChoice sessions={sessions} state={on.sessionsState} onPick={on.pickSession} />}
      {!!sessionCode && (
        <>
          {!isLow && headline}
          <HrmList
            ref={rows}
            name="vask-shift-closing-ledger"
            list={list}
            view={`${store.locationId} ${day} ${sessionCode}`}
            renderRow={renderRow}
            intro={
              <>
                {isLow && headline}
                <SessionChips sessions={sessions} chosen={sessionCode} onPick={on.pickSession} />
                {view && <LedgerIntro view={view} session={session} storeName={storeName} onPickGroup={scrollTo} />}
              </>
            }
            introStays
            introKeys={view?.isProvisional ? ['provisional'] : []}
            skeleton={<VaskTaskListSkeleton />}
            emptyIcon="book-outline"
            emptyTitle="Chưa có sổ kết ca"
            emptyHint="Sổ kết ca sẽ có khi phiên này đã đóng."
          />
        </>
      )}
      {canCancel && <CancelFooter onPress={() => setIsCancelling(true)} />}
      <ReportStoreNotOpenedSheet
        visible={isCancelling}
        locationId={store.locationId}
        // Without its id the request would be for the whole day: the sheet has to say so.
        shiftSession={ledger?.shiftSession?.id ? ledger.shiftSession : undefined}
        operatingDate={ledger?.operatingDate}
        onClose={() => setIsCancelling(false)}
      />
      <VaskStorePickerSheet choice={store} />
    </Page>
  );
}

/**
 * A component of its own, so that `useBottomSpace` isn't called conditionally in the screen, where
 * the footer comes and goes with `canCancel`.
 */
const CancelFooter = ({ onPress }: { onPress: () => void }) => (
  <View style={[styles.footer, { paddingBottom: useBottomSpace(12) }]}>
    <CButton
      fullWidth
      variant="outline"
      title={REPORT_STORE_NOT_OPENED_LABEL}
      onPress={onPress}
      style={styles.cancel}
      textStyle={styles.cancelText}
      testID="ShiftClosingLedgerScreen#reportStoreNotOpened"
    />
  </View>
);

/**
 * At count 0 the heading stays, and an extra line says that the group is empty, since no task rows
 * follow it.
 */
const GroupHeading = ({ group, count }: { group: LedgerGroup; count: number }) => (
  <View style={styles.heading}>
    <VaskSectionHeader title={LEDGER_GROUP_LABEL[group]} count={count} />
    <Text size={12} color={NC.grey.g500} style={styles.hint}>
      {LEDGER_GROUP_HINT[group]}
    </Text>
    {!count && (
      <Text size={13} color={NC.grey.g500} style={styles.hint}>
        Không có việc nào ở nhóm này.
      </Text>
    )}
  </View>
);

const styles = StyleSheet.create({
  store: { paddingHorizontal: 16, backgroundColor: NC.bg.paper },
  footer: {
    paddingTop: 12,
    paddingHorizontal: 16,
    borderTopWidth: 1,
    borderTopColor: NC.divider,
    backgroundColor: NC.bg.paper,
  },
  cancel: { borderColor: NC.error.main },
  cancelText: { color: NC.error.main },
  heading: { paddingTop: 8 },
  hint: { paddingHorizontal: 16, paddingBottom: 8 },
});
