/*
 * Draws the card of one task in the day's list: name, time and job titles, a chip with its state,
 * and a warning if the assignee has no shift that day. Whether the task has been created decides
 * most of the look: a forecast is dashed, and faded as well when work is suspended.
 */
import { StyleSheet, View } from 'react-native';
import { PressableView, Text } from '@/components/hrm';
import { NC, VASK_BOX } from '@/theme/NC';
import { joinWithDots } from '@/utils/joinWithDots';
import type { VaskPlanItem, VaskTaskPlan } from '@/utils/vask/operationRecords';
import { CHIP_LOOK } from './planLooks';
import { isMade, planAssigneeName, planItemTimeLabel, stateChip } from './planRules';

type Props = {
  item: VaskPlanItem;
  /** Work is suspended on its day. */
  isStopped: boolean;
  /**
   * All job titles of the plan, used to look up names by id.
   */
  titles: VaskTaskPlan['chucDanh'];
  /** Only for a task that has already been created. */
  onPress?: () => void;
};

/** A recurring task on one day: already created, or only forecast. */
export function PlanItemCard({ item, isStopped, titles, onPress }: Props) {
  const isForecast = !isMade(item);
  // Suspension changes only forecasts. A task that was already created keeps its real state on a
  // suspended day.
  const { text, tone } = stateChip(item, isStopped && isForecast);
  // Names follow the order of `titles`, not that of the item: with Phục vụ before Bếp in the plan,
  // an item for "bep" and "phuc-vu" reads "Phục vụ, Bếp". Ids missing from the plan are left out,
  // and an item without ids gives an empty text.
  const titleNames = titles.filter(({ id }) => item.chucDanhIds?.includes(id)).map(({ ten }) => ten);
  return (
    <PressableView
      testID={item.congViecId ? `PlanDayDetail#task-${item.congViecId}` : undefined}
      onPress={onPress}
      style={[styles.card, isForecast && styles.forecast, isForecast && isStopped && styles.dropped]}
      pressedStyle={styles.pressed}
    >
      <Text weight="bold" size={14} color={NC.text.primary} numberOfLines={2}>
        {item.ten}
      </Text>
      <Text size={12} color={NC.grey.g500}>
        {joinWithDots(planItemTimeLabel(item), titleNames.join(', '))}
      </Text>
      <View style={[styles.chip, { backgroundColor: CHIP_LOOK[tone].bg }, tone === 'forecast' && styles.dashed]}>
        <Text weight="semibold" size={11} color={CHIP_LOOK[tone].fg}>
          {text}
        </Text>
      </View>
      {item.nguoiNhanKhongCoCa && item.nguoiNhan && (
        <Text size={12} color={NC.status.pending}>{`${planAssigneeName(item)} không có ca ngày này`}</Text>
      )}
    </PressableView>
  );
}

const styles = StyleSheet.create({
  card: { ...VASK_BOX, gap: 4, marginHorizontal: 16, marginBottom: 8, padding: 12 },
  forecast: { borderStyle: 'dashed', borderColor: NC.grey.g400, backgroundColor: NC.grey.g200 },
  dropped: { opacity: 0.6 },
  pressed: { opacity: 0.7 },
  chip: { alignSelf: 'flex-start', marginTop: 2, paddingHorizontal: 8, paddingVertical: 2, borderRadius: 999 },
  dashed: { borderWidth: 1, borderStyle: 'dashed', borderColor: NC.grey.g400 },
});
