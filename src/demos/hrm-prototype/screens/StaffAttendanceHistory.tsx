/*
 * Lists a month of attendance, one card per day, under three summary tiles. Each record's status
 * key selects a label, colours and an icon from a lookup table, and the card is drawn from that
 * pair. The screen owns the single expanded record, and the rows report taps back to it, so
 * opening one day closes the day that was open. Records and totals are constants in this module,
 * so the expanded record is the only thing that changes.
 */
import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import {
  Figure,
  IconButton,
  layout,
  Lines,
  Panel,
  Pill,
  ProtoFrame,
  ProtoHeader,
  PT,
  Sign,
  SignTile,
  Text,
} from '../kit';
import { DOMAINS } from '../protoDomains';
import { useProtoNav } from '../protoNavigation';

const { primary, secondary, domain, status, grey, text } = PT.color;

/**
 * These totals are written by hand and not computed from HISTORY_RECORDS, so a change to the
 * records does not move them.
 */
const HISTORY_SUMMARY = { totalDays: 20, workDays: 19, lateDays: 1, totalHours: '152h 15p' };

/**
 * Built once when the module loads, with the first tile reading '19/20'. The labels serve as React
 * keys, so they must stay distinct.
 */
const SUMMARY_TILES = [
  {
    label: 'Ngày công',
    value: `${HISTORY_SUMMARY.workDays}/${HISTORY_SUMMARY.totalDays}`,
    icon: 'solar:calendar-bold-duotone',
    hex: domain.attendance,
    bg: domain.attendanceBg,
  },
  {
    label: 'Đi trễ',
    value: `${HISTORY_SUMMARY.lateDays} lần`,
    icon: 'solar:danger-triangle-bold-duotone',
    hex: status.late,
    bg: status.lateBg,
  },
  {
    label: 'Tổng giờ',
    value: HISTORY_SUMMARY.totalHours,
    icon: 'solar:clock-circle-bold-duotone',
    hex: secondary.dark,
    bg: secondary.lighter,
  },
];

/**
 * RecordRow takes label, hex, bg and icon from whichever entry it finds, so each entry needs all
 * four, including the two borrowed from DOMAINS. Changing those shared entries changes this list
 * too.
 */
const HISTORY_STATUS = {
  completed: {
    label: 'Hoàn thành',
    hex: status.completed,
    bg: status.completedBg,
    icon: 'solar:check-circle-bold-duotone',
  },
  working: { label: 'Đang làm', hex: status.working, bg: status.workingBg, icon: 'solar:clock-circle-bold-duotone' },
  late: { label: 'Đi trễ', hex: status.late, bg: status.lateBg, icon: 'solar:danger-triangle-bold-duotone' },
  overtime: DOMAINS.ot,
  leave: DOMAINS.leave,
  dayoff: { label: 'Ngày nghỉ', hex: status.dayoff, bg: status.dayoffBg, icon: 'solar:moon-bold-duotone' },
};

/**
 * The optional fields describe how far a day got: a day off or on leave has none of them, and a
 * shift still running has ci but neither co nor hours.
 */
type HistoryRecord = {
  /**
   * Also the React key of the row, so it must be unique in the list. That holds within a single
   * month.
   */
  date: number;
  day: string;
  shift?: string;
  ci?: string;
  co?: string;
  /**
   * Stored as display text and not worked out from ci and co, so the three must be edited
   * together: 05:58 to 14:03 is '8h 05p'.
   */
  hours?: string;
  /**
   * Limited to the keys of HISTORY_STATUS, so the compiler rejects a status that has no label or
   * colours.
   */
  status: keyof typeof HISTORY_STATUS;
  sub: string;
};

/**
 * Newest day first; the screen draws the array in this order without sorting.
 */
const HISTORY_RECORDS: HistoryRecord[] = [
  { date: 20, day: 'T3', shift: 'Ca sáng', ci: '08:23', status: 'working', sub: 'Đang làm' },
  {
    date: 19,
    day: 'T2',
    shift: 'Ca sáng',
    ci: '05:58',
    co: '14:03',
    hours: '8h 05p',
    status: 'completed',
    sub: '05:58 → 14:03',
  },
  { date: 18, day: 'CN', status: 'dayoff', sub: 'Ngày nghỉ' },
  {
    date: 17,
    day: 'T7',
    shift: 'Ca sáng',
    ci: '06:02',
    co: '18:30',
    hours: '12h 28p',
    status: 'overtime',
    sub: 'Tăng ca 4.5h',
  },
  { date: 16, day: 'T6', status: 'leave', sub: 'Phép năm' },
  {
    date: 15,
    day: 'T5',
    shift: 'Ca sáng',
    ci: '08:15',
    co: '14:05',
    hours: '5h 50p',
    status: 'late',
    sub: 'Đi trễ 15p',
  },
  {
    date: 14,
    day: 'T4',
    shift: 'Ca chiều',
    ci: '13:58',
    co: '22:01',
    hours: '8h 03p',
    status: 'completed',
    sub: '13:58 → 22:01',
  },
  {
    date: 13,
    day: 'T3',
    shift: 'Ca sáng',
    ci: '05:55',
    co: '14:02',
    hours: '8h 07p',
    status: 'completed',
    sub: '05:55 → 14:02',
  },
  {
    date: 12,
    day: 'T2',
    shift: 'Ca sáng',
    ci: '05:59',
    co: '16:00',
    hours: '10h 01p',
    status: 'overtime',
    sub: 'Tăng ca 2h',
  },
  { date: 11, day: 'CN', status: 'dayoff', sub: 'Ngày nghỉ' },
];

export default function StaffAttendanceHistory() {
  const goProto = useProtoNav();
  // Holds the record object itself and is compared by identity. This works because HISTORY_RECORDS
  // is created once; records rebuilt on every render would never match the stored one. Tapping the
  // open record sets null, which closes it.
  const [expanded, setExpanded] = useState<HistoryRecord | null>(null);
  return (
    <ProtoFrame
      gap={8}
      header={
        <>
          <ProtoHeader
            centred
            icon="solar:arrow-left-bold-duotone"
            onBack={() => goProto('STAFF-SETTINGS')}
            title="Lịch sử chấm công"
            text="Tháng 5/2026"
            right={<IconButton icon="solar:calendar-bold-duotone" label="Chọn tháng" color={primary.main} />}
          />
          <View style={[layout.columns, styles.summary]}>
            {SUMMARY_TILES.map(({ label, value, icon, hex, bg }) => (
              <Figure
                key={label}
                top={<Sign icon={icon} size={16} color={hex} />}
                size={16}
                value={value}
                label={label}
                labelColor={grey.g600}
                bg={bg}
              />
            ))}
          </View>
        </>
      }
    >
      {HISTORY_RECORDS.map((record) => (
        <RecordRow
          key={record.date}
          record={record}
          isExpanded={record === expanded}
          onToggle={() => setExpanded(record === expanded ? null : record)}
        />
      ))}
    </ProtoFrame>
  );
}

type RowProps = { record: HistoryRecord; isExpanded: boolean; onToggle: () => void };

/**
 * Keeps no state of its own: the parent decides whether it is expanded. An expanded card takes the
 * status colour as its border and a deeper shadow, but the detail strip also needs a check-in
 * time, so days off and leave days show no strip.
 */
function RecordRow({ record, isExpanded, onToggle }: RowProps) {
  const { label, hex, bg, icon } = HISTORY_STATUS[record.status];
  // Missing values stay undefined here and become a grey dash when drawn. For the 20th, expanding
  // gives 08:23 followed by two dashes. The map below renames label to title so that it does not
  // hide the status label taken above.
  const details = [
    { label: 'Check in', value: record.ci, color: status.completed },
    { label: 'Check out', value: record.co, color: domain.attendance },
    { label: 'Tổng giờ', value: record.hours, color: domain.overtime },
  ];
  return (
    <Panel border={isExpanded ? hex : 'transparent'} shadow={isExpanded ? 'z4' : 'z1'} style={styles.card}>
      <Pressable accessibilityRole="button" aria-expanded={isExpanded} onPress={onToggle} style={styles.head}>
        <View style={styles.day}>
          <Text size={18} weight="bold" color={text.primary}>
            {record.date}
          </Text>
          <Text size={11} color={grey.g500}>
            {record.day}
          </Text>
        </View>
        <View style={styles.rule} />
        <SignTile icon={icon} color={hex} bg={bg} tile={32} />
        <Lines title={record.shift ?? '—'} text={record.sub} textColor={grey.g500} lines={1} />
        <View style={styles.end}>
          {record.hours && (
            <Text size={13} weight="bold" color={record.status === 'overtime' ? domain.overtime : text.primary}>
              {record.hours}
            </Text>
          )}
          <View style={layout.row}>
            <Pill text={label} color={hex} bg={bg} size={9} />
          </View>
        </View>
      </Pressable>
      {isExpanded && record.ci && (
        <View style={[layout.columns, layout.ruled, styles.details]}>
          {details.map(({ label: title, value, color }) => (
            <Figure
              key={title}
              plain
              labelFirst
              size={16}
              label={title}
              labelColor={grey.g500}
              value={value ?? '—'}
              color={value ? color : grey.g400}
              bg={grey.g200}
            />
          ))}
        </View>
      )}
    </Panel>
  );
}

/**
 * The card drops its own gap and padding so that the pressable head reaches the card's edges and
 * the whole strip responds to a tap; head and details bring their own spacing. The fixed widths of
 * day and end keep the columns aligned from row to row.
 */
const styles = StyleSheet.create({
  summary: { paddingHorizontal: 16, paddingVertical: 12, backgroundColor: PT.color.bg.paper },
  card: { gap: 0, padding: 0 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 7, padding: 8, paddingVertical: 10 },
  day: { width: 30, alignItems: 'center' },
  rule: { width: 1, alignSelf: 'stretch', backgroundColor: PT.color.divider },
  end: { width: 80, alignItems: 'flex-end', gap: 3 },
  details: { margin: 10, marginTop: 0 },
});
