/*
 * Lays out the controls above a kitchen tab: order-type chips, the choice of grouping and a manual
 * refresh. All state belongs to the owner, and each tap goes back to it through a callback. Only
 * the refresh button has logic here, since it is locked during a sync.
 */
import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { CText } from '@/components/CText';
import { CTouchable } from '@/components/CTouchable';
import FilterBusboy from '@/components/widgets/FilterBusboy';
import { R } from '@/theme/R';
import { FilterOrderType } from './FilterOrderType';

const { colors } = R;

type GroupBy = { readonly id: '1' | '2'; readonly name: string };

/**
 * Whatever isn't taken out by name in `FilterBar` is passed on to `FilterOrderType`. A prop added
 * here must therefore be destructured there, or it ends up on the chips.
 */
type Props = ComponentProps<typeof FilterOrderType> & {
  groupByList: readonly GroupBy[];
  groupBy: GroupBy;
  onChangeFilterCb: (groupBy: GroupBy) => void;
  /** Finished dishes are being reported to the service. */
  isSyncing: boolean;
  isProcessingTab: boolean;
  onManualRefresh: () => void;
};

/** The tab's order types, its grouping, and the refresh button. */
export function FilterBar({
  groupByList,
  groupBy,
  onChangeFilterCb,
  isSyncing,
  isProcessingTab,
  onManualRefresh,
  ...orderTypes
}: Props) {
  // A sync locks the button on the processing tab only; on another tab a refresh stays possible
  // meanwhile. The same flag dims the button and changes its label, so the three can't disagree.
  const waits = isProcessingTab && isSyncing;
  return (
    <View style={styles.bar}>
      <FilterOrderType {...orderTypes} />
      <FilterBusboy filters={groupByList} selected={groupBy} onChangeFilter={onChangeFilterCb} style={styles.modes} />
      <CTouchable
        accessibilityRole="button"
        aria-disabled={waits}
        disabled={waits}
        onPress={onManualRefresh}
        style={[styles.refresh, waits && styles.waits]}
      >
        <CText type="medium" color={colors.primaryStrong}>
          {waits ? 'Đang đồng bộ...' : '↺ Làm mới dữ liệu'}
        </CText>
      </CTouchable>
    </View>
  );
}

/**
 * The controls wrap onto a further line when the width runs out. The button's minimum width limits
 * how much it resizes when its label changes.
 */
const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    columnGap: 8,
    rowGap: 4,
    paddingHorizontal: 10,
    paddingVertical: 6,
    backgroundColor: colors.white(),
  },
  modes: { flexBasis: 190 },
  refresh: {
    minWidth: 170,
    height: 48,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 12,
    borderWidth: 1,
    borderColor: colors.primary300,
    borderRadius: 10,
  },
  waits: { opacity: 0.5 },
});
