/*
 * Draws a manager's roster for one week: a strip of days and head counts on top, then lists of the
 * people with a shift, without one and on leave. The lists come in as props with sample data as
 * defaults, and the counts are worked out from them at render time, so figures and rows stay in
 * step. State is limited to the highlighted day and whether the sheet for adding a shift is open.
 * Presses on rows and sheet entries end in a call that names the next screen. The small components
 * at the bottom hold no state and take their handlers from the screen.
 */
import Check from 'lucide-react-native/icons/check';
import ChevronLeft from 'lucide-react-native/icons/chevron-left';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import Circle from 'lucide-react-native/icons/circle';
import Copy from 'lucide-react-native/icons/copy';
import CreditCard from 'lucide-react-native/icons/credit-card';
import Plus from 'lucide-react-native/icons/plus';
import Store from 'lucide-react-native/icons/store';
import Sun from 'lucide-react-native/icons/sun';
import TriangleAlert from 'lucide-react-native/icons/triangle-alert';
import Users from 'lucide-react-native/icons/users';
import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import {
  ActionButton,
  Avatar,
  Caption,
  Gradient,
  IconButton,
  layout,
  Lines,
  Panel,
  Pill,
  ProtoFrame,
  ProtoHeader,
  ProtoSheet,
  PShadow,
  PT,
  QuietButton,
  Sign,
  type SignOf,
  SignTile,
  Text,
} from '../kit';
import { useProtoNav } from '../protoNavigation';
import { BRANCH, PEOPLE } from '../protoPeople';

/**
 * Read once when the module loads and shared by the components and the style sheet below, so
 * replacing PT.color with another object later would not reach them.
 */
const { primary, secondary, domain, status, warning, error, grey, text } = PT.color;

/**
 * One entry per chip, in the order shown. The dates and the today mark are fixed data, not read
 * from the clock, and have to be changed together with the week title in the header. A key has to
 * be unique, since it serves both as React key and as the value of the selected day.
 */
const ROSTER_DAYS = [
  { key: 'mon', label: 'T2', date: 19 },
  { key: 'tue', label: 'T3', date: 20 },
  { key: 'wed', label: 'T4', date: 21, isToday: true },
  { key: 'thu', label: 'T5', date: 22 },
  { key: 'fri', label: 'T6', date: 23 },
  { key: 'sat', label: 'T7', date: 24, isWeekend: true },
  { key: 'sun', label: 'CN', date: 25, isWeekend: true },
];

/**
 * The keys double as the allowed values of Scheduled.shift and as the code printed on the pill.
 * The times are display text that nothing here parses, which is why CG can hold two ranges in one
 * string.
 */
const ROSTER_SHIFTS = {
  CS: { label: 'Ca sáng', time: '07:00 – 12:00' },
  CC: { label: 'Ca chiều', time: '14:00 – 18:00' },
  CT: { label: 'Ca tối', time: '18:00 – 22:00' },
  CG: { label: 'Ca gãy', time: '07:00–11:00 · 17:00–21:00' },
  CF: { label: 'Ca full', time: '08:00 – 17:00' },
};

type Scheduled = {
  id: number;
  name: string;
  position: string;
  /**
   * Tied to the table above, so a row with an unknown code fails type checking instead of breaking
   * the lookup in ScheduledRow. Removing a shift from the table flags the rows that still use it.
   */
  shift: keyof typeof ROSTER_SHIFTS;
  /**
   * Leaving this out means the same as an empty list. The header adds up the entries, while the
   * row prints the first one, so put the most important warning first.
   */
  warnings?: readonly string[];
};
/**
 * The type annotation is needed: without it TypeScript would widen shift to string, and the rows
 * could no longer index ROSTER_SHIFTS.
 */
const ROSTER_SCHEDULED: Scheduled[] = [
  { id: 1, name: PEOPLE[21].name, position: 'NV phục vụ', shift: 'CS' },
  { id: 2, name: PEOPLE[61].name, position: 'Phụ bếp', shift: 'CS' },
  {
    id: 3,
    name: PEOPLE[44].name,
    position: 'Barista',
    shift: 'CC',
    warnings: ['Vi phạm gap 12h (ca trước kết thúc 02:00)'],
  },
  { id: 4, name: PEOPLE[15].name, position: 'Thu ngân', shift: 'CS' },
  { id: 5, name: PEOPLE[52].name, position: 'Bếp trưởng', shift: 'CF' },
  { id: 6, name: PEOPLE[33].name, position: 'NV phục vụ', shift: 'CT' },
];

/**
 * The ids carry on from the scheduled list, with 7 to 9 here and 10 to 11 for leave, so nobody in
 * the sample data appears under two ids or shares one.
 */
const ROSTER_UNSCHEDULED = [
  { id: 7, name: PEOPLE[28].name, position: 'Barista' },
  { id: 8, name: PEOPLE[37].name, position: 'NV phục vụ' },
  { id: 9, name: PEOPLE[55].name, position: 'Tạp vụ' },
];

/**
 * Both leave fields are printed as they stand: leaveType goes into the pill and leaveRange beside
 * it. Neither is used to work anything out.
 */
const ROSTER_ON_LEAVE = [
  { id: 10, name: PEOPLE[45].name, position: 'NV phục vụ', leaveType: 'Phép năm', leaveRange: 'Cả ngày' },
  { id: 11, name: PEOPLE[70].name, position: 'NV phục vụ', leaveType: 'Phép ốm', leaveRange: 'Cả ngày' },
];

/**
 * Two of the types are inferred from the sample lists, so adding a field to the samples also makes
 * it required of a caller that passes its own list.
 */
type Props = {
  scheduled?: Scheduled[];
  unscheduled?: typeof ROSTER_UNSCHEDULED;
  onLeave?: typeof ROSTER_ON_LEAVE;
};

/**
 * The defaults apply to a prop that is left out or undefined. An empty array is kept as it is, and
 * then that section loses both its heading and its rows.
 */
export default function ManagerRoster({
  scheduled = ROSTER_SCHEDULED,
  unscheduled = ROSTER_UNSCHEDULED,
  onLeave = ROSTER_ON_LEAVE,
}: Props) {
  const goProto = useProtoNav();
  // Added to the offset of the floating button, which is positioned absolutely and so must clear
  // the system area itself: an inset of 34 puts it 50 + 34 = 84 from the bottom.
  const { bottom } = useSafeAreaInsets();
  // Holds a key from ROSTER_DAYS. The start value matches the entry marked as today, and a value
  // that is missing from the table would leave no chip highlighted.
  const [day, setDay] = useState('wed');
  // Set by the floating button, and cleared by the sheet's own close request, by its cancel button
  // and by leaveSheet.
  const [isAdding, setIsAdding] = useState(false);
  // Handed to the scheduled rows. It passes a screen name and nothing about the row that was
  // pressed.
  const edit = () => goProto('PROTOTYPE-SCREEN-MANAGER-SHIFT-EDIT');
  // Shared by three places: the manual entry of the sheet, the whole unscheduled row and the
  // button inside that row.
  const pick = () => goProto('PROTOTYPE-SCREEN-MANAGER-SHIFT-PICKER');
  // Returns a handler instead of running at once, so it can wrap a navigation call inside onPress.
  // Calling it with the brackets of the handler as well would navigate during rendering.
  const leaveSheet = (open: () => void) => () => {
    // Closing comes before navigating so that, if this screen stays mounted behind the next one,
    // the sheet isn't still open on the way back.
    setIsAdding(false);
    open();
  };

  // People on leave count towards the total. The sample lists give 6 + 3 + 2 = 11, so the header
  // reads 6/11. This assumes that a person is in one list at a time, because nothing here removes
  // duplicates.
  const total = scheduled.length + unscheduled.length + onLeave.length;
  // Adds up warnings, not people: a row with two of them adds 2, and a row without the field adds
  // 0. The sample data gives 1, and at 0 the header drops the figure together with its divider.
  const warnings = scheduled.reduce((sum, row) => sum + (row.warnings?.length ?? 0), 0);

  // The list conditions compare the length with 0 rather than using the length itself, because a
  // bare 0 outside a Text is an error in React Native. In the day strip, key is split off before
  // the spread, since React keeps it for itself and doesn't hand it to DayChip.
  return (
    <ProtoFrame
      gap={8}
      bottom={156}
      header={
        <>
          <ProtoHeader icon={ChevronLeft} onBack={() => goProto('PROTOTYPE-SCREEN-MANAGER-HOME')} title="Phân ca">
            <View style={styles.store}>
              <Sign icon={Store} size={12} color={grey.g600} />
              <Text size={12} color={grey.g600}>
                {BRANCH}
              </Text>
            </View>
          </ProtoHeader>
          <View style={styles.band}>
            <View style={layout.spread}>
              {/* The mock-up has only one week, so these buttons do nothing. */}
              <IconButton label="Tuần trước" icon={ChevronLeft} size={18} color={grey.g600} />
              <Text size={14} weight="bold" color={text.primary}>
                Tuần 19 – 25/05/2026
              </Text>
              <IconButton label="Tuần sau" icon={ChevronRight} size={18} color={grey.g600} />
            </View>
            <View style={styles.days}>
              {ROSTER_DAYS.map(({ key, ...each }) => (
                <DayChip key={key} {...each} selected={key === day} onPress={() => setDay(key)} />
              ))}
            </View>
          </View>
          <View style={[styles.band, styles.counts]}>
            <Count icon={Users} iconColor={primary.main} value={`${scheduled.length}/${total}`} label="NV làm" />
            <View style={styles.parting} />
            <Count icon={CreditCard} iconColor={grey.g500} value={unscheduled.length} label="chưa xếp" />
            {warnings > 0 && (
              <>
                <View style={styles.parting} />
                <Count
                  icon={TriangleAlert}
                  iconColor={warning.dark}
                  value={warnings}
                  label="cảnh báo"
                  color={warning.dark}
                />
              </>
            )}
          </View>
        </>
      }
      over={
        <>
          <Pressable
            accessibilityRole="button"
            accessibilityLabel="Tạo ca làm việc"
            onPress={() => setIsAdding(true)}
            style={[styles.float, { bottom: 50 + bottom }]}
          >
            <Gradient colors={[primary.dark, primary.main]} style={styles.add}>
              <Sign icon={Plus} size={26} color="#FFFFFF" />
            </Gradient>
          </Pressable>
          <ProtoSheet modal visible={isAdding} onClose={() => setIsAdding(false)}>
            <Caption>Tạo ca làm việc</Caption>
            <Panel row border={PT.color.divider} shadow="none" onPress={leaveSheet(pick)}>
              <SignTile icon={Plus} color={primary.main} bg={domain.attendanceBg} />
              <Lines title="Xếp ca thủ công" text="Chọn 1 NV, 1 ngày và ca mẫu" />
              <Sign icon={ChevronRight} size={18} color={grey.g400} />
            </Panel>
            <Panel
              row
              border={PT.color.divider}
              shadow="none"
              onPress={leaveSheet(() => goProto('PROTOTYPE-SCREEN-MANAGER-COPY-WEEK'))}
            >
              <SignTile icon={Copy} color={domain.swap} bg={secondary.lighter} />
              <Lines title="Sao chép tuần" text="Copy lịch tuần đã ổn định sang tuần mới" />
              <Sign icon={ChevronRight} size={18} color={grey.g400} />
            </Panel>
            <QuietButton label="Hủy" onPress={() => setIsAdding(false)} />
          </ProtoSheet>
        </>
      }
    >
      {scheduled.length > 0 && (
        <SectionTitle
          icon={Check}
          swatch={domain.attendance}
          title="Đã xếp ca"
          count={scheduled.length}
          color={domain.attendance}
          bg={domain.attendanceBg}
        />
      )}
      {scheduled.map((row) => (
        <ScheduledRow key={row.id} {...row} onPress={edit} />
      ))}
      {unscheduled.length > 0 && (
        <SectionTitle
          icon={Plus}
          swatch={grey.g400}
          title="Chưa xếp ca"
          count={unscheduled.length}
          color={grey.g600}
          bg={grey.g200}
        />
      )}
      {unscheduled.map(({ id, name, position }) => (
        <Panel key={id} row noRole stripe={grey.g400} onPress={pick}>
          <View style={styles.unscheduled}>
            <Avatar name={name} />
          </View>
          <Lines lines={1} title={name} text={position} textColor={grey.g500} />
          <ActionButton small icon={Plus} label="Xếp ca" color={primary.dark} bg={primary.lighter} onPress={pick} />
        </Panel>
      ))}
      {onLeave.length > 0 && (
        <SectionTitle
          icon={Circle}
          swatch={domain.leave}
          title="Nghỉ phép"
          count={onLeave.length}
          color={domain.leave}
          bg={domain.leaveBg}
        />
      )}
      {onLeave.map(({ id, name, position, leaveType, leaveRange }) => (
        <Panel key={id} row stripe={domain.leave} bg={status.dayoffBg} shadow="none">
          <View style={styles.away}>
            <Avatar name={name} />
          </View>
          <Lines lines={1} title={name} text={position} textColor={grey.g500}>
            <View style={layout.row}>
              <Pill icon={Sun} text={leaveType} color={domain.leave} bg={domain.leaveBg} />
              <Text size={12} color={grey.g600}>
                {leaveRange}
              </Text>
            </View>
          </Lines>
        </Panel>
      ))}
    </ProtoFrame>
  );
}

type DayProps = {
  label: string;
  date: number;
  /**
   * Missing on ordinary days, which the chip treats as false.
   */
  isToday?: boolean;
  isWeekend?: boolean;
  selected: boolean;
  onPress: () => void;
};

/**
 * Colours follow a fixed order of precedence: selected beats today, and today beats weekend. A
 * weekend turns the label red but leaves the date in the normal text colour.
 */
function DayChip({ label, date, isToday, isWeekend, selected, onPress }: DayProps) {
  // Null lets the ?? below fall through to the ordinary colours. On today's chip this colour wins
  // over the weekend red, unless the chip is selected, when both texts are white.
  const plain = isToday ? primary.dark : null;
  // Later styles win, so selected has to come after today for the strong background to show. The
  // dot is laid out on all chips and merely gets its colour on today's unselected one, which keeps
  // the chips equally high. At the start, today is also selected, so no dot is visible.
  return (
    <Pressable
      accessibilityRole="button"
      aria-selected={selected}
      onPress={onPress}
      style={[styles.day, isToday && styles.today, selected && styles.selected]}
    >
      <Text size={10} weight="bold" color={selected ? '#FFFFFF' : (plain ?? (isWeekend ? error.main : grey.g600))}>
        {label}
      </Text>
      <Text size={16} weight="bold" color={selected ? '#FFFFFF' : (plain ?? text.primary)}>
        {date}
      </Text>
      <View style={[styles.dot, isToday && !selected && styles.shown]} />
    </Pressable>
  );
}

/**
 * The value may be a ready-made string because the first figure is a fraction such as 6/11.
 */
type CountProps = { icon: SignOf; iconColor: string; value: string | number; label: string; color?: string };

/**
 * With the default grey, the number is set in the stronger text colour and the label stays grey.
 * Another colour, like that of the warnings, applies to both. The default is recognised by
 * comparing the colour, so passing the same grey explicitly gives the same result.
 */
const Count = ({ icon, iconColor, value, label, color = grey.g600 }: CountProps) => (
  <View style={styles.count}>
    <Sign icon={icon} size={14} color={iconColor} />
    <Text size={12} color={color}>
      <Text weight="bold" color={color === grey.g600 ? text.primary : color}>
        {value}
      </Text>
      {` ${label}`}
    </Text>
  </View>
);

/**
 * Here swatch fills the icon tile, while color and bg belong to the pill with the count.
 */
type TitleProps = { icon: SignOf; swatch: string; title: string; count: number; color: string; bg: string };

/**
 * Prints the count it is given and doesn't check for zero; the screen leaves the whole heading out
 * when a list is empty. Capitals are made here, so callers pass normal case: "Nghỉ phép" becomes
 * "NGHỈ PHÉP".
 */
const SectionTitle = ({ icon, swatch, title, count, color, bg }: TitleProps) => (
  <View style={[layout.row, styles.section]}>
    <SignTile icon={icon} color="#FFFFFF" bg={swatch} tile={20} size={12} />
    <Text accessibilityRole="header" size={12} weight="bold" color={grey.g600}>
      {title.toUpperCase()}
    </Text>
    <Pill text={count} color={color} bg={bg} />
  </View>
);

/**
 * Takes the fields of a roster row spread out as props. The empty default for warnings lets the
 * length checks below run without testing for undefined.
 */
function ScheduledRow({ name, position, shift, warnings = [], onPress }: Scheduled & { onPress: () => void }) {
  // Cannot miss for typed data, since shift is a key of the table. CS gives the pill "CS • Ca
  // sáng" with 07:00 – 12:00 beside it.
  const { label, time } = ROSTER_SHIFTS[shift];
  // A row with warnings gets a coloured stripe and one extra line with the first warning. Passing
  // undefined leaves the stripe to Panel's own default.
  return (
    <Panel row stripe={warnings.length ? warning.main : undefined} onPress={onPress}>
      <Avatar name={name} />
      <Lines lines={1} title={name} text={position} textColor={grey.g500}>
        <View style={layout.wrap}>
          <Pill text={`${shift} • ${label}`} color={domain.attendance} bg={domain.attendanceBg} />
          <Text size={12} color={grey.g600}>
            {time}
          </Text>
        </View>
        {warnings.length > 0 && (
          <View style={[layout.ruled, layout.row, styles.warning]}>
            <Sign icon={TriangleAlert} size={13} color={warning.dark} />
            <Text size={12} color={warning.dark} style={layout.shrink}>
              {warnings[0]}
            </Text>
          </View>
        )}
      </Lines>
      <Sign icon={ChevronRight} size={18} color={grey.g400} />
    </Panel>
  );
}

/**
 * Where a shared style is spread, it comes first so that the values after it win, as with the
 * padding of band. The float style has no bottom offset, because that depends on the safe area and
 * is added at render time.
 */
const styles = StyleSheet.create({
  store: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  band: { ...layout.band, paddingHorizontal: 12, paddingVertical: 6 },
  days: { flexDirection: 'row', gap: 4 },
  day: { flex: 1, alignItems: 'center', paddingTop: 5, paddingBottom: 4, borderRadius: 12 },
  today: { backgroundColor: primary.lighter },
  selected: { backgroundColor: primary.main },
  dot: { width: 4, height: 4, borderRadius: 2 },
  shown: { backgroundColor: primary.main },
  counts: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
  count: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  parting: { width: 1, height: 14, backgroundColor: PT.color.divider },
  float: { position: 'absolute', right: 20, zIndex: 10 },
  add: { ...layout.center, width: 56, height: 56, borderRadius: 28, ...PShadow.primary },
  section: { paddingTop: 8 },
  unscheduled: { opacity: 0.7 },
  away: { opacity: 0.8 },
  warning: { paddingTop: 6, gap: 4 },
});
