/*
 * Lists shift swaps, filtered by status and day, for viewers with team access. One filter object
 * drives everything: the frame shows and changes it, and the parameters built from it go to the
 * query and also tell the list which view it is showing. Each row sums up both parties, the status
 * and the latest decision, and opens the swap's own screen when pressed.
 */
import { type GestureResponderEvent, StyleSheet, View } from 'react-native';
import {
  HrmCardListSkeleton,
  HrmIcon,
  HrmList,
  HrmStatusPill,
  PressableView,
  Text,
  useHrmList,
} from '@/components/hrm';
import { goHrm } from '@/components/layout/navigation';
import { hrmLayout } from '@/theme/hrmLayout';
import { timeAgo } from '@/utils/relativeTime';
import { shiftSwapPath } from '@/utils/routePaths';
import { formatVnDate } from '@/utils/vietnamTime';
import { HrmTeamAccessDenied } from '../../HrmTeamAccessDenied';
import { useTeamAccess } from '../../useTeamAccess';
import { RequestHistoryFrame, useHistoryFilter } from '../RequestHistoryFrame';
import { SHIFT_SWAP_STATUS_LABEL, SHIFT_SWAP_STATUS_TONE } from '../shiftLabels';
import type { ShiftSwap, ShiftSwapStatus } from '../shiftRequestsApi';
import type { Shift } from '../shiftsApi';
import { useShiftSwapsQuery } from '../useShiftRequestsQueries';
import { shiftDay, shiftTimeLabel } from './swapRules';

const TITLE = 'Lịch sử đổi ca';

/**
 * The value "all" stands for no status filter and is never sent as a status. The const assertions
 * keep the values as literal types instead of plain strings. Labels come from the shared table, so
 * they match the pills in the rows.
 */
const STATUSES = [
  { value: 'all' as const, label: 'Tất cả' },
  ...(['pending_partner_response', 'pending', 'approved', 'rejected', 'cancelled'] as const).map((value) => ({
    value,
    label: SHIFT_SWAP_STATUS_LABEL[value],
  })),
];

export function SwapHistoryScreen() {
  const { allowed } = useTeamAccess();
  const filter = useHistoryFilter<ShiftSwapStatus>();
  const { status, dayParams } = filter;
  // Spreading false adds nothing, so "all" yields the day parameters alone, while "approved"
  // yields { status: 'approved' } plus the day parameters. The same object as JSON is the list's
  // view, which therefore changes with every change of the filter.
  const params = { ...(status !== 'all' && { status }), ...dayParams };
  // Hooks must run on every render, so this comes before the early return below, and enabled keeps
  // the query from fetching for a viewer without access. Opening the screen refetches even if the
  // cached list is still fresh, since swaps are also decided by other people.
  const list = useHrmList(useShiftSwapsQuery(params, { enabled: allowed, refetchOnMount: 'always' }));
  if (!allowed) return <HrmTeamAccessDenied title={TITLE} />;
  return (
    <RequestHistoryFrame title={TITLE} list={list} statuses={STATUSES} filter={filter}>
      <HrmList
        name="hrm-swap-history"
        list={list}
        view={JSON.stringify(params)}
        renderRow={(swap) => <SwapRow swap={swap} onOpen={() => goHrm(shiftSwapPath(swap.id))} />}
        skeleton={<HrmCardListSkeleton rows={4} />}
        emptyIcon="swap-horizontal-outline"
        emptyTitle="Chưa có đổi ca"
        emptyHint="Không có đơn đổi ca nào theo bộ lọc hiện tại."
      />
    </RequestHistoryFrame>
  );
}

/**
 * The last word wins: automatic approval comes first, then the manager's decision, then the
 * partner's. If the partner answered on 3 March and the manager decided on 5 March, only the
 * manager's date is shown. Without any of them the text is empty, and the row then leaves out its
 * check mark.
 */
function decisionOf({ autoApproved, managerDecisionAt, partnerDecisionAt }: ShiftSwap): string {
  if (autoApproved) return 'Tự động duyệt';
  if (managerDecisionAt) return `Quản lý quyết định ${formatVnDate(managerDecisionAt)}`;
  return partnerDecisionAt ? `Đối tác phản hồi ${formatVnDate(partnerDecisionAt)}` : '';
}

type RowProps = { swap: ShiftSwap; onOpen: (event?: GestureResponderEvent) => void };

/**
 * Tolerates incomplete data: without createdAt the age is left out, and a status that has no label
 * gives an empty pill text instead of "undefined".
 */
function SwapRow({ swap, onOpen }: RowProps) {
  const { id, status, createdAt, proposerShift, partnerShift } = swap;
  const decision = decisionOf(swap);
  return (
    <PressableView
      testID={`SwapHistory#row-${id}`}
      onPress={onOpen}
      style={[hrmLayout.card, styles.card]}
      pressedStyle={hrmLayout.pressedRow}
    >
      <View style={hrmLayout.row}>
        <HrmIcon name="swap-horizontal-outline" size={18} color="info" />
        <Text weight="semibold" size={14} style={hrmLayout.fill}>
          Đổi ca
        </Text>
        {!!createdAt && (
          <Text size={12} color="on-surface-variant">
            {timeAgo({ dateTime: createdAt })}
          </Text>
        )}
      </View>
      <HrmStatusPill label={SHIFT_SWAP_STATUS_LABEL[status] ?? ''} tone={SHIFT_SWAP_STATUS_TONE[status]} />
      <View style={hrmLayout.row}>
        <SwapParty caption="Người đề xuất" shift={proposerShift} />
        <HrmIcon name="swap-horizontal" size={18} color="primary" />
        <SwapParty caption="Đối tác" shift={partnerShift} />
      </View>
      <View style={hrmLayout.row}>
        {!!decision && <HrmIcon name="checkmark-circle-outline" size={16} />}
        <Text size={12} color="on-surface-variant" style={hrmLayout.fill}>
          {decision}
        </Text>
        <HrmIcon name="chevron-forward" size={16} />
      </View>
    </PressableView>
  );
}

/**
 * An empty name falls back to the placeholder just as a missing shift does, hence || and not ??.
 * Without a shift the day and hours are left out; with one they take two lines, such as
 * "10/03/2025" above "08:00–16:00".
 */
const SwapParty = ({ caption, shift }: { caption: string; shift?: Shift | null }) => (
  <View style={hrmLayout.fill}>
    <Text size={11} color="on-surface-variant">
      {caption}
    </Text>
    <Text weight="semibold" size={13} numberOfLines={2}>
      {shift?.employeeName || 'Đang cập nhật'}
    </Text>
    {shift && (
      <Text size={12} color="on-surface-variant">
        {`${shiftDay(shift)}\n${shiftTimeLabel(shift)}`}
      </Text>
    )}
  </View>
);

const styles = StyleSheet.create({
  card: { gap: 8 },
});
