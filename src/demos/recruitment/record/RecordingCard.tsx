/*
 * Runs a simulated take and shows the saved recordings of the user and of others. A take is
 * started, paused and resumed any number of times, then stopped; until then it lives only in this
 * component's state, and its length is computed from clock values handed to the recordingSession
 * functions. Saved recordings belong to the parent, which is asked to change them through onSave
 * and onDelete. The user's own part shows one of three views: the take if there is one, else the
 * saved recording, else consent and start.
 */
import { useEffect, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { HrmIcon, Text } from '@/components/hrm';
import { useTapGuard } from '@/components/hurriedTaps';
import { askInAlert } from '@/platform/askInAlert';
import { showToast } from '@/platform/toast';
import { hrmLayout } from '@/theme/hrmLayout';
import { durationText, meetWhenText } from '@/features/recruitment/interviewTimes';
import { CheckRow } from '@/features/recruitment/kit/CheckRow';
import { RecruitButton } from '@/features/recruitment/kit/RecruitButton';
import { RC } from '@/features/recruitment/kit/recruitLook';
import { RecruitSection } from '@/features/recruitment/kit/RecruitSection';
import type { MockRecording } from '../demoModel';
import {
  finishRecordingSession,
  pauseRecordingSession,
  type RecordingSession,
  resumeRecordingSession,
  sessionElapsedMs,
  startRecordingSession,
} from '../recordingSession';
import { Hint } from './Hint';
import { Player } from './Player';

/**
 * Milliseconds between two refreshes of the clock, and also the length of one step of the wave.
 */
const TICK = 200;

type Props = {
  mine: Pick<MockRecording, 'durationSec' | 'recordedIso'> | undefined;
  others: readonly (MockRecording & { name: string })[];
  nowIso: string;
  /** Returns an error message if the recording can't be saved. The take then goes on. */
  onSave: (durationSec: number, consent: boolean) => string | undefined;
  onDelete: () => void;
  /** Called with true while there is a take, running or paused. */
  onActiveChange: (isActive: boolean) => void;
  pendingNote?: string;
};

/** Pretends to record an interview: the time runs, but there is no sound. */
export function RecordingCard({ mine, others, nowIso, onSave, onDelete, onActiveChange, pendingNote }: Props) {
  // Starts ticked if a recording exists. The initial value is read only on mounting, so deleting
  // the recording later leaves the tick in place.
  const [consent, setConsent] = useState(!!mine);
  // Undefined means there is no take; a paused one is still a take.
  const [take, setTake] = useState<RecordingSession>();
  useTapGuard(!!take, 400);
  // Every change of the take goes through here, which keeps the parent's knowledge in step with
  // the state. Pausing and resuming report true once more, so the parent has to cope with repeated
  // values.
  const changeTake = (next: RecordingSession | undefined) => {
    setTake(next);
    onActiveChange(!!next);
  };
  const pause = (session: RecordingSession) => {
    // A single button serves both directions; the session's status selects which one.
    const turn = session.status === 'dang-ghi' ? pauseRecordingSession : resumeRecordingSession;
    changeTake(turn(session, Date.now()));
  };
  const stop = (session: RecordingSession) => {
    // Saving comes before clearing the take. If the parent refuses, the early return leaves the
    // session untouched and it can be stopped again later, with the time in between counted unless
    // it was paused. Clearing first would lose the take on a refusal.
    const seconds = finishRecordingSession(session, Date.now());
    const error = onSave(seconds, consent);
    if (error) return showToast({ type: 'warning', message: error });
    changeTake(undefined);
    showToast({ type: 'success', message: `Đã lưu bản ghi âm ${durationText(seconds)} vào buổi.` });
  };
  const recordAgain = async () => {
    const isSure = await askInAlert({
      title: 'Ghi lại bản ghi âm?',
      message: 'Bản ghi mới sẽ thay bản cũ khi bạn bấm Dừng và lưu.',
      yes: 'Ghi lại',
      no: 'Huỷ',
    });
    if (!isSure) return;
    // The new state is visible only from the next render on, so the session below gets a literal
    // true and not the consent variable. The state is still needed, because stop passes it to
    // onSave.
    setConsent(true);
    // The earlier recording isn't deleted here. It stays with the parent until a successful onSave
    // replaces it, so a refused take doesn't cost the user the old one.
    changeTake(startRecordingSession(true, Date.now()));
  };
  const remove = async () => {
    const isSure = await askInAlert({
      title: 'Xoá bản ghi âm?',
      message: 'Bản ghi bị xoá khỏi buổi, không lấy lại được.',
      yes: 'Xoá bản ghi',
      no: 'Huỷ',
      isDestructive: true,
    });
    if (isSure) onDelete();
  };

  // The take is checked first, so the old recording's player and its delete button are out of
  // reach while a new take is under way. The pending note needs a recording or a take to refer to;
  // with neither it is left out. The recordings of others appear below in every case, without
  // buttons to replace or delete them.
  return (
    <RecruitSection testID="recording" title="Ghi âm · không bắt buộc" accent={take && RC.error.light}>
      {take ? (
        <TakePanel take={take} replaces={!!mine} onPause={() => pause(take)} onStop={() => stop(take)} />
      ) : mine ? (
        <>
          <Player durationSec={mine.durationSec} />
          <Hint>{`Bạn ghi lúc ${meetWhenText(mine.recordedIso, nowIso)} · ứng viên đã đồng ý`}</Hint>
          <View style={hrmLayout.row}>
            <View style={hrmLayout.fill}>
              <RecruitButton testID="recording-again" look="soft" onPress={() => void recordAgain()}>
                Ghi lại
              </RecruitButton>
            </View>
            <View style={hrmLayout.fill}>
              <RecruitButton testID="recording-delete" look="dangerOutlined" onPress={() => void remove()}>
                Xoá bản ghi
              </RecruitButton>
            </View>
          </View>
        </>
      ) : (
        <>
          <CheckRow
            testID="recording-consent"
            checked={consent}
            title="Ứng viên đã đồng ý cho ghi âm"
            onPress={() => setConsent(!consent)}
          />
          <StartButton disabled={!consent} onPress={() => changeTake(startRecordingSession(consent, Date.now()))} />
        </>
      )}
      {!!pendingNote && (mine || take) && <Hint>{pendingNote}</Hint>}
      {others.map(({ id, name, durationSec, recordedIso }) => (
        <View key={id} style={styles.other}>
          <Player durationSec={durationSec} />
          <Hint>
            {`${name} ghi lúc ${meetWhenText(recordedIso, nowIso)} · ứng viên đã đồng ý · chỉ ${name} sửa được`}
          </Hint>
        </View>
      ))}
    </RecruitSection>
  );
}

/**
 * Without consent the button stays in view, faded and disabled, and its second line says what has
 * to be done first.
 */
const StartButton = ({ disabled, onPress }: { disabled: boolean; onPress: () => void }) => (
  <Pressable
    testID="recorder-start"
    accessibilityRole="button"
    aria-disabled={disabled}
    disabled={disabled}
    onPress={onPress}
    style={[hrmLayout.row, styles.start, disabled && styles.off]}
  >
    <HrmIcon name="mic" size={24} color={RC.primary.contrast} />
    <View style={hrmLayout.fill}>
      <Text weight="bold" size={15} narrowSize={14} color={RC.primary.contrast}>
        Bắt đầu ghi âm
      </Text>
      <Text size={12} color={RC.primary.contrast}>
        {disabled ? 'Hỏi ứng viên trước, đánh dấu đồng ý rồi mới ghi được' : 'Chạm để ghi, dừng lúc nào cũng được'}
      </Text>
    </View>
  </Pressable>
);

type TakeProps = {
  take: RecordingSession;
  /** The take will replace an earlier recording. */
  replaces: boolean;
  /** Pauses the take, or resumes it. */
  onPause: () => void;
  onStop: () => void;
};

/**
 * Keeps the current time in its own state, so the ticks render only this panel and not the whole
 * card with its players. The elapsed time is derived from the take and that moment on each render.
 */
function TakePanel({ take, replaces, onPause, onStop }: TakeProps) {
  const isRunning = take.status === 'dang-ghi';
  // Date.now is passed as a function, so React calls it once on mounting and not on every render.
  const [now, setNow] = useState(Date.now);
  // The interval exists only while the take is running. Pausing clears it, which also freezes the
  // wave, and leaving the panel clears it as well.
  useEffect(() => {
    if (!isRunning) return;
    const timer = setInterval(() => setNow(Date.now()), TICK);
    return () => clearInterval(timer);
  }, [isRunning]);
  return (
    <>
      <View style={hrmLayout.row}>
        <View style={[styles.dot, { backgroundColor: isRunning ? RC.error.main : RC.grey.g500 }]} />
        <Text weight="bold" size={14} color={RC.text.primary} style={hrmLayout.fill}>
          {isRunning ? 'Đang ghi' : 'Tạm dừng'}
        </Text>
        <Text testID="recorder-clock" weight="bold" size={18} color={RC.text.primary} style={styles.digits}>
          {durationText(sessionElapsedMs(take, now) / 1000)}
        </Text>
      </View>
      <Wave tick={Math.floor(now / TICK)} live={isRunning} />
      <View style={hrmLayout.row}>
        <View style={hrmLayout.fill}>
          <RecruitButton testID="recorder-pause" look="outlined" onPress={onPause}>
            {isRunning ? 'Tạm dừng' : 'Tiếp tục'}
          </RecruitButton>
        </View>
        <View style={hrmLayout.fill}>
          <RecruitButton testID="recorder-stop" look="danger" onPress={onStop}>
            Dừng và lưu
          </RecruitButton>
        </View>
      </View>
      {replaces && <Hint>Bản ghi cũ giữ nguyên tới khi bạn bấm Dừng và lưu.</Hint>}
    </>
  );
}

const BARS = Array.from({ length: 44 }, (_, index) => index);

/**
 * Draws made-up levels, since there is no sound to measure. The remainder lies between 0 and 20,
 * so heights run from 8 to 28, which just fits the wave's height of 28. Bar 10 at tick 3 gives 70
 * + 15 + 4 = 89, remainder 5, height 13. When not live the tick counts as 0 and the same bar rests
 * at 8 + 74 % 21 = 19. Being mere decoration, it is hidden from screen readers.
 */
const Wave = ({ tick, live }: { tick: number; live: boolean }) => (
  <View aria-hidden style={styles.wave}>
    {BARS.map((i) => (
      <View
        key={i}
        style={[
          styles.level,
          {
            height: 8 + ((7 * i + 5 * (live ? tick : 0) + 4 * (i % 3)) % 21),
            backgroundColor: live ? RC.error.main : RC.grey.g400,
          },
        ]}
      />
    ))}
  </View>
);

/**
 * Tabular digits all have the same width, so the clock doesn't jitter as it counts.
 */
const styles = StyleSheet.create({
  start: {
    minHeight: 60,
    paddingHorizontal: 16,
    paddingVertical: 8,
    borderRadius: 12,
    backgroundColor: RC.primary.main,
  },
  off: { opacity: 0.45 },
  dot: { width: 12, height: 12, borderRadius: 6 },
  digits: { fontVariant: ['tabular-nums'] },
  wave: { height: 28, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  level: { width: 3, borderRadius: 2 },
  other: { gap: 8, paddingTop: 12, borderTopWidth: 1, borderTopColor: RC.divider },
});
