/*
 * Shows a manager two cards about the team's current month: overtime used, with the people near
 * the yearly limit, and people whose leave is running low. Both read from the same dashboard
 * query, and its figures are only formatted here, not calculated. Each card tells missing data
 * from an empty list: the first gets a text that the data is being updated, the second a text that
 * nobody is concerned. The smaller pieces below, such as the person row and the notice, are shared
 * by the cards or exported for use elsewhere.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { HrmAvatarInitials, HrmIcon, HrmIconChip, HrmStatusPill, PressableView, Text } from '@/components/hrm';
import { goHrm } from '@/components/layout/navigation';
import { hrmLayout } from '@/theme/hrmLayout';
import {
  HRM_OVERTIME_CHIP_BG,
  HRM_OVERTIME_NAVY,
  type HrmTone,
  TONE_CHIP_BG,
  TONE_ICON_COLOR,
  TONE_TEXT,
} from '@/theme/hrmTones';
import { PATH } from '@/utils/routePaths';
import { dashboardNumber, wholePercent } from '../../reports/dashboardFigures';
import type { TeamDashboard } from '../../reports/reportsApi';
import { useThisMonthsDashboard } from '../useThisMonthsDashboard';

/**
 * `teamCards` may be null or absent in the dashboard; without `NonNullable` its cards couldn't be
 * looked up by name.
 */
type TeamCards = NonNullable<TeamDashboard['teamCards']>;

/** The team's overtime and leave this month, as calculated by the service. */
export function ManagerMonthCards() {
  // Undefined while loading and after a first load that failed. The cards are drawn all the same,
  // with their notice in place of figures.
  const cards = useThisMonthsDashboard().data?.teamCards;
  return (
    <View>
      <OvertimeMonth month={cards?.overtimeMonth} />
      <LowLeaveBalance low={cards?.lowLeaveBalance} />
    </View>
  );
}

function OvertimeMonth({ month }: { month: TeamCards['overtimeMonth'] }) {
  // An absent list counts as empty. That matters only when `month` exists, since otherwise the
  // updating text is shown.
  const people = month?.employeesNearLimit ?? [];
  return (
    <MonthCard
      icon={<HrmIconChip icon="time" color={HRM_OVERTIME_NAVY} background={HRM_OVERTIME_CHIP_BG} />}
      title="Tăng ca tháng này"
      link="Xem báo cáo"
      onPressLink={() => goHrm(PATH.HRM.OT_REPORT)}
    >
      {month ? (
        <>
          <View style={hrmLayout.wrap}>
            <Text weight="bold" size={28} narrowSize={26}>
              {`${dashboardNumber(month.totalHours)}h`}
            </Text>
            <Text size={13} color="on-surface-variant" style={styles.unit}>
              giờ đã dùng
            </Text>
            <Change percent={month.deltaPercent} />
          </View>
          <Caption>NV gần chạm giới hạn năm</Caption>
          {people.map(({ employeeId, employeeName, percentUsed }, index) => (
            <PersonMetricRow
              key={employeeId}
              name={employeeName}
              value={wholePercent(percentUsed)}
              tone="warning"
              last={index === people.length - 1}
            />
          ))}
          {!people.length && <PendingDataRowFlat text="Không có nhân sự nào gần chạm giới hạn OT năm." />}
        </>
      ) : (
        <PendingDataRowFlat text="Dữ liệu tăng ca tháng đang được cập nhật." />
      )}
    </MonthCard>
  );
}

/** The change since last month. Less overtime is shown as good news. */
function Change({ percent }: { percent: number | null | undefined }) {
  // Hides the pill for an unknown change and also for a change of exactly 0, for which neither
  // arrow would be right.
  if (!percent) return null;
  const isMore = percent > 0;
  // The label drops the sign, so the arrow and the tone must carry it: -12.4 becomes 12% with a
  // downward arrow in the success tone.
  return (
    <HrmStatusPill
      size="md"
      icon={isMore ? 'arrow-up' : 'arrow-down'}
      tone={isMore ? 'warning' : 'success'}
      label={`${Math.abs(Math.round(percent))}% so tháng trước`}
    />
  );
}

/**
 * The people come from the service already selected; the threshold is only shown in the caption,
 * not applied here. Without a threshold the caption has a dash in its place.
 */
function LowLeaveBalance({ low }: { low: TeamCards['lowLeaveBalance'] }) {
  const people = low?.employees ?? [];
  return (
    <MonthCard
      icon={<HrmIconChip icon="sunny" tone="purple" />}
      title="Quỹ phép cần lưu ý"
      link="Xem cả đội"
      onPressLink={() => goHrm(PATH.HRM.LEAVE_TEAM_BALANCES)}
    >
      {low ? (
        <>
          <Caption>{`Còn dưới ${low.thresholdDays ?? '—'} ngày phép`}</Caption>
          {people.map(({ employeeId, employeeName, remainingDays }, index) => (
            <PersonMetricRow
              key={employeeId}
              name={employeeName}
              value={`${dashboardNumber(remainingDays)} ngày`}
              tone="purple"
              last={index === people.length - 1}
            />
          ))}
          {!people.length && <PendingDataRowFlat text="Không có nhân sự nào dưới ngưỡng quỹ phép." />}
        </>
      ) : (
        <PendingDataRowFlat text="Số dư phép theo từng nhân sự đang được cập nhật." />
      )}
    </MonthCard>
  );
}

/**
 * The link is required, so a card can't be made without a way to the full figures.
 */
type CardProps = { icon: ReactNode; title: string; link: string; onPressLink: () => void; children: ReactNode };

/**
 * The common frame of both cards: the title takes the free width and pushes the link to the right
 * edge. The title is announced as a header to screen readers.
 */
const MonthCard = ({ icon, title, link, onPressLink, children }: CardProps) => (
  <View style={[hrmLayout.card, styles.card]}>
    <View style={hrmLayout.row}>
      {icon}
      <Text accessibilityRole="header" weight="bold" size={15} narrowSize={14} style={hrmLayout.fill}>
        {title}
      </Text>
      <PressableView style={styles.link} pressedStyle={hrmLayout.pressed} onPress={onPressLink}>
        <Text weight="semibold" size={13} narrowSize={12} color="primary">
          {link}
        </Text>
      </PressableView>
    </View>
    {children}
  </View>
);

/**
 * Takes a plain text only. The capitals come from the style, so callers write it in normal case.
 */
const Caption = ({ children }: { children: string }) => (
  <Text weight="semibold" size={11} color="on-surface-variant" style={styles.caption}>
    {children}
  </Text>
);

type PersonProps = { name: string; value: string; tone: HrmTone; last?: boolean };

/**
 * Draws a line below itself unless it is the last. `last` is false by default, so a list has to
 * mark its final row, as the cards do by comparing the index with the length.
 */
export const PersonMetricRow = ({ name, value, tone, last = false }: PersonProps) => (
  <View style={[styles.person, !last && hrmLayout.divided]}>
    <HrmAvatarInitials name={name} size={36} />
    <Text weight="medium" size={14} narrowSize={13} numberOfLines={2} style={hrmLayout.fill}>
      {name}
    </Text>
    <View style={[styles.value, { backgroundColor: TONE_CHIP_BG[tone] }]}>
      <Text weight="semibold" size={12} color={TONE_TEXT[tone]}>
        {value}
      </Text>
    </View>
  </View>
);

type StatProps = {
  label: string;
  value: string;
  /**
   * Colours the background, and the text as well unless `textTone` is given.
   */
  tone: HrmTone;
  /** Where the text differs from its background. */
  textTone?: HrmTone;
};

/** One of several figures side by side. @public */
export const MiniStat = ({ label, value, tone, textTone = tone }: StatProps) => (
  <View style={[styles.stat, { backgroundColor: TONE_CHIP_BG[tone] }]}>
    <Text weight="bold" size={20} color={TONE_TEXT[textTone]}>
      {value}
    </Text>
    <Text size={12} color={TONE_TEXT[textTone]}>
      {label}
    </Text>
  </View>
);

/**
 * A notice in place of rows, used both for data that is still missing and for a list that is
 * empty. It has its own tinted background and no card, so it can sit inside one.
 */
export const PendingDataRowFlat = ({ text }: { text: string }) => (
  <View style={styles.pending}>
    <HrmIcon name="information-circle-outline" size={18} color={TONE_ICON_COLOR.info} />
    <Text size={13} narrowSize={12} color={TONE_TEXT.info} style={hrmLayout.fill}>
      {text}
    </Text>
  </View>
);

/**
 * The link is at least 48 high although its text is small, which keeps it easy to hit.
 */
const styles = StyleSheet.create({
  card: { gap: 6, paddingTop: 8 },
  link: { minHeight: 48, justifyContent: 'center' },
  unit: { alignSelf: 'center' },
  caption: { marginTop: 4, textTransform: 'uppercase', letterSpacing: 0.4 },
  person: { flexDirection: 'row', alignItems: 'center', gap: 10, paddingVertical: 8 },
  value: { paddingHorizontal: 10, paddingVertical: 4, borderRadius: 12 },
  stat: { ...hrmLayout.fill, alignItems: 'center', padding: 8, borderRadius: 12 },
  pending: { ...hrmLayout.row, padding: 12, borderRadius: 12, backgroundColor: TONE_CHIP_BG.info },
});
