/*
 * Draws one attendance record as a card whose upper part is a button and whose lower part holds
 * the details. `recordLook` chooses the icon, the colours and the status once, and the parts of
 * the row take them from there, so they agree. The card doesn't hold its own open state: a tap
 * calls `onToggle`, and the parent answers with `expanded`.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { HrmIcon, HrmIconChip, type HrmIconName, HrmStatusPill, Text, useWindowWidth } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { hrmPalette } from '@/theme/hrmPalette';
import { HRM_OVERTIME_CHIP_BG, HRM_OVERTIME_NAVY, TONE_CHIP_BG, TONE_ICON_COLOR, TONE_TEXT } from '@/theme/hrmTones';
import { formatVnTime, formatWorkHours, vnWeekday } from '@/utils/vietnamTime';
import type { Shift } from '../shiftsApi';
import { recordLook, recordTimes, type RecordLook } from './attendanceRecords';

type Props = { record: Shift; expanded: boolean; onToggle: () => void };

/** One shift of the month; a tap shows its times and which proofs they have. */
export function AttendanceRecordRow({ record, expanded, onToggle }: Props) {
  const look = recordLook(record);
  // Overtime has a navy outside the tone table, so it is checked before `accent`, which is 'info'
  // for plain overtime but 'purple' for overtime on leave.
  const color = look.isOvertime ? HRM_OVERTIME_NAVY : TONE_ICON_COLOR[look.accent];
  // Zero hours are a recorded value and are shown; a plain truth test would hide them as if they
  // were missing.
  const hasHours = typeof record.actualHours === 'number';
  // On a narrow screen the times need the space of the decoration.
  const narrow = useWindowWidth((width) => width < 360);
  return (
    <View style={[styles.card, { borderColor: expanded ? color : 'transparent' }]}>
      <Pressable
        testID={`AttendanceRecordRow#${record.id}`}
        accessibilityRole="button"
        aria-expanded={expanded}
        style={({ pressed }) => [styles.row, narrow && styles.narrow, pressed && hrmLayout.pressedRow]}
        onPress={onToggle}
      >
        <View style={styles.day}>
          <Text weight="bold" size={18} narrowSize={16}>
            {Number(record.date.slice(8, 10))}
          </Text>
          <Text size={11} color="on-surface-variant">
            {vnWeekday(record.date)}
          </Text>
        </View>
        {!narrow && <View style={styles.line} />}
        <HrmIconChip
          icon={look.icon}
          color={color}
          background={look.isOvertime ? HRM_OVERTIME_CHIP_BG : TONE_CHIP_BG[look.accent]}
          size={narrow ? 28 : 36}
        />
        <View style={hrmLayout.fill}>
          <Text weight="semibold" size={14} narrowSize={13} numberOfLines={2}>
            {record.snapshot?.name || 'Ca làm việc'}
            {record.attendanceLayers?.selfie === true && (
              <>
                {' '}
                <HrmIcon name="camera" size={13} color={TONE_ICON_COLOR.success} />
              </>
            )}
          </Text>
          <Text size={12} color="on-surface-variant" numberOfLines={1}>
            {recordTimes(record)}
          </Text>
        </View>
        <View style={styles.figures}>
          {hasHours && (
            <Text weight="semibold" size={13} color={look.isOvertime ? HRM_OVERTIME_NAVY : undefined}>
              {formatWorkHours(record.actualHours)}
            </Text>
          )}
          <StatusChip {...look} />
        </View>
      </Pressable>
      {expanded && <Details record={record} />}
    </View>
  );
}

/**
 * 'overtime' isn't an `HrmTone`, so its chip is drawn here in navy. Past this test TypeScript
 * narrows `chip` to `HrmTone`, which is what the pill is given.
 */
const StatusChip = ({ chip, status }: RecordLook) =>
  chip === 'overtime' ? (
    <View style={styles.overtime}>
      <Text weight="medium" size={11} color={HRM_OVERTIME_NAVY}>
        {status}
      </Text>
    </View>
  ) : (
    <HrmStatusPill label={status} tone={chip} />
  );

/**
 * Mounted only while the row is open. The three proofs are shown if the record has
 * `attendanceLayers`, even when the values in it are missing; without that object, a line says
 * that the shift has no attendance record.
 */
function Details({
  record: { actualCheckIn, actualCheckOut, actualHours, attendanceLayers: layers },
}: Pick<Props, 'record'>) {
  // A '—' for missing hours is turned into an empty text below, because `DetailCell` greys out
  // only empty values and would give a dash the colour of a real one.
  const hours = formatWorkHours(actualHours);
  return (
    <View style={styles.details}>
      <View style={styles.cells}>
        <DetailCell label="Vào ca" value={formatVnTime(actualCheckIn)} color={TONE_TEXT.success} />
        <DetailCell label="Ra ca" value={formatVnTime(actualCheckOut)} color={TONE_TEXT.brand} />
        <DetailCell label="Tổng giờ" value={hours === '—' ? '' : hours} color={HRM_OVERTIME_NAVY} />
      </View>
      {layers ? (
        <>
          <View style={hrmLayout.wrap}>
            <LayerChip icon="location-outline" label="GPS" passed={layers.gps} />
            <LayerChip icon="qr-code-outline" label="QR" passed={layers.qr} />
            <LayerChip icon="camera-outline" label="Selfie" passed={layers.selfie} />
          </View>
          <View style={hrmLayout.row}>
            <HrmIcon name="map-outline" size={14} />
            <Text size={12} color="on-surface-variant">
              Vị trí điểm danh · đang cập nhật
            </Text>
          </View>
        </>
      ) : (
        <Text size={12} color="on-surface-variant">
          Ca chưa có bản ghi chấm công.
        </Text>
      )}
    </View>
  );
}

/** A missing value is an empty text. */
const DetailCell = ({ label, value, color }: { label: string; value: string; color: string }) => (
  <View style={styles.cell}>
    <Text size={11} color="on-surface-variant">
      {label}
    </Text>
    <Text weight="semibold" size={14} color={value ? color : 'outline'}>
      {value || '—'}
    </Text>
  </View>
);

type LayerProps = {
  icon: HrmIconName;
  label: string;
  /** Missing if the service doesn't say. */ passed?: boolean | null;
};

function LayerChip({ icon, label, passed }: LayerProps) {
  // Three cases, not two: true is a passed proof, false a missed one, and null or undefined one
  // that the service didn't tell. Testing `!passed` alone would mix up the last two.
  const isUntold = typeof passed !== 'boolean';
  // With `passed` false the chip has a neutral fill and the plain label 'QR'; with undefined it
  // has an outline and the label 'QR –'.
  const look = isUntold ? styles.untold : passed ? styles.passed : styles.missed;
  return (
    <View style={[styles.layer, look]}>
      <HrmIcon name={icon} size={13} color={TONE_ICON_COLOR[passed ? 'success' : 'neutral']} />
      <Text weight="medium" size={12} color={passed ? TONE_TEXT.success : 'on-surface-variant'}>
        {isUntold ? `${label} –` : label}
      </Text>
    </View>
  );
}

/**
 * The card's border is 1.5 wide in both states and only changes from transparent to coloured, so
 * opening a card doesn't move its content. The card's padding is 0 because the row and the details
 * bring their own.
 */
const styles = StyleSheet.create({
  card: { ...hrmLayout.card, marginBottom: 10, padding: 0, borderWidth: 1.5 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 10, padding: 12, borderRadius: 11 },
  narrow: { gap: 6, paddingHorizontal: 8 },
  day: { width: 28, alignItems: 'center' },
  line: { width: 1, alignSelf: 'stretch', backgroundColor: hrmPalette['surface-variant'] },
  figures: { maxWidth: '34%', alignItems: 'flex-end', gap: 4 },
  overtime: { paddingHorizontal: 8, paddingVertical: 2, borderRadius: 999, backgroundColor: HRM_OVERTIME_CHIP_BG },
  details: { gap: 10, padding: 12, borderTopWidth: 1, borderTopColor: hrmPalette['surface-variant'] },
  cells: { flexDirection: 'row', gap: 8 },
  cell: {
    flex: 1,
    alignItems: 'center',
    gap: 2,
    paddingVertical: 8,
    borderRadius: 10,
    backgroundColor: hrmPalette['surface-container-low'],
  },
  layer: { ...hrmLayout.row, gap: 4, paddingHorizontal: 10, paddingVertical: 4, borderWidth: 1, borderRadius: 999 },
  passed: { borderColor: 'transparent', backgroundColor: TONE_CHIP_BG.success },
  missed: { borderColor: 'transparent', backgroundColor: TONE_CHIP_BG.neutral },
  untold: { borderColor: hrmPalette['outline-variant'], backgroundColor: hrmPalette['surface-container-lowest'] },
});
