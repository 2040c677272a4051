/*
 * The building blocks of the monthly leave screen: a hero with the month's figures, the calendar
 * with its legend, the reasons that block sending, and the list of chosen days. All of them read
 * the same `leave` object from `useMonthlyLeave` and hand the user's input back through its
 * `press` and `change`. None keeps state of its own, so the figures, the calendar and the list
 * show the same selection.
 */
import { StyleSheet, View } from 'react-native';
import { HrmCallout, HrmChipGroup, HrmGradientHero, HrmSectionCard, RoundIconButton, Text } from '@/components/hrm';
import { hrmPalette } from '@/theme/hrmPalette';
import { HRM_GLASS } from '@/theme/hrmTones';
import { dateAsWritten } from '@/utils/vietnamTime';
import { DAY_COLOR, MonthlyLeaveGrid } from './MonthlyLeaveGrid';
import { fmtDays, monthLabel, prorationText } from './monthlyQuotaRules';
import type { MonthlyLeave } from './useMonthlyLeave';

type Props = { leave: MonthlyLeave };

/**
 * Tests for a number rather than for truth, so that 0 is shown as a figure and only a missing
 * value becomes '--'.
 */
const figure = (days: number | null | undefined) => (typeof days === 'number' ? fmtDays(days) : '--');

/**
 * The hero also renders without a quota: the quota's figures then show '--' and the proration line
 * is left out.
 */
export function MonthHero({ leave: { quota, month, left, chosen } }: Props) {
  const proration = quota && prorationText(quota);
  return (
    <HrmGradientHero
      gradient="leave"
      eyebrow={`Tháng ${monthLabel(month)}`}
      title={`Còn ${figure(left)}/${figure(quota?.effectiveDays)} ngày`}
      footer={
        <View style={styles.heroLines}>
          <Text size={13} color={HRM_GLASS.textStrong}>
            {`Đã chọn ${fmtDays(chosen)} · Chờ duyệt ${figure(quota?.pendingDays)} · Đã duyệt ${figure(quota?.usedDays)}`}
          </Text>
          {!!proration && (
            <Text size={12} color={HRM_GLASS.textStrong}>
              {proration}
            </Text>
          )}
          <Text size={12} color={HRM_GLASS.textSoft}>
            Hạn mức không cộng dồn sang tháng sau.
          </Text>
        </View>
      }
    />
  );
}

/**
 * The chosen and taken colours are the very constants the grid paints with, so a change in
 * `DAY_COLOR` keeps the legend and the calendar in step.
 */
const LEGEND = [
  { label: 'Đang chọn', color: DAY_COLOR.chosen },
  { label: 'Chờ duyệt', color: DAY_COLOR.waiting },
  { label: 'Đã duyệt', color: DAY_COLOR.taken },
];

/**
 * Closed while sending, so the selection can't change under a running request, and while
 * `remaining` is null, when there is no quota to count the days against.
 */
export const Calendar = ({ leave }: Props) => (
  <View style={styles.calendar}>
    <MonthlyLeaveGrid
      month={leave.month}
      today={leave.today}
      selection={leave.selection}
      markers={leave.markers}
      joinDate={leave.joinDate}
      disabled={leave.isSending || leave.remaining === null}
      onPress={leave.press}
    />
    <View style={styles.legend}>
      {LEGEND.map(({ label, color }) => (
        <View key={label} style={styles.legendItem}>
          <View style={[styles.dot, { backgroundColor: color }]} />
          <Text size={12} color="on-surface-variant">
            {label}
          </Text>
        </View>
      ))}
    </View>
  </View>
);

/** Says why the chosen days can't be sent. Above the buttons it is always visible, and moves no day of the calendar. */
export function Refusals({ leave }: Props) {
  // `isOver` and `isOverLimit` share one callout, but only `isOver` adds how much to unselect:
  // with 3 days chosen and 2 remaining it asks to drop 3 - 2 = 1. The `!` on `remaining` relies on
  // `isOver` being true only when `remaining` is a number.
  const { remaining, isOver, isOverLimit, chosen, left, clashes } = leave;
  const month = monthLabel(leave.month);
  // A clash is independent of the quota, so both callouts can appear together. With no reason to
  // refuse, nothing is rendered and the block takes up no space.
  if (!isOverLimit && !isOver && !clashes) return null;
  return (
    <View style={styles.refusals}>
      {(isOverLimit || isOver) && (
        <HrmCallout tone="danger" title={`Vượt hạn mức tháng ${month}`}>
          {`Tháng ${month} còn ${fmtDays(left ?? 0)} ngày.${isOver ? ` Bỏ chọn ${fmtDays(chosen - remaining!)} ngày để gửi đơn.` : ''}`}
        </HrmCallout>
      )}
      {clashes && <HrmCallout tone="danger">Ngày đã chọn đã có đơn nghỉ. Vui lòng bỏ chọn ngày trùng.</HrmCallout>}
    </View>
  );
}

export function ChosenDays({ leave }: Props) {
  // `change` takes a portion to set a day and null to remove it. The remove button and the chips
  // are both disabled during sending, in line with the calendar.
  const { selection, halfDayAllowed, isSending, change } = leave;
  // Object keys keep the order in which days were added. ISO dates sorted as text come out in
  // calendar order, whatever order they were tapped in.
  const days = Object.keys(selection).sort();
  return (
    <HrmSectionCard title="Ngày đang chọn" icon="calendar-outline">
      <View style={styles.chosen}>
        {!days.length && <Text size={14}>--</Text>}
        {days.map((day) => (
          <View key={day} style={styles.chosenDay}>
            <View style={styles.dayLine}>
              <Text weight="medium" size={14}>
                {dateAsWritten(day)}
              </Text>
              <RoundIconButton
                icon="close-circle"
                label={`Bỏ chọn ${day}`}
                size={32}
                iconSize={20}
                disabled={isSending}
                onPress={() => change(day, null)}
              />
            </View>
            {halfDayAllowed && (
              <HrmChipGroup
                items={[
                  { value: 'full', label: 'Cả ngày', disabled: isSending },
                  { value: 'half_morning', label: 'Buổi sáng', disabled: isSending },
                  { value: 'half_afternoon', label: 'Buổi chiều', disabled: isSending },
                ]}
                value={selection[day]}
                onChange={(portion) => change(day, portion)}
              />
            )}
          </View>
        ))}
        <Text size={12} color="on-surface-variant">
          {`${halfDayAllowed ? 'Nửa ngày được trừ 0,5 ngày vào hạn mức, không trừ phép năm. ' : ''}Các ngày không liền nhau được gửi thành từng đơn riêng.`}
        </Text>
      </View>
    </HrmSectionCard>
  );
}

const styles = StyleSheet.create({
  heroLines: { gap: 4 },
  calendar: { marginHorizontal: 6, marginBottom: 12 },
  legend: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 14, paddingTop: 8 },
  legendItem: { flexDirection: 'row', alignItems: 'center', gap: 5 },
  dot: { width: 9, height: 9, borderRadius: 5 },
  refusals: { width: '100%', maxWidth: 640, alignSelf: 'center', paddingTop: 8, marginBottom: -4 },
  chosen: { gap: 10, paddingHorizontal: 16, paddingBottom: 14 },
  chosenDay: { paddingBottom: 6, borderBottomWidth: 1, borderBottomColor: hrmPalette['surface-variant'] },
  dayLine: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', minHeight: 40 },
});
