/*
 * Lists the shift requests that wait for a manager, who decides them one at a time or as a batch
 * of one type. The query's records feed the filter chips, the rows and the overdue count; the
 * ticks live in a separate selection, which rows, header and bottom bar read for themselves.
 * Depending on the select mode, a tap ticks a request or opens it in a sheet. Both ways end in the
 * same decide function, a rejection by way of the reason dialog, and the selection or the open
 * request is kept until the decision has been sent.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import {
  DecisionReasonModal,
  HrmAccessDenied,
  HrmActionBar,
  HrmBatchResultSheet,
  HrmCardListSkeleton,
  HrmChipGroup,
  HrmHeader,
  HrmList,
  HrmToolbarButton,
  knownCount,
  Text,
  useBottomSpace,
  useHrmList,
} from '@/components/hrm';
import { Page } from '@/components/layout';
import { useBackButton } from '@/hooks/useBackButton';
import { showToast } from '@/platform/toast';
import { hrmLayout } from '@/theme/hrmLayout';
import { hrmPalette } from '@/theme/hrmPalette';
import { isHrmForbidden } from '@/utils/hrm/hrmErrors';
import { type Selection, useIsSelected, useSelected, useSelection } from '@/hooks/useSelection';
import { SHIFT_APPROVAL_TYPE_LABEL } from '../shiftLabels';
import type { ShiftApprovalItem, ShiftApprovalType } from '../shiftRequestsApi';
import { useShiftApprovalsInboxQuery } from '../useShiftRequestsQueries';
import { ShiftDecisionSheet } from './ShiftDecisionSheet';
import { inboxFilters, isOverdue, shownInInbox, type ShiftInboxFilter, type ShiftInboxKey } from './shiftInbox';
import { ShiftRequestCard } from './ShiftRequestCard';
import { useShiftDecision } from './useShiftDecision';

export function ShiftApprovalInboxScreen() {
  const inbox = useShiftApprovalsInboxQuery({ refetchOnFocus: 'always' });
  const list = useHrmList(inbox);
  // The chips that change the filter are hidden in select mode, so the shown group stays the same
  // while requests are being ticked.
  const [filter, setFilter] = useState<ShiftInboxKey>('all');
  const [selectMode, setSelectMode] = useState(false);
  // Maps the ID of each ticked request to its type. The type is needed twice: to keep the batch to
  // one type, and for the items that are sent.
  const selection = useSelection<ShiftApprovalType>();
  // Holds the request itself rather than its ID, so the sheet can go on showing it even if a
  // refetch drops it from the list.
  const [open, setOpen] = useState<ShiftApprovalItem | null>(null);
  /** What the reason dialog is open for: rejecting the selected requests, or the open one. */
  const [rejects, setRejects] = useState<'selected' | 'open' | null>(null);
  // The reason of a rejection that couldn't be sent, for the next try.
  const [unsentReason, setUnsentReason] = useState<string>();
  const { isBusy, decide, resultSheet } = useShiftDecision(list.records);
  const view = useInboxView(list.records, filter);

  // Both steps belong together: ticks that were left behind would be counted again the next time
  // select mode starts.
  const exitSelect = () => {
    setSelectMode(false);
    selection.clear();
  };
  // In select mode the back button leaves that mode, and the returned true marks the press as
  // handled. Otherwise false lets it do its usual work.
  useBackButton(() => {
    if (selectMode) exitSelect();
    return selectMode;
  });
  // This early return has to stay below the hooks, because React needs the same hooks in the same
  // order at every render.
  if (isHrmForbidden(inbox.error)) return <HrmAccessDenied title="Hộp duyệt ca" />;

  // The dialog closes before anything is sent. If sending fails, the ticks stay and the reason is
  // kept, so the reopened dialog starts with it. An approval has no reason, so even a failed one
  // empties what was kept from an earlier rejection.
  const decideSelected = async (action: 'approve' | 'reject', reason?: string) => {
    setRejects(null);
    // Reads the selection at the moment of the call. An entry 'a' with type 'bypass' becomes { id:
    // 'a', type: 'bypass' }.
    const items = [...selection.now()].map(([id, type]) => ({ id, type }));
    const isSent = await decide({ action, ...(reason && { reason }), items });
    setUnsentReason(isSent ? undefined : reason);
    if (isSent) exitSelect();
  };
  // Unlike the batch, this leaves the sheet or dialog open while sending. After a failure the
  // dialog is still there with the typed reason, so nothing has to be stored for the next try.
  const decideOne = async ({ id, type }: ShiftApprovalItem, action: 'approve' | 'reject', reason?: string) => {
    const isSent = await decide({ action, ...(reason && { reason }), items: [{ id, type }] }, true);
    if (!isSent) return;
    setOpen(null);
    setRejects(null);
  };
  // For an open request, the sheet and the reason dialog take turns and are not shown together.
  // Cancelling the dialog resets just rejects, so the sheet comes back with the same request.
  return (
    <Page edges={[]} style={hrmLayout.screen}>
      {selectMode ? (
        <SelectHeader selection={selection} onExit={exitSelect} />
      ) : (
        <HrmHeader
          title={`${knownCount(list) ?? '—'} đơn chờ`}
          subtitle={['Hộp duyệt đơn', view.overdue > 0 && `${view.overdue} quá hạn`].filter(Boolean).join(' · ')}
          subtitleTone={view.overdue > 0 ? 'danger' : 'default'}
          right={
            list.records.length > 0 && (
              <HrmToolbarButton icon="checkbox-outline" label="Chọn nhiều" onPress={() => setSelectMode(true)} />
            )
          }
        />
      )}
      <HrmList
        name="hrm-shift-approvals"
        list={list}
        view={`${filter} ${selectMode}`}
        shown={view.shown}
        noneShown="Không có đơn nào"
        header={!selectMode && <ShiftInboxFilterChips filters={view.filters} value={filter} onChange={setFilter} />}
        renderRow={(item) => (
          <Row
            item={item}
            selection={selection}
            selectMode={selectMode}
            onPress={() => (selectMode ? toggle(selection, item) : setOpen(item))}
          />
        )}
        skeleton={<HrmCardListSkeleton rows={4} />}
        emptyIcon="checkmark-done-circle-outline"
        emptyTitle="Đã duyệt hết"
        emptyHint="Không còn đơn ca nào chờ bạn duyệt."
      />
      {selectMode && (
        <SelectBar
          selection={selection}
          isBusy={isBusy}
          onReject={() => setRejects('selected')}
          onApprove={() => void decideSelected('approve')}
        />
      )}
      {open && rejects !== 'open' && (
        <ShiftDecisionSheet
          item={open}
          submitting={isBusy}
          onApprove={() => void decideOne(open, 'approve')}
          onReject={() => setRejects('open')}
          onClose={() => setOpen(null)}
        />
      )}
      {open && rejects === 'open' && (
        <DecisionReasonModal
          visible
          title={`Từ chối đơn ${SHIFT_APPROVAL_TYPE_LABEL[open.type] ?? ''}`}
          requireReason
          tone="danger"
          submitting={isBusy}
          onSubmit={(reason) => void decideOne(open, 'reject', reason)}
          onClose={() => setRejects(null)}
        />
      )}
      {rejects === 'selected' && (
        <DecisionReasonModal
          visible
          title={`Từ chối ${selection.now().size} đơn ca`}
          requireReason
          tone="danger"
          initialReason={unsentReason}
          submitting={isBusy}
          onSubmit={(reason) => void decideSelected('reject', reason)}
          onClose={() => setRejects(null)}
        />
      )}
      <HrmBatchResultSheet {...resultSheet} />
    </Page>
  );
}

function useInboxView(items: readonly ShiftApprovalItem[], filter: ShiftInboxKey) {
  // What is overdue depends on the clock: compute it at every render.
  'use no memo';
  // One reading of the clock serves all three results, so that the chips, the rows and the header
  // can't disagree about a request that expires in between. The overdue count covers all items,
  // whatever the filter.
  const now = Date.now();
  return {
    filters: inboxFilters(items, now),
    shown: shownInInbox(items, filter, now),
    overdue: items.filter((item) => isOverdue(item, now)).length,
  };
}

const SAME_TYPE = 'Chỉ chọn được các đơn cùng loại để duyệt hàng loạt.';

/**
 * Ticks or unticks a request while keeping the selection to one type. Unticking is possible at any
 * time, and removing the last tick frees the choice of type again.
 */
function toggle(selection: Selection<ShiftApprovalType>, { id, type }: ShiftApprovalItem) {
  const selected = selection.now();
  // The first ticked request sets the type. With nothing ticked, the default is the tapped
  // request's own type, so the comparison below holds for whatever is tapped first. Once a
  // 'bypass' request is ticked, one of another type only brings up the toast.
  const [firstType = type] = selected.values();
  if (selected.has(id) || firstType === type) selection.toggle(id, type);
  else showToast({ type: 'warning', icon: 'warning', message: SAME_TYPE });
}

type ChipsProps = {
  filters: readonly ShiftInboxFilter[];
  value: ShiftInboxKey;
  onChange: (key: ShiftInboxKey) => void;
};

/**
 * The chip group identifies its items by value, so key is renamed, and the other fields of a
 * filter pass through unchanged. The spread comes first, so value and isAlarming are set here in
 * any case.
 */
const ShiftInboxFilterChips = ({ filters, value, onChange }: ChipsProps) => (
  <HrmChipGroup
    scroll
    testID="ShiftApprovals#filter"
    items={filters.map(({ key, ...filter }) => ({
      ...filter,
      value: key,
      isAlarming: key === 'overdue' || key === 'warning',
    }))}
    value={value}
    onChange={onChange}
  />
);

type SelectionProps = { selection: Selection<ShiftApprovalType> };

/**
 * Reads the count in a component of its own, so that a tick needn't rerender the whole screen.
 */
const SelectHeader = ({ selection, onExit }: SelectionProps & { onExit: () => void }) => (
  <HrmHeader closes title={`Đã chọn ${useSelected(selection).size}`} onBack={onExit} />
);

/**
 * The card's selected prop is left out because the row derives it from the selection; a caller
 * can't pass one that contradicts it.
 */
type RowProps = Omit<Parameters<typeof ShiftRequestCard>[0], 'selected'> & SelectionProps;

/** Each row reads its own tick, so that ticking one doesn't rerender the others. */
const Row = ({ selection, ...row }: RowProps) => (
  <ShiftRequestCard {...row} selected={useIsSelected(selection, row.item.id)} />
);

type BarProps = SelectionProps & { isBusy: boolean; onReject: () => void; onApprove: () => void };

/** Until a request is selected, a hint takes the place of the buttons, so that no row moves. */
function SelectBar({ selection, isBusy, onReject, onApprove }: BarProps) {
  const count = useSelected(selection).size;
  // Used only by the hint, but as a hook it must run before the early return. Otherwise the first
  // tick would change the number of hooks between two renders.
  const paddingBottom = useBottomSpace(12);
  if (!count)
    return (
      <View style={[styles.hint, { paddingBottom }]}>
        <Text size={13} narrowSize={12} color="info-strong" style={hrmLayout.textCenter}>
          Chạm vào đơn để chọn · chỉ duyệt được các đơn cùng loại cùng lúc
        </Text>
      </View>
    );
  return (
    <HrmActionBar
      secondary={{ label: 'Từ chối', disabled: isBusy, onPress: onReject }}
      primary={{ testID: 'ShiftApprovals#approve', label: `Duyệt ${count} đơn`, loading: isBusy, onPress: onApprove }}
    />
  );
}

const styles = StyleSheet.create({
  hint: {
    // As high as the buttons.
    minHeight: 69,
    justifyContent: 'center',
    paddingTop: 12,
    paddingHorizontal: 16,
    backgroundColor: hrmPalette['info-container'],
  },
});
