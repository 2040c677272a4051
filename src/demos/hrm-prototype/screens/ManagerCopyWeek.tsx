/*
 * Walks a manager through copying one week's shift roster to another in three steps: choose the
 * weeks, check the preview, see the result. One step number decides the header, the footer buttons
 * and the body, and the chosen weeks and conflict strategy are kept above the frame, so going back
 * and forth doesn't lose them. The figures in steps 2 and 3 are worked out on each render from the
 * `preview` prop and the strategy. The week cards, section headings and summary lines hold no
 * state and just draw what they are given.
 */
import ArrowRight from 'lucide-react-native/icons/arrow-right';
import Calendar from 'lucide-react-native/icons/calendar';
import Check from 'lucide-react-native/icons/check';
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import ChevronLeft from 'lucide-react-native/icons/chevron-left';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import ChevronUp from 'lucide-react-native/icons/chevron-up';
import CircleAlert from 'lucide-react-native/icons/circle-alert';
import CircleCheck from 'lucide-react-native/icons/circle-check';
import Clock from 'lucide-react-native/icons/clock';
import Info from 'lucide-react-native/icons/info';
import Store from 'lucide-react-native/icons/store';
import TriangleAlert from 'lucide-react-native/icons/triangle-alert';
import Undo2 from 'lucide-react-native/icons/undo-2';
import { type ReactNode, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import {
  ActionButton,
  Avatar,
  Caption,
  Figure,
  Footer,
  layout,
  Lines,
  Note,
  OutlineButton,
  Panel,
  Pill,
  ProtoFrame,
  ProtoHeader,
  PT,
  Row,
  Rows,
  Sign,
  SignTile,
  Steps,
  Text,
} from '../kit';
import { useProtoNav } from '../protoNavigation';
import { BRANCH, MANAGER, PEOPLE } from '../protoPeople';

const { primary, domain, status, success, warning, grey, text } = PT.color;

/**
 * `key` identifies the week in the selection state; the other fields are text to show, and `range`
 * is a ready string, not a pair of dates to calculate with.
 */
type Week = { key: string; label: string; range: string; sub: string; recommended?: boolean };
/**
 * 'last' is also the starting value of `sourceKey`. If it is renamed here but not there, no card
 * starts out selected and the source range is undefined.
 */
const SOURCE_WEEKS: Week[] = [
  { key: 'last', label: 'Tuần trước', range: '12 – 18/05/2026', sub: '32 ca đã ổn định', recommended: true },
  { key: 'current', label: 'Tuần này', range: '19 – 25/05/2026', sub: '28 ca đã xếp' },
];
/**
 * 'next' is tied to the starting value of `targetKey` in the same way. These keys share none with
 * the source weeks, so the same week can't be chosen on both sides.
 */
const TARGET_WEEKS: Week[] = [
  { key: 'next', label: 'Tuần sau', range: '26/05 – 01/06/2026', sub: 'Chưa có ca nào' },
  { key: 'next2', label: 'Tuần sau nữa', range: '02 – 08/06/2026', sub: 'Chưa có ca nào' },
];

/**
 * Serves as the default for the `preview` prop and, through typeof, as its type, so a change of
 * shape here changes what callers must pass. Names are used as React keys for the rows, so a name
 * must not occur twice within one list. In `invalidStaff`, `count` is a number of shifts, while
 * the length of the list is the number of people. The counts in `shiftsToCreate` add up to 32, the
 * same as `totalShifts`.
 */
const COPY_PREVIEW = {
  totalShifts: 32,
  invalidStaff: [
    { name: PEOPLE[55].name, position: 'Tạp vụ', reason: 'NV đã nghỉ việc từ 20/05', count: 5 },
    { name: PEOPLE[37].name, position: 'NV phục vụ', reason: 'Đang thai sản — không xếp ca đêm', count: 3 },
  ],
  conflicts: [
    { name: MANAGER, date: 'T2 26/05', shift: 'CF Ca full' },
    { name: PEOPLE[52].name, date: 'T4 28/05', shift: 'CS Ca sáng' },
    { name: PEOPLE[33].name, date: 'CN 01/06', shift: 'CC Ca chiều' },
  ],
  shiftsToCreate: [
    { name: PEOPLE[21].name, count: 5 },
    { name: PEOPLE[15].name, count: 5 },
    { name: PEOPLE[44].name, count: 4 },
    { name: PEOPLE[28].name, count: 4 },
    { name: PEOPLE[61].name, count: 3 },
    { name: PEOPLE[45].name, count: 5 },
    { name: PEOPLE[70].name, count: 6 },
  ],
};

/**
 * One choice holds for all conflicts at once. The keys are compared as plain strings when the
 * totals are worked out, so renaming one means changing those comparisons and the starting state
 * too. The 3 in both texts is fixed wording that matches the three conflicts in COPY_PREVIEW.
 */
const STRATEGIES = [
  {
    key: 'skip',
    label: 'Bỏ qua xung đột',
    detail: 'Giữ nguyên 3 ca đã có ở tuần đích. Các vị trí xung đột sẽ không được sao chép.',
  },
  {
    key: 'override',
    label: 'Ghi đè lịch cũ',
    detail: 'Thay thế 3 ca đã có bằng ca từ tuần nguồn. Lịch cũ sẽ được lưu trữ để có thể hoàn tác.',
  },
];

/**
 * Read with `step - 1`, since steps count from 1. The total of three is also written out in the
 * subtitles and in the `count` given to Steps, so adding a step means changing those as well.
 */
const STEPS = [
  { title: 'Sao chép tuần', subtitle: 'Bước 1/3 — Chọn tuần' },
  { title: 'Xem trước phiên sao chép', subtitle: 'Bước 2/3 — Kiểm tra' },
  { title: 'Hoàn tất', subtitle: 'Bước 3/3' },
];

/**
 * Passing another `preview` changes the figures and lists of steps 2 and 3. With empty lists for
 * invalid staff and conflicts, their sections disappear and their figures turn grey.
 */
export default function ManagerCopyWeek({ preview = COPY_PREVIEW }: { preview?: typeof COPY_PREVIEW }) {
  const goProto = useProtoNav();
  // Counts from 1 to 3. It is also the frame's key, so a change remounts everything inside the
  // frame; the state here belongs to the component around it and survives.
  const [step, setStep] = useState(1);
  const [sourceKey, setSourceKey] = useState('last');
  const [targetKey, setTargetKey] = useState('next');
  const [strategy, setStrategy] = useState('skip');
  // The staff who can't be scheduled are unfolded at first, as they need the manager's attention,
  // while the longer list of shifts to create starts folded. Both flags outlive the remount
  // between steps, so a section is found again as it was left.
  const [showsInvalid, setShowsInvalid] = useState(true);
  const [showsCreated, setShowsCreated] = useState(false);

  const { totalShifts, invalidStaff, conflicts, shiftsToCreate } = preview;
  // Undefined if no week has the key, which is why step 2 falls back to an empty string for the
  // title it passes to Lines.
  const sourceRange = SOURCE_WEEKS.find(({ key }) => key === sourceKey)?.range;
  const targetRange = TARGET_WEEKS.find(({ key }) => key === targetKey)?.range;
  // Just one of this and `overwritten` can be above zero, as they test for different strategies.
  // Step 3 leaves out the summary line of whichever is zero, and both lines when there are no
  // conflicts.
  const skipped = strategy === 'skip' ? conflicts.length : 0;
  const overwritten = strategy === 'override' ? conflicts.length : 0;
  // Skipping leaves the conflicting places out of the copy, while overriding still fills them.
  // With 32 shifts and 3 conflicts this gives 29 for 'skip' and 32 for 'override'. The button in
  // step 2, the pill above the list and the result in step 3 all read this value, so they change
  // together when the strategy does.
  const created = totalShifts - skipped;
  // Adds up shifts, not people: 5 and 3 make 8, which step 3 shows next to the 2 staff members as
  // "2 (8 ca)". An empty list gives 0.
  const invalidShifts = invalidStaff.reduce((sum, { count }) => sum + count, 0);
  // Shared by the back arrow of step 1 and the button of step 3. In the later steps the header's
  // arrow goes back one step instead of leaving the screen.
  const backToRoster = () => goProto('MANAGER-ROSTER');
  // The empty object keeps the destructuring from throwing if `step` ever falls outside the list;
  // the title is then an empty string and the subtitle undefined.
  const { title = '', subtitle } = STEPS[step - 1] ?? {};

  return (
    <ProtoFrame
      // Remounts at each step, which starts at the top of the page again.
      key={step}
      header={
        <>
          <ProtoHeader
            icon={ChevronLeft}
            onBack={() => (step === 1 ? backToRoster() : setStep(step - 1))}
            title={title}
            text={subtitle}
          />
          <View style={styles.steps}>
            <Steps count={3} current={step} />
          </View>
        </>
      }
      footer={
        <Footer>
          {step === 1 && (
            <ActionButton
              share={1}
              label="Xem trước phiên sao chép"
              endIcon={ChevronRight}
              shadow="primary"
              onPress={() => setStep(2)}
            />
          )}
          {step === 2 && (
            <>
              <ActionButton share={1} label="Quay lại" color={text.primary} bg={grey.g200} onPress={() => setStep(1)} />
              <ActionButton
                share={2}
                icon={Check}
                label={`Sao chép ${created} ca`}
                shadow="primary"
                onPress={() => setStep(3)}
              />
            </>
          )}
          {step === 3 && (
            <ActionButton share={1} icon={ChevronLeft} label="Về Phân ca" shadow="primary" onPress={backToRoster} />
          )}
        </Footer>
      }
    >
      {step === 1 && (
        <>
          <Note edge tone="info" icon={Info}>
            Sao chép toàn bộ lịch ca của 1 tuần đã ổn định sang 1 tuần mới. Hệ thống tự kiểm tra NV còn hợp lệ và quy
            định tuân thủ.
          </Note>
          <Caption>Tuần nguồn (sao chép từ)</Caption>
          {SOURCE_WEEKS.map(({ key, ...week }) => (
            <WeekCard key={key} {...week} selected={key === sourceKey} onSelect={() => setSourceKey(key)} />
          ))}
          <Caption>Tuần đích (sao chép sang)</Caption>
          {TARGET_WEEKS.map(({ key, ...week }) => (
            <WeekCard key={key} {...week} selected={key === targetKey} onSelect={() => setTargetKey(key)} />
          ))}
          <Note icon={Store}>
            Chỉ sao chép trong phạm vi <Text weight="bold">{BRANCH}</Text>. Không hỗ trợ sao chép giữa các địa điểm khác
            nhau.
          </Note>
        </>
      )}

      {step === 2 && (
        <>
          <Panel row>
            <Lines caption="Từ" size={13} lines={1} title={sourceRange ?? ''} />
            <Sign icon={ArrowRight} color={primary.main} />
            <View style={styles.target}>
              <Text size={11} weight="bold" color={grey.g600}>
                SANG
              </Text>
              <Text size={13} weight="bold" color={primary.main} numberOfLines={1}>
                {targetRange}
              </Text>
            </View>
          </Panel>
          <View style={layout.columns}>
            <Figure
              size={24}
              value={totalShifts}
              label="Ca dự kiến"
              color={domain.attendance}
              bg={domain.attendanceBg}
            />
            <Figure
              size={24}
              value={invalidStaff.length}
              label="NV không hợp lệ"
              color={invalidStaff.length ? warning.dark : grey.g500}
              bg={invalidStaff.length ? warning.lighter : grey.g200}
            />
            <Figure
              size={24}
              value={conflicts.length}
              label="Xung đột"
              color={conflicts.length ? status.pending : grey.g500}
              bg={conflicts.length ? status.pendingBg : grey.g200}
            />
          </View>

          {invalidStaff.length > 0 && (
            <SectionToggle
              icon={<Sign icon={TriangleAlert} size={16} color={warning.dark} />}
              title="NV không hợp lệ"
              count={<Pill text={invalidStaff.length} color={warning.dark} bg={warning.lighter} />}
              expanded={showsInvalid}
              onToggle={() => setShowsInvalid(!showsInvalid)}
            />
          )}
          {invalidStaff.length > 0 && showsInvalid && (
            <Rows>
              {invalidStaff.map(({ name, position, reason, count }) => (
                <Row key={name} left={<Avatar size="sm" name={name} />} title={name} text={`· ${position}`}>
                  <Text size={12} color={warning.dark}>
                    {reason}
                  </Text>
                  <Text size={11} color={grey.g500}>
                    {`${count} ca sẽ không được sao chép`}
                  </Text>
                </Row>
              ))}
            </Rows>
          )}

          {conflicts.length > 0 && (
            <>
              <SectionToggle
                icon={<Sign icon={CircleAlert} size={16} color={status.pending} />}
                title="Xung đột với lịch hiện có"
                count={<Pill text={conflicts.length} color={status.pending} bg={status.pendingBg} />}
              />
              <Rows>
                {conflicts.map(({ name, date, shift }) => (
                  <Row
                    key={name}
                    left={<Avatar size="sm" name={name} />}
                    title={name}
                    text={`${date} đã có ${shift}`}
                  />
                ))}
              </Rows>
              <Caption plain>Chiến lược xử lý xung đột (áp dụng cho cả phiên)</Caption>
              {STRATEGIES.map(({ key, label, detail }) => {
                // Exactly one strategy is marked, as the state starts at 'skip' and a press can
                // only replace it with another key, never clear it. Pressing the marked one again
                // changes nothing.
                const selected = key === strategy;
                return (
                  <Panel
                    key={key}
                    row
                    shadow="none"
                    border={selected ? domain.attendance : PT.color.divider}
                    bg={selected ? domain.attendanceBg : undefined}
                    onPress={() => setStrategy(key)}
                  >
                    <View style={[styles.mark, selected && styles.marked]}>
                      {selected && <View style={styles.dot} />}
                    </View>
                    <Lines title={label} text={detail} />
                  </Panel>
                );
              })}
            </>
          )}

          <SectionToggle
            icon={<Sign icon={Check} size={16} color={primary.main} />}
            title="Ca sẽ được tạo"
            count={<Pill text={created} color={domain.attendance} bg={domain.attendanceBg} />}
            expanded={showsCreated}
            onToggle={() => setShowsCreated(!showsCreated)}
          />
          {showsCreated && (
            <Rows>
              {shiftsToCreate.map(({ name, count }) => (
                <Row
                  key={name}
                  left={<Avatar size="sm" name={name} />}
                  title={name}
                  right={<Pill text={`${count} ca`} color={domain.attendance} bg={domain.attendanceBg} />}
                />
              ))}
            </Rows>
          )}
        </>
      )}

      {step === 3 && (
        <>
          <View style={styles.done}>
            <SignTile round icon={CircleCheck} color={success.main} bg={success.lighter} tile={80} size={40} />
            <Text accessibilityRole="header" size={20} weight="bold" color={text.primary} style={layout.textCenter}>
              Đã sao chép thành công
            </Text>
            <Text size={14} color={grey.g600} style={layout.textCenter}>
              {`${created} ca đã được tạo cho tuần ${targetRange}`}
            </Text>
          </View>
          <Rows>
            <Summary label="Ca tạo mới" value={created} color={success.dark} />
            {overwritten > 0 && <Summary label="Ca cũ bị ghi đè" value={overwritten} color={status.pending} />}
            {skipped > 0 && <Summary label="Vị trí bỏ qua (xung đột)" value={skipped} color={grey.g600} />}
            <Summary
              label="NV không hợp lệ"
              value={`${invalidStaff.length} (${invalidShifts} ca)`}
              color={warning.dark}
            />
          </Rows>
          <Note edge tone="info" icon={Clock} title="Có thể hoàn tác trong 24 giờ">
            Hết hạn lúc 09:15 ngày 18/05. Sau đó hoặc khi tuần đích bắt đầu, không thể hoàn tác.
          </Note>
          <OutlineButton icon={Undo2} label="Hoàn tác phiên sao chép" />
        </>
      )}
    </ProtoFrame>
  );
}

/**
 * React keeps `key` for itself and doesn't hand it to the component, so it is taken out of the
 * props. For the same reason the lists in step 1 split it from the rest before spreading the week.
 */
type WeekProps = Omit<Week, 'key'> & { selected: boolean; onSelect: () => void };

/**
 * Used for source and target weeks alike and unaware of which list it is in; the caller decides
 * `selected` by comparing keys. Pressing a card that is already selected sets the same key again,
 * so a list can't end up with nothing chosen.
 */
const WeekCard = ({ label, range, sub, recommended, selected, onSelect }: WeekProps) => (
  <Panel
    row
    shadow="none"
    border={selected ? primary.main : PT.color.divider}
    bg={selected ? primary.lighter : undefined}
    onPress={onSelect}
  >
    <SignTile icon={Calendar} color={selected ? '#FFFFFF' : grey.g600} bg={selected ? primary.main : grey.g200} />
    <View style={layout.texts}>
      <View style={layout.wrap}>
        <Text size={14} weight="bold" color={text.primary}>
          {label}
        </Text>
        {recommended && <Pill size={10} text="KHUYÊN DÙNG" color={success.dark} bg={success.lighter} />}
      </View>
      <Text size={13} color={text.primary}>
        {range}
      </Text>
      <Text size={12} color={grey.g600}>
        {sub}
      </Text>
    </View>
    <View style={[styles.mark, selected && styles.ticked]}>
      {selected && <Sign icon={Check} size={13} color="#FFFFFF" strokeWidth={3} />}
    </View>
  </Panel>
);

/**
 * `icon` and `count` are finished elements, so each section picks its own colours and the heading
 * doesn't need to know them.
 */
type ToggleProps = {
  icon: ReactNode;
  title: string;
  count: ReactNode;
  expanded?: boolean;
  /** Without it the heading can't be pressed. */
  onToggle?: () => void;
};

/**
 * Draws just the heading; the parent holds the open state and renders the rows below it. Without
 * `onToggle`, as for the conflicts, it is announced as a header, can't be pressed and shows no
 * arrow, and the rows beneath are always visible. With it, it is announced as a button along with
 * its expanded state.
 */
const SectionToggle = ({ icon, title, count, expanded, onToggle }: ToggleProps) => (
  <Pressable
    accessibilityRole={onToggle ? 'button' : 'header'}
    aria-expanded={expanded}
    disabled={!onToggle}
    onPress={onToggle}
    style={[layout.row, styles.toggle]}
  >
    {icon}
    <Text size={12} weight="bold" color={text.primary} style={layout.shrink}>
      {title.toUpperCase()}
    </Text>
    {count}
    <View style={layout.fill} />
    {onToggle && <Sign icon={expanded ? ChevronUp : ChevronDown} size={18} color={grey.g500} />}
  </Pressable>
);

/**
 * `value` may be a string because the line for invalid staff joins two numbers into one text,
 * while the other lines pass a plain count.
 */
const Summary = ({ label, value, color }: { label: string; value: string | number; color: string }) => (
  <View style={[layout.spread, styles.summary]}>
    <Text size={13} color={grey.g600} style={layout.shrink}>
      {label}
    </Text>
    <Text size={14} weight="bold" color={color}>
      {value}
    </Text>
  </View>
);

/**
 * `mark` is the empty circle, 24 wide with a radius of 12, shared by the week cards and the
 * strategy options. `marked` and `ticked` come after it in the style arrays, so their border
 * colour replaces the grey one. The strategy options put the small white `dot` inside the circle,
 * the week cards a tick.
 */
const styles = StyleSheet.create({
  steps: { ...layout.band, paddingVertical: 10 },
  target: { flex: 1, alignItems: 'flex-end', gap: 2 },
  mark: { ...layout.center, width: 24, height: 24, borderWidth: 2, borderColor: grey.g300, borderRadius: 12 },
  marked: { borderColor: domain.attendance, backgroundColor: domain.attendance },
  ticked: { borderColor: primary.main, backgroundColor: primary.main },
  dot: { width: 8, height: 8, borderRadius: 4, backgroundColor: '#FFFFFF' },
  toggle: { minHeight: 40 },
  done: { alignItems: 'center', gap: 8, paddingVertical: 24 },
  summary: { minHeight: 44 },
});
