/*
 * Lays out a payslip's figures as titled cards in one scroll view: person, work time, overtime,
 * leave and adjustments, closed by the net pay card. The caller must pass details that exist;
 * within them nearly every field may still be null, so sections without data are dropped and
 * single missing figures become a dash or 0. Rows draw their own divider, so the code tracks which
 * row ends up last in its card. Adjustments reuse the expandable row, and a link leads to the full
 * list filtered by this period.
 */
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { HrmCallout, HrmStatusPill, PressableView, Text } from '@/components/hrm';
import { goHrm } from '@/components/layout/navigation';
import { hrmLayout } from '@/theme/hrmLayout';
import { hrmPalette, type HrmColorRole } from '@/theme/hrmPalette';
import { formatMoneyCompact } from '@/utils/money';
import { PATH } from '@/utils/routePaths';
import { EmployeeStatusPill } from '../employees/EmployeeStatusPill';
import { AdjustmentRow } from './AdjustmentRow';
import { NetPayCard } from './NetPayCard';
import type { Payslip, PayslipDetails } from './payApi';
import { leaveLabel, OT_DAY_TYPE_LABEL } from './payLabels';
import { adjustmentsOf, gradeName } from './payslipRules';

/**
 * The right slot sits in the heading, outside the card; the adjustments section puts its link
 * there.
 */
type SectionProps = { title: string; right?: ReactNode; children: ReactNode };

/**
 * The heading keeps a minimum height, so sections with and without something on the right line up
 * alike.
 */
const Section = ({ title, right, children }: SectionProps) => (
  <View style={styles.section}>
    <View style={styles.heading}>
      <Text accessibilityRole="header" weight="semibold" size={12} color="on-surface-variant" style={styles.capitals}>
        {title}
      </Text>
      {right}
    </View>
    <View style={styles.card}>{children}</View>
  </View>
);

/**
 * Beyond the label all is optional, and an empty note or value draws nothing, not even an empty
 * text.
 */
type RowProps = {
  label: string;
  note?: string;
  value?: string;
  valueColor?: HrmColorRole;
  /**
   * Drawn after the value, or in its place when there is none, as with the employee's status pill.
   */
  trailing?: ReactNode;
  /**
   * Drops the divider. The caller has to set it, since a row doesn't know its neighbours.
   */
  last?: boolean;
  /**
   * Tints the background and also changes the label's colour; the value's colour is set
   * separately.
   */
  highlighted?: boolean;
};

/**
 * The label column fills the free width while the value may shrink, so a long value wraps at the
 * right instead of pushing the label out.
 */
const DetailRow = ({ label, note, value, valueColor, trailing, last, highlighted }: RowProps) => (
  <View style={[styles.row, !last && hrmLayout.divided, highlighted && styles.highlighted]}>
    <View style={hrmLayout.fill}>
      <Text weight="medium" size={14} color={highlighted ? 'success-strong' : 'on-surface'}>
        {label}
      </Text>
      {!!note && (
        <Text size={12} color="on-surface-variant">
          {note}
        </Text>
      )}
    </View>
    {!!value && (
      <Text weight="semibold" size={14} color={valueColor} style={styles.value}>
        {value}
      </Text>
    )}
    {trailing}
  </View>
);

/**
 * For a list of 3, index 2 is the last. Used inside map, so the list is never empty here.
 */
const isLast = (at: number, list: readonly unknown[]) => at === list.length - 1;

/** The figures of one period. */
export function PayslipSections({ payslip, details }: { payslip: Payslip; details: PayslipDetails }) {
  const { employeeName, employeeCode, employeeStatus, totalWorkDays, regularHours } = details;
  // The service may send null as well as leave the field out; both become an empty list, which
  // hides the section.
  const otHours = details.otHours ?? [];
  const leaveDays = details.leaveDays ?? [];
  // Takes the whole payslip and not just the details, because entries from prior periods sit on
  // the payslip itself.
  const adjustments = adjustmentsOf(payslip);
  const grade = gradeName(details);
  const baseSalary = details.salaryGrade?.baseSalary?.amount;
  // Checks the type and not truthiness, so a salary of 0 still gets its row. It also decides the
  // dividers: with a grade and no salary the grade row is last, and with neither it is the regular
  // hours row.
  const hasSalary = typeof baseSalary === 'number';
  // The parameter's name must match the one the adjustments screen reads from its route, or the
  // list would open unfiltered. The id is encoded so that characters such as "&" can't break the
  // query string.
  const toAdjustments = () =>
    goHrm(`${PATH.HRM.PAY_ADJUSTMENTS}?targetPeriodId=${encodeURIComponent(payslip.periodId)}`);
  return (
    <ScrollView contentContainerStyle={hrmLayout.content}>
      {payslip.snapshotKind === 'provisional' && (
        <HrmCallout tone="warning" title="Tạm tính">
          {payslip.provisionalBanner || 'Kỳ lương chưa khoá, số liệu có thể thay đổi.'}
        </HrmCallout>
      )}
      {!!(employeeCode || employeeStatus) && (
        <Section title="Nhân viên">
          <DetailRow
            last
            label={employeeName || 'Nhân viên'}
            note={employeeCode ? `Mã NV: ${employeeCode}` : undefined}
            trailing={<EmployeeStatusPill status={employeeStatus} />}
          />
        </Section>
      )}
      <Section title="Công & giờ">
        <DetailRow label="Ngày công" value={`${totalWorkDays ?? '—'} ngày`} />
        <DetailRow label="Giờ công thường" value={`${regularHours ?? '—'} giờ`} last={!grade && !hasSalary} />
        {!!grade && <DetailRow label="Cấp bậc lương" value={grade} last={!hasSalary} />}
        {hasSalary && (
          <DetailRow
            last
            highlighted
            label="Lương cơ bản"
            value={formatMoneyCompact({ num: baseSalary, currency: '₫' })}
            valueColor="success-strong"
          />
        )}
      </Section>
      {otHours.length > 0 && (
        <Section title="Tăng ca">
          {otHours.map(({ dayType, hours, multiplier }, at) => (
            <DetailRow
              key={`${at} ${dayType}`}
              label={OT_DAY_TYPE_LABEL[dayType] ?? dayType}
              value={`${hours ?? '—'} giờ`}
              trailing={<HrmStatusPill label={`x${multiplier ?? '—'}`} tone="info" />}
              last={isLast(at, otHours)}
            />
          ))}
        </Section>
      )}
      {leaveDays.length > 0 && (
        <Section title="Nghỉ phép">
          {leaveDays.map(({ leaveTypeCode, days }, at) => (
            <DetailRow
              key={`${at} ${leaveTypeCode}`}
              label={leaveLabel(leaveTypeCode)}
              value={`${days ?? 0} ngày`}
              last={isLast(at, leaveDays)}
            />
          ))}
        </Section>
      )}
      {adjustments.length > 0 && (
        <Section
          title="Điều chỉnh (BTĐC)"
          right={
            <PressableView testID="Payslip#adjustments" onPress={toAdjustments} hitSlop={12}>
              <Text weight="medium" size={13} color="primary">
                Xem tất cả
              </Text>
            </PressableView>
          }
        >
          {adjustments.map((item, at) => (
            <AdjustmentRow key={item.id} showInlineDetails item={item} last={isLast(at, adjustments)} />
          ))}
        </Section>
      )}
      <NetPayCard note="Số thực nhận lấy từ hệ thống lương sau khi kỳ chốt số." />
    </ScrollView>
  );
}

/**
 * The card clips its children, so the highlighted row's background stays within the card's
 * outline.
 */
const styles = StyleSheet.create({
  section: { marginHorizontal: 16, marginBottom: 14 },
  heading: { minHeight: 28, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12 },
  capitals: { textTransform: 'uppercase' },
  card: { ...hrmLayout.cardFace, overflow: 'hidden' },
  row: { ...hrmLayout.row, gap: 10, minHeight: 48, paddingHorizontal: 14, paddingVertical: 10 },
  highlighted: { backgroundColor: hrmPalette['success-container'] },
  value: { flexShrink: 1, textAlign: 'right' },
});
