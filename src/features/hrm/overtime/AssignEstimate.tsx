/*
 * Shows below the form for assigning overtime what the planned hours mean: a callout with the
 * hours or a warning, a chip for the night allowance and a line with the policy's figures. It
 * works from its props alone and falls back to defaults while the policy is missing.
 */
import { StyleSheet, View } from 'react-native';
import { HrmCallout, HrmStatusPill, Text } from '@/components/hrm';
import { formatClock } from '@/utils/calendarDays';
import type { OtPolicy } from './overtimeApi';
import { DEFAULT_DAY_LIMIT } from './runningOvertime';

type Props = { hours: number | undefined; startTime: Date | null; policy: OtPolicy | null | undefined };

/** What the planned hours mean by the policy; it holds nobody back. */
export function AssignEstimate({ hours, startTime, policy }: Props) {
  if (hours === undefined || !startTime) return null;
  // Without a policy the callout still appears; the line with the figures needs both limits and
  // coefficients.
  const { limits, coefficients, nightAllowance } = policy ?? {};
  const dayLimit = limits?.day_h ?? DEFAULT_DAY_LIMIT;
  // Exactly the limit is still allowed: with a limit of 4, 4 hours pass and 4.5 are over.
  const isOver = hours > dayLimit;
  // Compared as text, which works for times with leading zeros: "22:30" is later than "22:00".
  // `||` also replaces an empty window by the default.
  const isAtNight = formatClock(startTime) >= (nightAllowance?.khung_dem?.slice(0, 5) || '22:00');
  return (
    <>
      <HrmCallout tone={isOver ? 'danger' : 'info'} icon={isOver ? 'warning' : 'time-outline'}>
        <Text weight="semibold" size={14} narrowSize={13}>
          {isOver ? `Vượt trần ${dayLimit}h/ngày` : `${hours} giờ dự kiến`}
        </Text>
        {isAtNight && !isOver && (
          <View style={styles.chip}>
            <HrmStatusPill label="+ Phụ cấp đêm" tone="purple" icon="moon" />
          </View>
        )}
      </HrmCallout>
      {limits && coefficients && (
        <Text size={12} color="on-surface-variant" style={styles.policy}>
          {`Hệ số: ngày thường x${coefficients.ngay_thuong ?? '—'} · cuối tuần x${coefficients.cuoi_tuan ?? '—'} · ngày lễ x${coefficients.ngay_le ?? '—'}. Trần ${limits.day_h ?? '—'}h/ngày · ${limits.month_h ?? '—'}h/tháng · ${limits.year_h ?? '—'}h/năm.`}
          {isAtNight &&
            nightAllowance &&
            ` Khung đêm ${nightAllowance.khung_dem ?? '—'} — phụ cấp ${nightAllowance.phu_cap_dem_pct ?? '—'}%.`}
        </Text>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  chip: { marginTop: 2 },
  policy: { paddingHorizontal: 16, paddingBottom: 14 },
});
