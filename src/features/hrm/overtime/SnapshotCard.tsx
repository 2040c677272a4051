/*
 * Renders the outcome of an overtime request: actual times, the split into day and night hours,
 * the parts around midnight, the payable hours and the kind of day. SnapshotCard first derives
 * what it needs from the request and its snapshot, then passes finished texts to Figure, Line and
 * Heading, which only lay them out. No pay is calculated here: hours and factors are shown as the
 * request carries them, with otCoefficient choosing the factor for the kind of day. Missing values
 * become a dash or leave their block out.
 */
import { StyleSheet, View } from 'react-native';
import { HrmIcon, HrmSectionCard, HrmStatusPill, Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { hrmPalette } from '@/theme/hrmPalette';
import { formatVnTime } from '@/utils/vietnamTime';
import type { OtRequest, OtSnapshot } from './overtimeApi';
import { OT_DAY_KIND_LABEL } from './overtimeLabels';
import { otCoefficient } from './overtimeRules';

/**
 * The service may send null or leave the field out; both mean that the figure isn't known.
 */
type Hours = number | null | undefined;

/**
 * Tests the type and not the truthiness, so that 0 hours count as known and show as "0h" instead
 * of a dash.
 */
const isGiven = (hours: Hours): hours is number => typeof hours === 'number';

/** The hours worked, and what they pay by the policy that was in force then. */
export function SnapshotCard({ data }: { data: OtRequest }) {
  const { snapshot, dayHours, nightHours, payableHours, legalOvertimeType } = data;
  // `??` falls back to the payable hours only if the actual ones are null or undefined; actual
  // hours of 0 stay 0.
  const total = data.actualHours ?? payableHours;
  // Night hours of 0 still get their line, but without the highlight, the extra percent and the
  // allowance note.
  const worksAtNight = (nightHours ?? 0) > 0;
  // Without a snapshot this is null or undefined, and the day line then shows "3h" where it would
  // otherwise show, say, "3h × 1.5".
  const coefficient = snapshot && otCoefficient(snapshot, legalOvertimeType);
  // Left undefined when no night hours were worked, so that "0h" isn't followed by a percentage.
  // With 2 night hours and an extra of 30 the line reads "2h +30%".
  const nightExtra = worksAtNight ? snapshot?.snap_ot_dem_extra_pct : undefined;
  // The flag decides: segments that come without `crossMidnight` are ignored, and a flag without
  // segments gives an empty list, which hides the breakdown.
  const segments = snapshot?.crossMidnight ? (snapshot.segments ?? []) : [];
  // Each block below has its own condition, so a request without a snapshot still shows its times
  // and hours, just without factors and the allowance note.
  return (
    <HrmSectionCard title="Kết quả snapshot" icon="checkmark-done-outline">
      <View style={styles.figures}>
        <Figure label="Bắt đầu thực tế" value={formatVnTime(data.actualStart) || '—'} />
        <Figure label="Kết thúc thực tế" value={formatVnTime(data.actualEnd) || '—'} />
        <Figure label="Tổng thực tế" value={isGiven(total) ? `${total}h` : '—'} />
      </View>
      {(isGiven(dayHours) || isGiven(nightHours)) && (
        <View style={styles.block}>
          <Heading text="Phân tách giờ" />
          {isGiven(dayHours) && (
            <Line
              label="Giờ ban ngày"
              value={isGiven(coefficient) ? `${dayHours}h × ${coefficient}` : `${dayHours}h`}
            />
          )}
          {isGiven(nightHours) && (
            <Line
              label="Giờ ban đêm"
              value={isGiven(nightExtra) ? `${nightHours}h +${nightExtra}%` : `${nightHours}h`}
              color={worksAtNight ? 'info-strong' : undefined}
            />
          )}
        </View>
      )}
      {segments.length > 0 && <SegmentBreakdown segments={segments} />}
      {isGiven(payableHours) && (
        <View style={styles.block}>
          <Line label="Giờ trả công" value={`${payableHours}h`} color="success-strong" />
        </View>
      )}
      {!!legalOvertimeType && (
        <Text size={13} narrowSize={12} color="on-surface-variant" style={styles.note}>
          Loại ngày: <Text weight="bold">{OT_DAY_KIND_LABEL[legalOvertimeType] ?? ''}</Text>
          {snapshot ? ' · Hệ số đã snapshot' : ''}
        </Text>
      )}
      {worksAtNight && snapshot && (
        <Text size={13} narrowSize={12} color="info-strong" style={styles.note}>
          {`Phụ cấp đêm: +${snapshot.snap_phu_cap_dem_pct ?? '—'}% · Khung đêm ${snapshot.snap_khung_dem ?? '—'}`}
        </Text>
      )}
    </HrmSectionCard>
  );
}

/**
 * Takes a finished text, which leaves the choice between a figure and a dash to the caller.
 */
const Figure = ({ label, value }: { label: string; value: string }) => (
  <View style={hrmLayout.fill}>
    <Text size={11} color="on-surface-variant">
      {label}
    </Text>
    <Text weight="bold" size={17} narrowSize={15}>
      {value}
    </Text>
  </View>
);

const Heading = ({ text }: { text: string }) => (
  <Text weight="semibold" size={13} narrowSize={12}>
    {text}
  </Text>
);

/**
 * The colour is optional: callers set it to stress a value, such as the payable hours, and
 * otherwise leave it undefined.
 */
const Line = ({ label, value, color }: { label: string; value: string; color?: string }) => (
  <View style={hrmLayout.spread}>
    <Text size={13} color="on-surface-variant" style={hrmLayout.shrink}>
      {label}
    </Text>
    <Text weight="semibold" size={14} narrowSize={13} color={color}>
      {value}
    </Text>
  </View>
);

/** The parts before and after midnight, which may pay differently. */
const SegmentBreakdown = ({ segments }: { segments: NonNullable<OtSnapshot['segments']> }) => (
  <View style={styles.block}>
    <View style={hrmLayout.row}>
      <HrmIcon name="moon-outline" size={14} />
      <Heading text="Chia phần qua nửa đêm" />
    </View>
    {segments.map(({ legalOvertimeType, hours, factor, payableHours, dayHours, nightHours }, i) => {
      // Gives "Ngày 1h · Đêm 2h" for 1 day hour and 2 night hours. If neither is a number, both
      // entries are false, the joined text is empty and the segment's total is shown instead.
      const split = [isGiven(dayHours) && `Ngày ${dayHours}h`, isGiven(nightHours) && `Đêm ${nightHours}h`];
      // The segments have no id, so their position serves as key. Position also carries meaning:
      // each one after the first is marked as past midnight, so the list must stay in order of
      // time.
      return (
        <View key={i} style={styles.segment}>
          <View style={hrmLayout.spread}>
            <View style={[hrmLayout.row, hrmLayout.shrink]}>
              <Text weight="medium" size={13} style={hrmLayout.shrink}>
                {OT_DAY_KIND_LABEL[legalOvertimeType] ?? ''}
              </Text>
              {i > 0 && <HrmStatusPill label="Qua đêm" tone="info" />}
            </View>
            <Text weight="medium" size={13} style={styles.figure}>{`${hours ?? '—'}h × ${factor ?? '—'}`}</Text>
          </View>
          <View style={hrmLayout.spread}>
            <Text size={12} color="on-surface-variant" style={hrmLayout.shrink}>
              {split.filter(Boolean).join(' · ') || `Tổng ${hours ?? '—'}h`}
            </Text>
            <Text
              weight="medium"
              size={12}
              color="success-strong"
              style={styles.figure}
            >{`Trả công ${payableHours ?? '—'}h`}</Text>
          </View>
        </View>
      );
    })}
  </View>
);

/**
 * `figure` keeps the numbers at full width while the labels beside them give way in a narrow row.
 */
const styles = StyleSheet.create({
  figures: { flexDirection: 'row', gap: 8, paddingHorizontal: 16, paddingVertical: 8 },
  block: {
    gap: 6,
    marginHorizontal: 16,
    paddingVertical: 10,
    borderTopWidth: 1,
    borderTopColor: hrmPalette['surface-variant'],
  },
  segment: { gap: 2, padding: 10, borderRadius: 8, backgroundColor: hrmPalette['surface-container-low'] },
  figure: { flexShrink: 0 },
  note: { paddingHorizontal: 16, paddingBottom: 12 },
});
