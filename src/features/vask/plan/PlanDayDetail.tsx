/*
 * Shows one day of the plan: date and number of tasks, a badge, the reason for a suspension, the
 * staffing lines and a card for each task. The rules in planRules turn the day into texts and
 * tones, and this component only lays them out. The badge and the tasks follow the job title
 * filter, while the staffing lines also name the other job titles of the tasks shown. Opening a
 * task or the roster is left to the callbacks.
 */
import { StyleSheet, View } from 'react-native';
import { CButton } from '@/components/CButton';
import { Text } from '@/components/hrm';
import { SteadyRows } from '@/components/SteadyRows';
import { hrmLayout } from '@/theme/hrmLayout';
import { NC } from '@/theme/NC';
import type { VaskPlanDay, VaskPlanItem, VaskTaskPlan } from '@/utils/vask/operationRecords';
import { PlanItemCard } from './PlanItemCard';
import { BADGE_LOOK } from './planLooks';
import { formatDayMonth, formatWeekdayDate } from './planPeriods';
import { filterPlanItems, isMade, planDayBadge, planStaffingLines } from './planRules';

type Props = {
  day: VaskPlanDay;
  plan: VaskTaskPlan;
  /**
   * Undefined and the empty string both mean all job titles.
   */
  jobTitleId?: string;
  canOpenRoster: boolean;
  onOpenTask: (taskId: string) => void;
  onOpenRoster: () => void;
};

/**
 * The index keeps keys unique when a template occurs twice at the same time: two all-day items of
 * template "m1" become "m1-ca-ngay-0" and "m1-ca-ngay-1". The key therefore changes when an item
 * moves in the list.
 */
const keyOf = ({ congViecId, congViecMauGocId, moc }: VaskPlanItem, index: number) =>
  `${congViecId ?? congViecMauGocId}-${moc ?? 'ca-ngay'}-${index}`;

/** The tasks of a day, and the people on shift for them. */
export function PlanDayDetail({ day, plan, jobTitleId, canOpenRoster, onOpenTask, onOpenRoster }: Props) {
  const items = filterPlanItems(day, jobTitleId);
  const badge = planDayBadge(day, jobTitleId, plan.lichCa);
  // Takes the filtered items, whereas `planDayBadge` gets the whole day and filters it by itself.
  const lines = planStaffingLines(day, items, plan.chucDanh, plan.lichCa);
  // A suspension counts even without a reason; only the box with the reason needs `lyDo`.
  const isStopped = !!day.ngung;
  // `every` is true for an empty list, so a day without tasks gets the note that there are none,
  // but not the one about forecasts.
  return (
    <View>
      <View style={[hrmLayout.spread, styles.head]}>
        <Text accessibilityRole="header" weight="bold" size={15} color={NC.text.primary} style={hrmLayout.shrink}>
          {`${formatWeekdayDate(day.ngay)} · ${items.length} việc`}
        </Text>
        {badge && (
          <View style={[styles.badge, { backgroundColor: BADGE_LOOK[badge.tone].bg }]}>
            <Text weight="semibold" size={12} narrowSize={11} color={BADGE_LOOK[badge.tone].fg}>
              {badge.text}
            </Text>
          </View>
        )}
      </View>
      {!!day.ngung?.lyDo && (
        <View style={styles.box}>
          <Text size={13} color={NC.grey.g700}>
            {day.ngung.lyDo}
          </Text>
        </View>
      )}
      {lines.length > 0 && (
        <View style={styles.box}>
          {lines.map(({ key, text, red }) => (
            <Text key={key} size={13} narrowSize={12} color={red ? NC.error.dark : NC.grey.g700}>
              {text}
            </Text>
          ))}
        </View>
      )}
      {!items.length && (
        <Text size={13} color={NC.grey.g500} style={styles.note}>
          Không có việc cố định ngày này
        </Text>
      )}
      <SteadyRows>
        {items.map((item, index) => {
          // Needs both: a forecast has no task to open, and a created item without an id has
          // nothing to navigate to. In either case the card gets no `onPress`.
          const taskId = isMade(item) && item.congViecId;
          return (
            <PlanItemCard
              key={keyOf(item, index)}
              item={item}
              isStopped={isStopped}
              titles={plan.chucDanh}
              onPress={taskId ? () => onOpenTask(taskId) : undefined}
            />
          );
        })}
      </SteadyRows>
      {!isStopped && !items.every(isMade) && (
        <Text size={12} color={NC.grey.g500} style={styles.note}>
          Việc dự kiến chỉ để xem. Tới ngày sinh việc, quản lý giao được.
        </Text>
      )}
      {canOpenRoster && (
        <CButton
          variant="outline"
          title={`Xếp ca ngày ${formatDayMonth(day.ngay)} ›`}
          onPress={onOpenRoster}
          style={hrmLayout.inset}
          testID="PlanDayDetail#roster"
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  head: { paddingHorizontal: 16, paddingBottom: 8 },
  badge: { flexShrink: 1, paddingHorizontal: 10, paddingVertical: 3, borderRadius: 999 },
  box: { gap: 4, marginHorizontal: 16, marginBottom: 8, padding: 12, borderRadius: 12, backgroundColor: NC.grey.g200 },
  note: { paddingHorizontal: 16, paddingBottom: 12 },
});
