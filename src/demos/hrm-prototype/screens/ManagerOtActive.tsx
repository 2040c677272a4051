/*
 * Tracks overtime sessions that are running now, with counters that advance every second. The
 * screen holds the sessions in state, and an interval adds a second to each; totals, stage counts,
 * card colours and percentages all follow from those seconds at each render. overtimeStage sorts a
 * session into a stage, and STAGES gives that stage its label and colours. An overrun session can
 * be ended from its card: this stores its id, which opens a confirmation sheet, and confirming
 * removes the session and shows a toast.
 */
import Check from 'lucide-react-native/icons/check';
import CircleAlert from 'lucide-react-native/icons/circle-alert';
import Plus from 'lucide-react-native/icons/plus';
import { useState } from 'react';
import { View } from 'react-native';
import { useInterval } from '@/hooks/useInterval';
import {
  ActionButton,
  Bar,
  Caption,
  DotFace,
  EmptyState,
  Figure,
  FloatButton,
  layout,
  Lines,
  Note,
  OutlineButton,
  Panel,
  Pill,
  ProtoFrame,
  ProtoHeader,
  ProtoSheet,
  PT,
  ReasonField,
  Text,
  Toast,
  useToast,
} from '../kit';
import { useProtoNav } from '../protoNavigation';
import { PEOPLE } from '../protoPeople';
import { formatElapsed, formatHoursDecimal, overtimeStage } from '../protoRules';

const { domain, error, warning, status, grey, text } = PT.color;

/**
 * `elapsedSeconds` is the value everything else is computed from: 5400 is 1h30, 13500 is 3h45 and
 * 15300 is 4h15. `startHour` and `plannedEnd` are labels and are never compared with it. `id`
 * precedes the spread, so a field of that name in a PEOPLE entry would replace it.
 */
const SESSIONS = [
  {
    id: 1,
    ...PEOPLE[21],
    otType: 'Sau ca',
    startHour: '14:00',
    plannedEnd: '16:00',
    elapsedSeconds: 5400,
  },
  {
    id: 2,
    ...PEOPLE[33],
    otType: 'Sau ca',
    startHour: '14:00',
    plannedEnd: '17:45',
    elapsedSeconds: 13500,
  },
  {
    id: 3,
    ...PEOPLE[15],
    otType: 'Ngày nghỉ',
    startHour: '09:00',
    plannedEnd: '13:00',
    elapsedSeconds: 15300,
  },
];
type Session = (typeof SESSIONS)[number];

/**
 * Keys must match what overtimeStage returns, because SessionCard indexes with its result and has
 * no fallback. `bar` colours the face's dot and the progress bar, `figure` the large counter,
 * `color` and `bg` the pill.
 */
const STAGES = {
  overrun: {
    label: 'Vượt 4h',
    border: error.dark,
    bar: error.main,
    color: error.dark,
    bg: error.lighter,
    figure: error.dark,
  },
  warning: {
    label: 'Gần max',
    border: warning.main,
    bar: warning.main,
    color: warning.dark,
    bg: warning.lighter,
    figure: warning.dark,
  },
  normal: {
    label: 'Đang OT',
    border: grey.g300,
    bar: status.working,
    color: status.working,
    bg: status.workingBg,
    figure: domain.overtime,
  },
};

export default function ManagerOtActive({ running = SESSIONS }: { running?: Session[] }) {
  const goProto = useProtoNav();
  // The prop is just the starting point. From then on the ticking copy is the only current one,
  // and a new `running` value has no effect until the screen mounts again.
  const [sessions, setSessions] = useState(running);
  // Keeps the id and not the session, because each tick replaces the session objects: a stored
  // object would freeze the time shown in the sheet.
  const [endingId, setEndingId] = useState<number | null>(null);
  const [toast, showToast] = useToast(2500);
  // The updater works on the latest state it is given and not on `sessions` from an earlier
  // render, so a tick can't bring back a session that was just removed. It counts ticks and
  // doesn't read a clock, so time during which the timer is paused is not added.
  useInterval(
    () => setSessions((now) => now.map((each) => ({ ...each, elapsedSeconds: each.elapsedSeconds + 1 }))),
    1000,
  );

  // Stages are evaluated afresh at each tick, so a session moves from one count to the next by
  // itself. A session has one stage at a time and is therefore not counted under both "Vượt giờ"
  // and "Sắp max".
  const countOf = (stage: keyof typeof STAGES) =>
    sessions.filter(({ elapsedSeconds }) => overtimeStage(elapsedSeconds) === stage).length;
  const overrun = countOf('overrun');
  const nearly = countOf('warning');
  // Starts from 0, so an empty list is fine. The sample begins at 5400 + 13500 + 15300 = 34200
  // seconds, that is 9.5 hours; ending a session takes its time out of this sum.
  const total = sessions.reduce((sum, { elapsedSeconds }) => sum + elapsedSeconds, 0);

  const cancelEnd = () => setEndingId(null);
  // Takes the session as an argument, so the name is still at hand for the toast after the session
  // has left the list. Removing it already makes the sheet's lookup come up empty; resetting
  // endingId as well stops an old id from lingering.
  const confirmForceEnd = ({ id, name }: Session) => {
    setSessions((now) => now.filter((each) => each.id !== id));
    setEndingId(null);
    showToast(`Đã kết thúc OT cho ${name}`);
  };

  return (
    <ProtoFrame
      bottom={110}
      header={
        <ProtoHeader
          boxed
          icon="solar:arrow-left-bold-duotone"
          onBack={() => goProto('MANAGER-HOME')}
          title="Tăng ca đang diễn ra"
          text="Cập nhật mỗi giây"
          right={<Pill dot text={`${sessions.length} đang OT`} color={domain.overtime} bg={domain.overtimeBg} />}
        />
      }
      over={
        <>
          <FloatButton
            icon={Plus}
            label="OT Khẩn cấp"
            bg={domain.overtime}
            shadow="navy"
            onPress={() => goProto('MANAGER-OT-CREATE-FOR-STAFF')}
          />
          {!!toast && <Toast icon={Check} title={toast} />}
          <ForceEndSheet
            session={sessions.find(({ id }) => id === endingId)}
            onCancel={cancelEnd}
            onConfirm={confirmForceEnd}
          />
        </>
      }
    >
      <Panel row bg={domain.overtime}>
        <View style={layout.fill}>
          <Text size={12} color="#FFFFFF">
            Tổng giờ OT hôm nay
          </Text>
          <Text size={28} weight="bold" color="#FFFFFF">
            {formatHoursDecimal(total)}
          </Text>
        </View>
        <View style={layout.row}>
          <Figure value={overrun} label="Vượt giờ" color={overrun ? warning.main : '#FFFFFF'} labelColor="#FFFFFF" />
          <Figure value={nearly} label="Sắp max" color={nearly ? warning.light : '#FFFFFF'} labelColor="#FFFFFF" />
        </View>
      </Panel>
      {overrun > 0 && (
        <Note
          tone="error"
          border={error.dark}
          icon={CircleAlert}
          title={`${overrun} nhân viên đã vượt giới hạn 4h/ngày`}
        />
      )}
      {sessions.length === 0 && (
        <EmptyState
          iconName="solar:clock-circle-bold-duotone"
          title="Không có OT đang diễn ra"
          description="Không có nhân viên nào đang tăng ca lúc này."
        />
      )}
      {sessions.map((session) => (
        <SessionCard
          key={session.id}
          session={session}
          onRemind={() => showToast(`Đã gửi nhắc nhở đến ${session.name}`)}
          onForceEnd={() => setEndingId(session.id)}
        />
      ))}
    </ProtoFrame>
  );
}

type CardProps = { session: Session; onRemind: () => void; onForceEnd: () => void };

/**
 * Holds no timer: it redraws because the parent passes a new session object each second. The
 * reminder button is there in every stage, the button for ending the session only once it is
 * overrun.
 */
function SessionCard({ session, onRemind, onForceEnd }: CardProps) {
  const { img, name, role, otType, elapsedSeconds } = session;
  const stage = overtimeStage(elapsedSeconds);
  const tone = STAGES[stage];
  // Share of the daily limit of 4 hours, or 14400 seconds. 5400 gives 37.5, shown as 38%; 13500
  // gives 93.75, shown as 94%; 15300 would be 106.25 and is cut to 100 so the bar can't overflow.
  // The hours printed beside it are not capped.
  const percent = Math.min((elapsedSeconds / (4 * 3600)) * 100, 100);
  const isOverrun = stage === 'overrun';
  return (
    <Panel border={tone.border}>
      <View style={layout.row}>
        <DotFace img={img} color={tone.bar} />
        <Lines lines={1} title={name} text={`${role} · ${otType}`} />
        <Pill text={tone.label} color={tone.color} bg={tone.bg} />
      </View>
      <View style={layout.row}>
        <View style={layout.fill}>
          <Caption>Đã làm</Caption>
          <Text size={26} weight="bold" color={tone.figure}>
            {formatElapsed(elapsedSeconds)}
          </Text>
        </View>
        <Time label="Bắt đầu" time={session.startHour} />
        <Time label="Dự kiến xong" time={session.plannedEnd} />
      </View>
      <View style={layout.spread}>
        <Text size={12} color={grey.g600}>
          {`${formatHoursDecimal(elapsedSeconds)} / 4h giới hạn ngày`}
        </Text>
        <Text size={12} weight="bold" color={isOverrun ? error.dark : grey.g600}>
          {`${Math.round(percent)}%`}
        </Text>
      </View>
      <Bar parts={[{ share: percent, color: tone.bar }]} />
      <View style={layout.columns}>
        <ActionButton
          share={1}
          icon="solar:bell-bing-bold-duotone"
          label="Nhắc kết thúc"
          color={grey.g700}
          bg={grey.g200}
          onPress={onRemind}
        />
        {isOverrun && (
          <ActionButton
            share={1}
            icon="solar:logout-bold-duotone"
            label="Kết thúc thay"
            color={error.dark}
            bg={error.lighter}
            border={error.dark}
            onPress={onForceEnd}
          />
        )}
      </View>
    </Panel>
  );
}

const Time = ({ label, time }: { label: string; time: string }) => (
  <View>
    <Text size={11} color={grey.g500}>
      {label}
    </Text>
    <Text size={14} weight="bold" color={text.primary}>
      {time}
    </Text>
  </View>
);

/**
 * `session` is undefined while nothing is being ended, and that alone decides whether the sheet is
 * visible. `onConfirm` hands the session back, so the parent needn't look it up again.
 */
type SheetProps = { session?: Session; onCancel: () => void; onConfirm: (session: Session) => void };

/**
 * Stays mounted with `visible` switched, unlike a sheet that its parent mounts on demand. The
 * inner check is still needed, because the contents read the session's name and time. The elapsed
 * time goes on counting while the sheet is open.
 */
const ForceEndSheet = ({ session, onCancel, onConfirm }: SheetProps) => (
  <ProtoSheet modal visible={!!session} veil="rgba(0,31,63,0.48)" onClose={onCancel}>
    {session && (
      <>
        <Lines
          size={17}
          title="Kết thúc OT thay nhân viên"
          text={`${session.name} · Đã làm ${formatElapsed(session.elapsedSeconds)}`}
        />
        <Note tone="error" icon={CircleAlert}>
          Nhân viên đã vượt 4h giới hạn/ngày. Kết thúc ngay để tránh vi phạm BR-01.
        </Note>
        <Caption plain>Lý do kết thúc thay</Caption>
        <ForceEndReason />
        <View style={layout.columns}>
          <OutlineButton share={1} label="Hủy" color={grey.g700} onPress={onCancel} />
          <ActionButton share={1} label="Xác nhận kết thúc" bg={error.dark} onPress={() => onConfirm(session)} />
        </View>
      </>
    )}
  </ProtoSheet>
);

/** The mock-up ignores the reason: the text is lost when the sheet closes. */
function ForceEndReason() {
  // Typing redraws this field alone and not the screen. The tick of the parent doesn't disturb the
  // text either: the component is defined at module level and keeps its place in the tree, so
  // React preserves its state between renders.
  const [reason, setReason] = useState('');
  return (
    <ReasonField
      lines={3}
      value={reason}
      onChange={setReason}
      placeholder="VD: Nhân viên không bấm kết thúc, đã xác nhận qua điện thoại lúc 18:00..."
    />
  );
}
