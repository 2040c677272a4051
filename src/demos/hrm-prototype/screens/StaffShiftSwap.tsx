/*
 * Lets an employee propose a shift swap in three steps: choose an own shift, choose a colleague's
 * shift, and confirm; a closing view then says that the proposal was sent. `StaffShiftSwap` owns
 * the step number and both choices, while the step components get them as props and report presses
 * through callbacks. The button to the next step stays disabled until the current choice exists,
 * so the later steps can count on it. The shifts come from constant tables, and sending only moves
 * on to the closing view.
 */
import ArrowLeft from 'lucide-react-native/icons/arrow-left';
import ArrowRight from 'lucide-react-native/icons/arrow-right';
import Check from 'lucide-react-native/icons/check';
import CircleAlert from 'lucide-react-native/icons/circle-alert';
import Clock from 'lucide-react-native/icons/clock';
import Repeat from 'lucide-react-native/icons/repeat';
import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { initialsOf } from '@/utils/initials';
import {
  ActionButton,
  Caption,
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
  SentLine,
  SentView,
  Sign,
  SignTile,
  Text,
  TextTile,
} from '../kit';
import { useProtoNav } from '../protoNavigation';
import { PEOPLE } from '../protoPeople';

const { primary, domain, status, grey, text } = PT.color;

/**
 * The keys also define which templates a shift may have, so a new template starts with an entry
 * here. The times are only displayed, never calculated with: "18:00–02:00" runs past midnight
 * without special treatment.
 */
const TIMES = { 'Ca sáng': '06:00–14:00', 'Ca chiều': '14:00–22:00', 'Ca tối': '18:00–02:00' };

/**
 * `id` alone decides whether a shift is the chosen one. `date` is day and month with a slash
 * between them, which `MyShifts` relies on when it splits off the day.
 */
type SwapShift = { id: string; date: string; dow: string; template: keyof typeof TIMES };
/**
 * The type of `template` makes a misspelt name a compile error, and it keeps the result assignable
 * to `SwapShift`, which a plain string would not be.
 */
const shift = (id: string, date: string, dow: string, template: SwapShift['template']) => ({ id, date, dow, template });

/**
 * The ids must be unique, as they are both the React keys and the values compared to find the
 * chosen row.
 */
const MY_SHIFTS: SwapShift[] = [
  shift('s1', '28/05', 'T4', 'Ca sáng'),
  shift('s2', '29/05', 'T5', 'Ca chiều'),
  shift('s3', '30/05', 'T6', 'Ca sáng'),
  shift('s4', '31/05', 'T7', 'Ca tối'),
  shift('s5', '02/06', 'T2', 'Ca sáng'),
  shift('s6', '03/06', 'T3', 'Ca chiều'),
  shift('s7', '04/06', 'T4', 'Ca sáng'),
  shift('s8', '05/06', 'T5', 'Ca tối'),
  shift('s9', '06/06', 'T6', 'Ca chiều'),
  shift('s10', '07/06', 'T7', 'Ca sáng'),
];

/**
 * Shift ids must be unique across all colleagues, not just within one: the selection is compared
 * by shift id alone, so a shared id would mark two rows as chosen. The names are React keys and
 * must differ as well.
 */
const COLLEAGUES = [
  {
    ...PEOPLE[33],
    shifts: [
      shift('cs1', '28/05', 'T4', 'Ca chiều'),
      shift('cs2', '30/05', 'T6', 'Ca chiều'),
      shift('cs6', '02/06', 'T2', 'Ca tối'),
    ],
  },
  {
    ...PEOPLE[37],
    shifts: [
      shift('cs3', '28/05', 'T4', 'Ca tối'),
      shift('cs4', '29/05', 'T5', 'Ca sáng'),
      shift('cs7', '04/06', 'T4', 'Ca chiều'),
    ],
  },
  {
    ...PEOPLE[28],
    shifts: [shift('cs5', '29/05', 'T5', 'Ca chiều'), shift('cs8', '03/06', 'T3', 'Ca sáng')],
  },
  {
    ...PEOPLE[19],
    shifts: [shift('cs9', '31/05', 'T7', 'Ca sáng'), shift('cs10', '05/06', 'T5', 'Ca sáng')],
  },
];

/**
 * A shift doesn't know its owner, so the colleague's name is kept next to it for the summary and
 * the closing view.
 */
type Theirs = { colleague: string; shift: SwapShift };

/**
 * The index is the step number, and the length, 3, stands for "sent". The page checks below use
 * the literals 0, 1 and 2, so another step means changing those too. Titles double as React keys
 * of the progress bar.
 */
const STEPS = ['Chọn ca của bạn', 'Chọn ca muốn đổi', 'Xác nhận đổi ca'];

export default function StaffShiftSwap() {
  const goProto = useProtoNav();
  // 0 to 2 are the pages, and 3 is the closing view. It rises by one per page, and the last button
  // sets it to `STEPS.length`.
  const [step, setStep] = useState(0);
  // Going back changes only `step`, so both choices are still marked when their page is shown
  // again.
  const [mine, setMine] = useState<SwapShift | null>(null);
  const [theirs, setTheirs] = useState<Theirs | null>(null);
  const toSchedule = () => goProto('STAFF-SCHEDULE');

  // Has to stay below the hooks, because React needs the same hooks in the same order on every
  // render. The checks of `mine` and `theirs` also tell TypeScript that neither is null in the
  // texts below.
  if (step === STEPS.length && mine && theirs)
    return (
      <SentView
        icon={Repeat}
        color={domain.swap}
        bg={domain.swapBg}
        title="Đã gửi đề xuất!"
        button="Về Lịch làm"
        onPress={toSchedule}
      >
        <SentLine>{`Đổi ca ${mine.date} với ${theirs.colleague}`}</SentLine>
        <SentLine>Chờ đồng nghiệp phản hồi trong 24 giờ</SentLine>
        <Pill text="Hết hạn sau 24 giờ" size={12} color={status.pending} bg={status.pendingBg} />
      </SentView>
    );

  // The key remounts the frame at each step, so state inside it starts afresh, while the choices
  // survive because they are held above it. The back arrow leaves for the schedule from step 0 and
  // otherwise goes one step back. The progress bar colours parts up to and including the current
  // one: at step 1, two of three.
  return (
    <ProtoFrame
      key={step}
      gap={10}
      header={
        <>
          <ProtoHeader
            centred
            icon={ArrowLeft}
            onBack={() => (step === 0 ? toSchedule() : setStep(step - 1))}
            title={STEPS[step] ?? 'Đổi ca'}
          />
          <View style={styles.progress}>
            {STEPS.map((title, i) => (
              <View key={title} style={[styles.part, i <= step && styles.reached]} />
            ))}
          </View>
        </>
      }
      footer={
        <Footer atLeast={12}>
          {step < 2 ? (
            <ActionButton
              share={1}
              label="Tiếp tục"
              disabled={step === 0 ? !mine : !theirs}
              disabledColor={grey.g500}
              onPress={() => setStep(step + 1)}
            />
          ) : (
            <>
              <OutlineButton share={1} label="Quay lại" onPress={() => setStep(1)} />
              <ActionButton share={2} label="Gửi đề xuất đổi ca" onPress={() => setStep(STEPS.length)} />
            </>
          )}
        </Footer>
      }
    >
      {step === 0 && <MyShifts chosen={mine} onChoose={setMine} />}
      {step === 1 && mine && <TheirShifts mine={mine} chosen={theirs} onChoose={setTheirs} />}
      {step === 2 && mine && theirs && <Summary mine={mine} theirs={theirs} />}
    </ProtoFrame>
  );
}

const Prompt = ({ children }: { children: string }) => (
  <Text size={14} color={grey.g600}>
    {children}
  </Text>
);

/**
 * `onChoose` receives the whole shift, so the parent can pass its state setter directly.
 */
type MyShiftsProps = { chosen: SwapShift | null; onChoose: (shift: SwapShift) => void };

/**
 * Exactly one shift can be chosen: pressing another replaces it, and pressing the same one again
 * keeps it, as there is no way to deselect.
 */
const MyShifts = ({ chosen, onChoose }: MyShiftsProps) => (
  <>
    <Prompt>Chọn ca bạn muốn đổi cho đồng nghiệp:</Prompt>
    {MY_SHIFTS.map((own) => {
      // Before the first choice `chosen?.id` is undefined, which equals no id, so no row is
      // marked.
      const isChosen = own.id === chosen?.id;
      // White is for the filled tile of a chosen date; the grey tile of the others needs the dark
      // text.
      const color = isChosen ? '#FFFFFF' : text.primary;
      return (
        <Choice key={own.id} isChosen={isChosen} onPress={() => onChoose(own)}>
          <View style={[styles.date, isChosen && styles.dateChosen]}>
            <Text size={10} weight="semibold" color={color}>
              {own.dow}
            </Text>
            <Text size={16} weight="bold" color={color} style={styles.number}>
              {own.date.split('/')[0]}
            </Text>
          </View>
          <Lines title={own.template} text={TIMES[own.template]} />
          {isChosen && <Sign icon={Check} size={18} color={domain.swap} />}
        </Choice>
      );
    })}
  </>
);

type TheirShiftsProps = { mine: SwapShift; chosen: Theirs | null; onChoose: (theirs: Theirs) => void };

/**
 * Repeats the own shift at the top, for example "Ca sáng 28/05 (06:00–14:00)", then lists every
 * colleague with their offers. The offers aren't narrowed by the date of the own shift. "Bạn đổi:
 * " is written as a string expression because JSX would drop the space at the end of the line.
 */
const TheirShifts = ({ mine, chosen, onChoose }: TheirShiftsProps) => (
  <>
    <View style={styles.banner}>
      <Sign icon={ArrowRight} size={14} color={domain.swap} />
      <Text size={13} color={domain.swap} style={layout.fill}>
        {'Bạn đổi: '}
        <Text weight="bold">{`${mine.template} ${mine.date} (${TIMES[mine.template]})`}</Text>
      </Text>
    </View>
    <Caption color={grey.g500}>Đồng nghiệp cùng địa điểm</Caption>
    {COLLEAGUES.map(({ name, role, shifts }) => (
      <View key={name} style={styles.colleague}>
        <View style={layout.row}>
          <TextTile round text={initialsOf(name)} color={domain.swap} bg={domain.swapBg} />
          <Lines title={name} text={role} />
        </View>
        {shifts.map((offered) => {
          // Compares only the shift, not the colleague, which works because the ids are unique
          // over the whole list.
          const isChosen = offered.id === chosen?.shift.id;
          return (
            <Choice
              key={offered.id}
              indented
              isChosen={isChosen}
              onPress={() => onChoose({ colleague: name, shift: offered })}
            >
              <Text size={13} weight="bold" color={isChosen ? domain.swap : grey.g600}>
                {offered.date}
              </Text>
              <Lines size={13} title={offered.template} text={TIMES[offered.template]} />
              {isChosen && <Sign icon={Check} size={16} color={domain.swap} />}
            </Choice>
          );
        })}
      </View>
    ))}
  </>
);

type ChoiceProps = { isChosen: boolean; indented?: boolean; onPress: () => void; children: React.ReactNode };

/**
 * The row used by both lists. Later styles win, so `chosen` replaces the border colour and
 * background of `choice`. The border is equally wide in both states, so selecting a row doesn't
 * move its content.
 */
const Choice = ({ isChosen, indented, onPress, children }: ChoiceProps) => (
  <Pressable
    accessibilityRole="button"
    aria-selected={isChosen}
    onPress={onPress}
    style={[styles.choice, indented && styles.indented, isChosen && styles.chosen]}
  >
    {children}
  </Pressable>
);

/**
 * Shows what is given above what is received. It takes non-null values, so the caller renders it
 * only once both choices are made.
 */
const Summary = ({ mine, theirs }: { mine: SwapShift; theirs: Theirs }) => (
  <>
    <Prompt>Kiểm tra lại thông tin:</Prompt>
    <Panel style={styles.summary}>
      <Side who="Bạn" title="Bạn giao" given={mine} />
      <View style={styles.between}>
        <SignTile round icon={Repeat} color="#FFFFFF" bg={domain.swap} tile={32} />
      </View>
      <Side who={initialsOf(theirs.colleague)} title={`Bạn nhận từ ${theirs.colleague}`} given={theirs.shift} />
    </Panel>
    <Note tone="warning" icon={Clock} iconColor={status.pending}>
      {`${theirs.colleague} có 24 giờ để phản hồi. Sau đó đề xuất tự động hết hạn.`}
    </Note>
    <Note icon={CircleAlert}>Cho đến khi nhận thông báo “Đổi ca thành công”, bạn vẫn chịu trách nhiệm với ca gốc.</Note>
  </>
);

/**
 * `who` is the short text in the round tile: "Bạn" for the user, the initials for the colleague.
 */
const Side = ({ who, title, given }: { who: string; title: string; given: SwapShift }) => (
  <View style={styles.side}>
    <TextTile round text={who} color={domain.swap} bg={domain.swapBg} />
    <View style={layout.fill}>
      <Text size={12} weight="bold" color={domain.swap}>
        {title}
      </Text>
      <Text size={15} weight="bold" color={text.primary}>
        {`${given.template} · ${given.date}`}
      </Text>
      <Text size={12} color={grey.g600}>
        {TIMES[given.template]}
      </Text>
    </View>
  </View>
);

/**
 * `summary` removes the padding and clips its content, so that the grey band of `between` reaches
 * the edges of the panel without covering its rounded corners. The parts of the progress bar share
 * the width equally through `flex: 1`.
 */
const styles = StyleSheet.create({
  progress: {
    flexDirection: 'row',
    gap: 4,
    paddingHorizontal: 16,
    paddingVertical: 8,
    backgroundColor: PT.color.bg.paper,
  },
  part: { flex: 1, height: 3, borderRadius: 2, backgroundColor: grey.g300 },
  reached: { backgroundColor: primary.main },
  choice: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 48,
    paddingHorizontal: 12,
    paddingVertical: 8,
    borderWidth: 2,
    borderColor: 'rgba(30,72,143,0.10)',
    borderRadius: 14,
    backgroundColor: PT.color.bg.paper,
  },
  indented: { marginLeft: 48 },
  chosen: { borderColor: domain.swap, backgroundColor: domain.swapBg },
  date: { ...layout.center, width: 44, height: 44, borderRadius: 12, backgroundColor: grey.g300 },
  dateChosen: { backgroundColor: domain.swap },
  number: { lineHeight: 20 },
  banner: { ...layout.row, padding: 12, borderRadius: 12, backgroundColor: domain.swapBg },
  colleague: { gap: 8 },
  summary: { gap: 0, padding: 0, overflow: 'hidden' },
  side: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 14 },
  between: { alignItems: 'center', paddingVertical: 6, backgroundColor: PT.color.bg.neutral },
});
