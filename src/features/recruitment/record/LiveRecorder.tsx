import { useEffect, useState } from 'react';
import { AppState, StyleSheet, View } from 'react-native';
import { HrmIcon, Text } from '@/components/hrm';
import type { AudioRecording } from '@/platform/audioRecording';
import { hrmLayout } from '@/theme/hrmLayout';
import { twoDigits } from '@/utils/twoDigits';
import { RecruitButton } from '../kit/RecruitButton';
import { RC, RECRUIT_BOX } from '../kit/recruitLook';
import { isInterrupted } from './interruptedWork';
import { BACKGROUND_STOP_TEXT, createLiveTake, type RecorderPhase, type TakeReports } from './liveTake';
import { LIVE_RECORDING_MAX_SECONDS } from './uploadFiles';

type Props = TakeReports & {
  audio: AudioRecording;
  /** The candidate has agreed to be recorded. */
  consent: boolean;
  phase: RecorderPhase;
  disabled: boolean;
  /** The last take still waits to be uploaded. */
  hasTake: boolean;
};

/** "09:59", "90:00" */
const clockText = (seconds: number) => `${twoDigits(Math.floor(seconds / 60))}:${twoDigits(seconds % 60)}`;

/**
 * Records with the phone's microphone. A running take is deleted when the person leaves or the consent is withdrawn,
 * but kept when the session expires.
 */
export function LiveRecorder({ audio, consent, phase, disabled, hasTake, ...reports }: Props) {
  const [seconds, setSeconds] = useState(0);
  const [take] = useState(() => createLiveTake(audio, setSeconds));
  useEffect(() => take.tell(reports));
  useEffect(() => () => (isInterrupted() ? take.finish() : take.abort()), [take]);
  // No take may start during an upload: the end of the upload clears the consent, which would delete the take.
  const mayRecord = consent && !disabled;
  useEffect(() => {
    if (!mayRecord) take.abort();
  }, [mayRecord, take]);
  useEffect(() => {
    const subscription = AppState.addEventListener('change', (state) => {
      if (state === 'background') void take.stop(BACKGROUND_STOP_TEXT);
    });
    return () => subscription.remove();
  }, [take]);

  if (phase === 'idle') {
    return (
      <View style={styles.column}>
        <RecruitButton
          testID="recorder-start"
          look="outlined"
          icon="mic-outline"
          disabled={!mayRecord || hasTake}
          onPress={take.start}
        >
          Bắt đầu ghi
        </RecruitButton>
        <Text size={12} color={RC.grey.g600}>
          {`Thu trực tiếp bằng micro, tối đa ${LIVE_RECORDING_MAX_SECONDS / 60} phút mỗi lần.`}
        </Text>
      </View>
    );
  }
  const isRunning = phase === 'recording';
  return (
    <View style={[RECRUIT_BOX, styles.panel]}>
      <View style={[hrmLayout.row, styles.head]}>
        {isRunning ? <View style={styles.dot} /> : <HrmIcon name="pause" size={16} color={RC.grey.g600} />}
        <Text weight="bold" size={14} color={RC.text.primary} style={hrmLayout.fill}>
          {isRunning ? 'Đang ghi' : 'Đã tạm dừng'}
        </Text>
        <Text testID="recorder-clock" weight="bold" size={18} color={RC.text.primary} style={styles.clock}>
          {clockText(seconds)}
        </Text>
      </View>
      <View style={hrmLayout.row}>
        <View style={styles.wider}>
          <RecruitButton
            testID="recorder-pause"
            look="outlined"
            icon={isRunning ? 'pause' : 'play'}
            onPress={isRunning ? take.pause : take.resume}
          >
            {isRunning ? 'Tạm dừng' : 'Tiếp tục'}
          </RecruitButton>
        </View>
        <View style={hrmLayout.fill}>
          <RecruitButton testID="recorder-stop" look="dangerOutlined" icon="stop" onPress={() => void take.stop()}>
            Dừng
          </RecruitButton>
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  column: { gap: 6 },
  panel: { gap: 10, padding: 12 },
  // Keeps the buttons below the place of "Bắt đầu ghi": a second tap there would pause the recording unnoticed.
  head: { minHeight: 40 },
  dot: { width: 12, height: 12, borderRadius: 6, backgroundColor: RC.error.main },
  wider: { flex: 1.3 },
  clock: { fontVariant: ['tabular-nums'] },
});
