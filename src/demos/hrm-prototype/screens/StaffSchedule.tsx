/*
 * Shows one week of shifts: a strip of seven days on top and, below it, a card for each shift of
 * the selected day. The selected date is the only state; a tap in the strip or on the today button
 * sets it, and heading, count and cards follow from it. Days and shifts are joined by the day of
 * the month, in two separate tables: one draws the strip and its marks, the other supplies the
 * cards. A shift that hasn't started offers a button to the QR scan screen.
 */
import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import {
  ActionButton,
  EmptyState,
  Figure,
  Heading,
  IconButton,
  layout,
  Lines,
  Panel,
  Pill,
  ProtoFrame,
  PShadow,
  PT,
  Sign,
  StaffBar,
  Text,
  TopBar,
} from '../kit';
import { useProtoNav } from '../protoNavigation';
import { BRANCH } from '../protoPeople';

const { primary, domain, status, grey, text } = PT.color;

/**
 * Day of the month, used as the initial selection, as the target of the today button and for the
 * highlight in the strip. It has to be one of the dates in SCHEDULE_WEEK, or the heading would
 * start out empty.
 */
const SCHEDULE_TODAY = 20;

/** The mock-up's week. The screen marks a leave with "P". */
const SCHEDULE_WEEK = [
  { day: 'T2', date: 19, shifts: ['S'], hasLeave: false },
  { day: 'T3', date: 20, shifts: ['S'], hasLeave: false },
  { day: 'T4', date: 21, shifts: ['C'], hasLeave: false },
  { day: 'T5', date: 22, shifts: ['S'], hasLeave: false },
  { day: 'T6', date: 23, shifts: [], hasLeave: true },
  { day: 'T7', date: 24, shifts: [], hasLeave: false },
  { day: 'CN', date: 25, shifts: [], hasLeave: false },
];

/**
 * The keys double as the allowed status values of a shift, so a new status added here is accepted
 * by the type at once and brings its label and colours along.
 */
const SCHEDULE_STATUS = {
  completed: { label: 'Hoàn thành', hex: status.completed, bg: status.completedBg },
  working: { label: 'Đang làm việc', hex: domain.attendance, bg: domain.attendanceBg },
  scheduled: { label: 'Chưa bắt đầu', hex: status.dayoff, bg: status.dayoffBg },
  absent: { label: 'Vắng mặt', hex: status.late, bg: status.lateBg },
};

/**
 * The id is the React key of the card and must be unique within a day. The three optional texts
 * fill in as the shift goes on: a scheduled one has none, a working one has its check-in.
 */
type ProtoScheduleShift = {
  id: number;
  name: string;
  time: string;
  location: string;
  status: keyof typeof SCHEDULE_STATUS;
  checkin?: string;
  checkout?: string;
  hours?: string;
};

/**
 * Name, time and place shared by several entries below, which spread them and add what differs.
 */
const MORNING = { name: 'Ca sáng', time: '06:00 – 14:00', location: BRANCH };
const AFTERNOON = { name: 'Ca chiều', time: '14:00 – 22:00', location: 'Velm Nguyễn Đình Chiểu' };

/**
 * Keyed by the date numbers of SCHEDULE_WEEK. Days without shifts have no entry, here 23 to 25.
 * The hours are typed in, not computed, so they must match the times: 05:58 to 14:03 is 8h 05p. A
 * shift added here also needs its letter in the week table, since the strip doesn't read this map.
 */
const SCHEDULE_SHIFTS_BY_DATE = new Map<number, ProtoScheduleShift[]>([
  [19, [{ id: 1, ...MORNING, status: 'completed', checkin: '05:58', checkout: '14:03', hours: '8h 05p' }]],
  [20, [{ id: 2, ...MORNING, status: 'working', checkin: '05:58' }]],
  [21, [{ id: 3, ...AFTERNOON, status: 'scheduled' }]],
  [22, [{ id: 4, ...MORNING, status: 'scheduled' }]],
]);

/**
 * Read-only, as the screen just looks days up. Passing a map replaces the cards but not the marks
 * in the strip.
 */
type Props = { shiftsByDate?: ReadonlyMap<number, ProtoScheduleShift[]> };

export default function StaffSchedule({ shiftsByDate = SCHEDULE_SHIFTS_BY_DATE }: Props) {
  const [selected, setSelected] = useState(SCHEDULE_TODAY);
  // A day without an entry becomes an empty list, so it shows the empty state just like a day
  // whose list is empty.
  const shifts = shiftsByDate.get(selected) ?? [];
  // Undefined when the date isn't part of the week, and the heading then falls back to an empty
  // title. Date 20 gives "T3, 20/05".
  const day = SCHEDULE_WEEK.find(({ date }) => date === selected);

  // Both the today button and the shift count use the today style, whose automatic left margin
  // pushes them to the right edge. The count is left out when there are no shifts, because the
  // empty state already says so.
  return (
    <ProtoFrame
      header={
        <>
          <TopBar>
            <Text accessibilityRole="header" size={20} weight="bold" color={text.primary} style={layout.fill}>
              Lịch làm việc
            </Text>
            <IconButton icon="solar:calendar-bold-duotone" label="Chọn ngày" color={primary.main} />
          </TopBar>
          <View style={styles.week}>
            <Sign icon="solar:alt-arrow-left-bold-duotone" size={18} color={grey.g500} />
            <Text size={12} weight="semibold" color={text.primary} style={layout.shrink}>
              Tuần 19/05 – 25/05/2026
            </Text>
            <Sign icon="solar:alt-arrow-right-bold-duotone" size={18} color={grey.g500} />
            <Pressable
              accessibilityRole="button"
              hitSlop={12}
              onPress={() => setSelected(SCHEDULE_TODAY)}
              style={styles.today}
            >
              <Text size={13} weight="bold" color={primary.main}>
                Hôm nay
              </Text>
            </Pressable>
          </View>
          <WeekStrip selected={selected} onSelect={setSelected} />
        </>
      }
      footer={<StaffBar active="schedule" />}
    >
      <Heading title={day ? `${day.day}, ${day.date}/05` : ''}>
        {shifts.length > 0 && (
          <Text size={12} color={grey.g500} style={styles.today}>
            {`${shifts.length} ca làm việc`}
          </Text>
        )}
      </Heading>
      {shifts.length === 0 && (
        <EmptyState
          iconName="solar:calendar-bold-duotone"
          title="Không có ca làm việc"
          description="Ngày nghỉ hoặc chưa được phân ca"
        />
      )}
      {shifts.map((shift) => (
        <ScheduledShift key={shift.id} {...shift} />
      ))}
    </ProtoFrame>
  );
}

/**
 * Under each date come a "P" for leave and then one mark per shift code; the dash appears only
 * when there is neither. So 19 shows "S", 23 shows "P" and 24 shows the dash. The code is the
 * React key, so a day can't list the same code twice.
 */
const WeekStrip = ({ selected, onSelect }: { selected: number; onSelect: (date: number) => void }) => (
  <View style={styles.strip}>
    {SCHEDULE_WEEK.map(({ day, date, shifts, hasLeave }) => {
      // Selection takes precedence over the today colour: 20 is white while selected and gets the
      // primary colour once another day is picked.
      const isSelected = date === selected;
      return (
        <Pressable
          key={date}
          accessibilityRole="button"
          aria-selected={isSelected}
          onPress={() => onSelect(date)}
          style={[styles.cell, isSelected && styles.selected]}
        >
          <Text size={11} color={isSelected ? 'rgba(255,255,255,0.75)' : grey.g500}>
            {day}
          </Text>
          <Text
            size={17}
            weight="bold"
            color={isSelected ? '#FFFFFF' : date === SCHEDULE_TODAY ? primary.main : text.primary}
          >
            {date}
          </Text>
          <View style={styles.marks}>
            {hasLeave && <Mark letter="P" color={domain.leave} bg={domain.leaveBg} isSelected={isSelected} />}
            {shifts.map((code) => (
              <Mark
                key={code}
                letter={code}
                color={domain.attendance}
                bg={domain.attendanceBg}
                isSelected={isSelected}
              />
            ))}
            {!hasLeave && shifts.length === 0 && (
              <Text size={10} color={isSelected ? 'rgba(255,255,255,0.4)' : grey.g400}>
                –
              </Text>
            )}
          </View>
        </Pressable>
      );
    })}
  </View>
);

/**
 * On a selected cell the mark drops its own colours for white on translucent white, to stay
 * readable on the primary background.
 */
const Mark = (props: { letter: string; color: string; bg: string; isSelected: boolean }) => (
  <View style={[styles.mark, { backgroundColor: props.isSelected ? 'rgba(255,255,255,0.25)' : props.bg }]}>
    <Text size={8} weight="bold" color={props.isSelected ? '#FFFFFF' : props.color} style={styles.letter}>
      {props.letter}
    </Text>
  </View>
);

/**
 * The status prop is renamed to state because status already names the palette here. It picks the
 * pill's label and colours, and only "scheduled" adds the check-in button.
 */
function ScheduledShift({ name, time, location, status: state, checkin, checkout, hours }: ProtoScheduleShift) {
  const goProto = useProtoNav();
  const { label, hex, bg } = SCHEDULE_STATUS[state];
  const places = [
    { icon: 'solar:clock-circle-bold-duotone', value: time },
    { icon: 'solar:map-point-bold-duotone', value: location },
  ];
  // Missing values stay in the list, so the three columns keep their places. Each one without a
  // value shows a grey dash, and an empty string counts as missing too. The working shift on 20
  // shows 05:58 and two dashes.
  const facts = [
    { caption: 'Check in', value: checkin, icon: 'solar:login-bold-duotone' },
    { caption: 'Check out', value: checkout, icon: 'solar:logout-bold-duotone' },
    { caption: 'Số giờ', value: hours, icon: 'solar:clock-square-bold-duotone' },
  ];
  return (
    <Panel shadow="card">
      <View style={layout.row}>
        <Lines size={16} title={name}>
          {places.map(({ icon, value }) => (
            <View key={icon} style={layout.row}>
              <Sign icon={icon} size={14} color={grey.g500} />
              <Text size={12} color={grey.g600} style={layout.shrink}>
                {value}
              </Text>
            </View>
          ))}
        </Lines>
        <Pill text={label} color={hex} bg={bg} />
      </View>
      <View style={[layout.columns, layout.ruled]}>
        {facts.map(({ caption, value, icon }) => (
          <Figure
            key={caption}
            plain
            labelFirst
            size={15}
            sign={<Sign icon={icon} size={12} color={value ? domain.attendance : grey.g400} />}
            label={caption}
            labelColor={grey.g500}
            value={value || '—'}
            color={value ? text.primary : grey.g400}
          />
        ))}
      </View>
      {state === 'scheduled' && <ActionButton label="Check In Ngay" onPress={() => goProto('STAFF-QR-SCAN')} />}
    </Panel>
  );
}

/**
 * The letter's line height equals the mark's height of 12, which centres the tiny text vertically.
 * The minimum height of 14 for the marks row keeps cells with a dash as tall as those with a mark.
 */
const styles = StyleSheet.create({
  week: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: 16,
    paddingTop: 10,
    backgroundColor: PT.color.bg.paper,
  },
  today: { marginLeft: 'auto' },
  strip: {
    flexDirection: 'row',
    gap: 4,
    paddingHorizontal: 12,
    paddingVertical: 12,
    backgroundColor: PT.color.bg.paper,
  },
  cell: {
    flex: 1,
    alignItems: 'center',
    gap: 2,
    paddingVertical: 8,
    borderWidth: 1,
    borderColor: 'rgba(30,72,143,0.10)',
    borderRadius: 12,
    backgroundColor: PT.color.bg.paper,
  },
  selected: { borderColor: primary.main, backgroundColor: primary.main, ...PShadow.primary },
  marks: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 2, minHeight: 14 },
  mark: { width: 18, height: 12, alignItems: 'center', justifyContent: 'center', borderRadius: 2 },
  letter: { lineHeight: 12 },
});
