/*
 * Shows a play button, a progress bar and two times for a recording of a given length. The
 * position is worked out from the clock instead of being counted up: playing holds the starting
 * point, an interval refreshes the position from it, and pressing pause fixes the position. While
 * playing is undefined, the player is paused.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { RoundIconButton, Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { durationText } from '@/features/recruitment/interviewTimes';
import { RC } from '@/features/recruitment/kit/recruitLook';

/** Pretends to play a recording: the time runs, but there is no sound. */
export function Player({ durationSec }: { durationSec: number }) {
  const total = durationSec * 1000;
  const [position, setPosition] = useState(0);
  /** When playing started by the phone's clock, and at which position of the recording. */
  const [playing, setPlaying] = useState<{ at: number; from: number }>();
  // Late ticks cause no drift, since each one starts again from the stored point. With a total of
  // 9,000 ms and playing resumed at 7,900, the tick after 1,250 ms reaches 9,150, so playing stops
  // and the position goes back to 0, ready to be played again.
  useEffect(() => {
    if (!playing) return;
    const timer = setInterval(() => {
      const reached = playing.from + Date.now() - playing.at;
      if (reached >= total) setPlaying(undefined);
      setPosition(reached >= total ? 0 : reached);
    }, 250);
    return () => clearInterval(timer);
  }, [playing, total]);

  const press = () => {
    const now = Date.now();
    // The last tick may be some 250 ms old, so the position is taken anew at the press, and capped
    // because the end may have passed since then.
    if (playing) setPosition(Math.min(total, playing.from + now - playing.at));
    setPlaying(playing ? undefined : { at: now, from: position });
  };
  // A recording of zero length shows an empty bar; without the check the width would be 0 / 0.
  return (
    <View style={hrmLayout.row}>
      <RoundIconButton
        testID="player"
        icon={playing ? 'pause' : 'play'}
        label={playing ? 'Tạm dừng nghe' : 'Nghe lại'}
        size={44}
        iconSize={20}
        color={RC.primary.contrast}
        background={RC.primary.main}
        onPress={press}
      />
      <View style={[hrmLayout.fill, styles.track]}>
        <View style={styles.bar}>
          <View style={[styles.heard, { width: `${total ? (100 * position) / total : 0}%` }]} />
        </View>
        <View style={styles.times}>
          {[position / 1000, durationSec].map((seconds, index) => (
            <Text key={index} size={12} color={RC.grey.g600} style={styles.digits}>
              {durationText(seconds)}
            </Text>
          ))}
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  track: { gap: 4 },
  bar: { height: 6, overflow: 'hidden', borderRadius: 3, backgroundColor: RC.grey.g300 },
  heard: { height: 6, backgroundColor: RC.primary.main },
  times: { flexDirection: 'row', justifyContent: 'space-between' },
  digits: { fontVariant: ['tabular-nums'] },
});
