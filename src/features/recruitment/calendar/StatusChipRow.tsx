/*
 * Draws the filter button and, beside it, a scrolling row of chips that choose which statuses the
 * calendar shows. It holds no state: the chosen statuses and the counts come in as props, and each
 * press is reported to the parent.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { HrmIcon } from '@/components/hrm';
import { CountPill } from '../kit/CountPill';
import { RecruitFilterButton } from '../kit/RecruitFilterButton';
import { RC, RECRUIT_OUTLINE } from '../kit/recruitLook';
import { CHIP_STATUSES, VIEWER_STATUS_LABEL, type ChipCounts, type ViewerStatus } from '../viewerStatuses';
import { StatusSwatch } from './StatusSwatch';

type Props = {
  counts: ChipCounts;
  allCount: number;
  /** Nothing chosen means all. */
  selected: readonly ViewerStatus[];
  onSelectAll: () => void;
  /**
   * Called for chosen and unchosen chips alike; the parent decides whether the status is added or
   * removed.
   */
  onToggle: (status: ViewerStatus) => void;
  /**
   * Shown on the filter button. The chosen statuses have their own display in the chips.
   */
  filterCount: number;
  onOpenFilter: () => void;
};

/**
 * The button and the divider stand outside the ScrollView, so they stay in place while the chips
 * scroll.
 */
export const StatusChipRow = ({
  counts,
  allCount,
  selected,
  onSelectAll,
  onToggle,
  filterCount,
  onOpenFilter,
}: Props) => (
  <View style={styles.row}>
    <RecruitFilterButton count={filterCount} onPress={onOpenFilter} />
    <View style={styles.divider} />
    <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.chips}>
      <StatusChip label="Tất cả" count={allCount} isChosen={!selected.length} onPress={onSelectAll} />
      {CHIP_STATUSES.map((status) => (
        <StatusChip
          key={status}
          status={status}
          label={VIEWER_STATUS_LABEL[status]}
          count={counts[status]}
          isChosen={selected.includes(status)}
          onPress={() => onToggle(status)}
        />
      ))}
    </ScrollView>
  </View>
);

/**
 * The chip for all has no status, hence no swatch, and its testID ends in "tat-ca".
 */
type ChipProps = { status?: ViewerStatus; label: string; count: number; isChosen: boolean; onPress: () => void };

/**
 * A chosen chip gets a check mark as well as another look, and its spoken label says so: 12
 * interviews read as "Tất cả, 12 buổi, đang chọn".
 */
const StatusChip = ({ status, label, count, isChosen, onPress }: ChipProps) => (
  <CountPill
    testID={`recruit-status-${status ?? 'tat-ca'}`}
    label={label}
    count={count}
    isChosen={isChosen}
    look={isChosen ? 'chosen' : 'outlined'}
    accessibilityLabel={`${label}, ${count} buổi${isChosen ? ', đang chọn' : ''}`}
    onPress={onPress}
    leading={
      <>
        {isChosen && <HrmIcon name="checkmark" size={14} color={RC.primary.contrast} />}
        {status && <StatusSwatch status={status} size={10} outlined={isChosen} />}
      </>
    }
  />
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  divider: { width: 1, height: 24, backgroundColor: RECRUIT_OUTLINE },
  chips: { gap: 8, paddingVertical: 8 },
});
