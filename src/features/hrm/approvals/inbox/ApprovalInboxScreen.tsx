/*
 * Shows the requests waiting for this person's approval, together with shift swaps and overtime
 * requests to confirm, and lets several approvals be decided at once. useInbox supplies the data,
 * useInboxView derives the filtered rows, chips and overdue count, and useBulkDecision sends the
 * decision for the ticked rows. The ticks live in a selection object outside the screen's own
 * state: Head and Row subscribe to what they need, so a tick doesn't have to rerender the screen.
 * Leaving the selection mode also clears the ticks, and a row press either ticks or opens the
 * session depending on that mode.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import {
  HrmBatchResultSheet,
  HrmCallout,
  HrmCardListSkeleton,
  HrmChipGroup,
  HrmList,
  HrmScreenState,
  knownCount,
  Text,
} from '@/components/hrm';
import { Page } from '@/components/layout';
import { goHrm } from '@/components/layout/navigation';
import { useTabBarAutoHide, useTabBarSpace } from '@/components/layout/tabBarMotion';
import { useBackButton } from '@/hooks/useBackButton';
import { showToast } from '@/platform/toast';
import { hrmLayout } from '@/theme/hrmLayout';
import { approvalSessionPath } from '@/utils/routePaths';
import { type Selection, useIsSelected, useSelected, useSelection } from '@/hooks/useSelection';
import type { ApprovalInboxItem } from '../approvalsApi';
import { pendingSubtitle } from '../awaitingMe';
import { useRequestTypesQuery } from '../useApprovalsQueries';
import { AwaitingMyAction } from './AwaitingMyAction';
import { BULK_BAR_SPACE, BulkBar } from './BulkBar';
import { BulkRejectModal } from './BulkRejectModal';
import { InboxHeader } from './InboxHeader';
import { InboxRow } from './InboxRow';
import { fromEngine, inboxChips, isOverdue, selectionRefusal, shownInInbox, type InboxFilter } from './inboxRules';
import { useBulkDecision } from './useBulkDecision';
import { useInbox } from './useInbox';

const openSession = (id: string) => goHrm(approvalSessionPath(id));

export function ApprovalInboxScreen({ asTab = false }: { asTab?: boolean }) {
  const { list, items, isKnown, swaps, otRequests } = useInbox();
  const types = useRequestTypesQuery().data ?? [];
  const [filter, setFilter] = useState<InboxFilter>('all');
  const [selectMode, setSelectMode] = useState(false);
  const [isRejecting, setIsRejecting] = useState(false);
  // The selected session ids, each with its request type code.
  const selection = useSelection<string>();
  // Shares the selection object with the rows, header and bar, so it works on the same ticks that
  // they show.
  const bulk = useBulkDecision(items, selection);
  const hideTabBar = useTabBarAutoHide();
  const tabBarSpace = useTabBarSpace();
  const view = useInboxView(items, types, filter);

  // The two steps belong together: ticks left behind would reappear the next time the selection
  // mode is entered.
  const exitSelect = () => {
    setSelectMode(false);
    selection.clear();
  };
  // Returning true marks the press as handled, so the first press in selection mode only ends that
  // mode. Otherwise false lets the normal back navigation happen.
  useBackButton(() => {
    if (selectMode) exitSelect();
    return selectMode;
  });
  // Used for both decisions. The reject dialog closes before sending starts, and the selection
  // mode ends if send resolves to true. Otherwise the mode stays on with whatever is still
  // selected, ready for another try.
  const decide = async (type: 'approved' | 'rejected', reason?: string) => {
    setIsRejecting(false);
    if (await bulk.send(type, reason)) exitSelect();
  };
  // Emptied in selection mode, which also makes hasAwaiting false and hides the section of swaps
  // and overtime requests: these can't be decided in bulk. With 2 swaps and 1 overtime request it
  // holds 3 ids outside that mode and none within it.
  const awaitingIds = selectMode ? [] : [...swaps, ...otRequests].map(({ id }) => id);
  const hasAwaiting = awaitingIds.length > 0;

  return (
    <Page edges={[]} style={hrmLayout.screen}>
      <Head
        selection={selection}
        selectMode={selectMode}
        asTab={asTab}
        subtitle={
          knownCount(list) !== undefined || hasAwaiting
            ? pendingSubtitle({
                awaitingConfirm: swaps.length + otRequests.length,
                approvals: items.length,
                overdue: view.overdue,
              })
            : undefined
        }
        overdue={view.overdue}
        canSelect={items.length > 0}
        onEnterSelect={() => setSelectMode(true)}
        onExitSelect={exitSelect}
      />
      <HrmList
        name="hrm-approval-inbox"
        list={list}
        view={`${filter} ${selectMode}`}
        shown={view.shown}
        keyOf={sessionIdOf}
        noneShown={<NoneMatches />}
        header={
          !selectMode && (
            <HrmChipGroup scroll testID="ApprovalInbox#filter" items={view.chips} value={filter} onChange={setFilter} />
          )
        }
        introKeys={awaitingIds}
        intro={
          hasAwaiting ? (
            <View>
              <AwaitingMyAction swaps={swaps} otRequests={otRequests} />
              {!isKnown && (
                <HrmCallout tone="warning">Không tải được danh sách đơn chờ duyệt. Kéo xuống để thử lại.</HrmCallout>
              )}
              {view.shown.length > 0 && (
                <Text accessibilityRole="header" weight="semibold" size={14} style={styles.heading}>
                  Chờ bạn duyệt
                </Text>
              )}
            </View>
          ) : null
        }
        renderRow={(item) => (
          <Row
            item={item}
            selection={selection}
            selectMode={selectMode}
            onPress={() => (selectMode ? select(selection, item) : openSession(item.sessionId))}
          />
        )}
        skeleton={<HrmCardListSkeleton header="chips" rows={4} />}
        emptyIcon="checkmark-done-circle-outline"
        emptyTitle="Không có việc nào chờ bạn"
        emptyHint="Đề xuất đổi ca, đơn tăng ca cần bạn xác nhận hoặc đơn chờ bạn duyệt sẽ hiện ở đây."
        onScroll={hideTabBar}
        scrollEventThrottle={16}
        bottomSpace={tabBarSpace + 24 + (selectMode ? BULK_BAR_SPACE : 0)}
      />
      {selectMode && (
        <BulkBar
          selection={selection}
          isBusy={bulk.isBusy}
          bottom={asTab ? tabBarSpace : 0}
          onExit={exitSelect}
          onReject={() => setIsRejecting(true)}
          onApprove={() => void decide('approved')}
        />
      )}
      {isRejecting && (
        <BulkRejectModal
          selection={selection}
          items={items}
          initialReason={bulk.unsentReason}
          onSubmit={(reason) => void decide('rejected', reason)}
          onClose={() => setIsRejecting(false)}
        />
      )}
      <HrmBatchResultSheet
        {...bulk.resultSheet}
        onPressFailedItem={({ id }) => {
          // Closes the sheet before navigating, so that it doesn't stay open over the session or
          // wait here on return.
          bulk.resultSheet.onClose();
          openSession(id);
        }}
      />
    </Page>
  );
}

/**
 * Defined outside the component so that the list gets the same function on each render.
 */
const sessionIdOf = ({ sessionId }: ApprovalInboxItem) => sessionId;

function useInboxView(
  items: readonly ApprovalInboxItem[],
  types: Parameters<typeof inboxChips>[1],
  filter: InboxFilter,
) {
  // Which requests are overdue depends on the clock, so compute it on every render.
  'use no memo';
  // One reading of the clock serves all three results. With separate readings, a request falling
  // due in between could be counted as overdue and yet be missing from the overdue rows.
  const now = Date.now();
  return {
    shown: shownInInbox(items, filter, now),
    chips: inboxChips(items, types, filter, now),
    overdue: items.filter((item) => isOverdue(item, now)).length,
  };
}

/**
 * Takes its props from InboxHeader, so a change there reaches this wrapper; the count is left out
 * because Head works it out from the selection.
 */
type HeadProps = Omit<Parameters<typeof InboxHeader>[0], 'selectedCount'> & { selection: Selection<string> };

/**
 * Subscribes to the whole selection here instead of in the screen, so a tick that changes the
 * count rerenders the header without rerendering the list around it.
 */
const Head = ({ selection, ...header }: HeadProps) => (
  <InboxHeader {...header} selectedCount={useSelected(selection).size} />
);

type RowProps = Pick<Parameters<typeof InboxRow>[0], 'selectMode' | 'onPress'> & {
  item: ApprovalInboxItem;
  selection: Selection<string>;
};

/** Subscribes only to its own tick, so that ticking another row doesn't rerender it. */
const Row = ({ item, selection, ...row }: RowProps) => (
  <InboxRow
    {...row}
    testID={`ApprovalInbox#row-${item.sessionId}`}
    row={fromEngine(item)}
    selected={useIsSelected(selection, item.sessionId)}
  />
);

/**
 * Ticks or unticks a request, or explains in a toast why it can't be added. The type code is
 * stored with the id because the refusal is decided by comparing the new request's type with what
 * is already selected.
 */
function select(selection: Selection<string>, { sessionId, requestTypeCode }: ApprovalInboxItem) {
  // Reads the ticks at the time of the press. A subscribing hook in the screen would rerender it
  // on each tick.
  const selected = selection.now();
  // The refusal is skipped for a request that is already ticked, so unticking can't be blocked by
  // a rule about adding.
  const refusal = selected.has(sessionId) ? undefined : selectionRefusal(selected, requestTypeCode);
  if (refusal) showToast({ type: 'warning', icon: 'warning', message: refusal });
  else selection.toggle(sessionId, requestTypeCode);
}

/**
 * For a filter that leaves no rows while the inbox does hold requests; an inbox without any work
 * has its own empty texts in the list above.
 */
const NoneMatches = () => (
  <HrmScreenState
    isEmpty
    emptyIcon="filter-outline"
    emptyTitle="Không có đơn khớp bộ lọc"
    emptyHint="Thử chọn bộ lọc khác để xem các đơn còn lại."
  />
);

const styles = StyleSheet.create({ heading: { ...hrmLayout.inset, marginBottom: 8 } });
