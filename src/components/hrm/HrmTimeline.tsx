/*
 * Draws steps from top to bottom, with markers joined by a line on the left and the texts on the
 * right. HrmTimeline lays out the rows and passes the whole step to Marker, which picks the shape.
 * The result is an array of rows without a container, so the parent must stack them in a column
 * without gaps for the line to stay unbroken.
 */
import { StyleSheet, View } from 'react-native';
import { hrmPalette } from '@/theme/hrmPalette';
import { type HrmTone, TONE_SOLID } from '@/theme/hrmTones';
import { HrmIcon, type HrmIconName } from './HrmIcon';
import { Text } from './Text';

export type HrmTimelineStep = {
  title: string;
  subtitle?: string | null;
  /** Already formatted. */
  time?: string | null;
  tone?: HrmTone;
  icon?: HrmIconName;
  /** Still to come. */
  pending?: boolean;
};

export const HrmTimeline = ({ steps }: { steps: readonly HrmTimelineStep[] }) =>
  steps.map((step, i) => {
    const { title, subtitle, time, pending } = step;
    // The last step has no line below its marker and less space under its texts. A single step is
    // also the last, so it has no line at all.
    const isLast = i === steps.length - 1;
    return (
      <View key={`${i} ${title}`} style={styles.step}>
        <View style={styles.rail}>
          <Marker {...step} />
          {!isLast && <View style={styles.line} />}
        </View>
        <View style={[styles.texts, isLast && styles.lastTexts]}>
          <View style={styles.titleLine}>
            <Text weight="medium" size={14} color={pending ? 'on-surface-variant' : 'on-surface'} style={styles.title}>
              {title}
            </Text>
            {!!time && (
              <Text size={11} color="on-surface-variant">
                {time}
              </Text>
            )}
          </View>
          {!!subtitle && (
            <Text size={12} color="on-surface-variant">
              {subtitle}
            </Text>
          )}
        </View>
      </View>
    );
  });

/**
 * Pending wins over tone and icon: such a step is a hollow dot even if both are set. Otherwise an
 * icon makes a badge, and a step without one gets a filled dot.
 */
function Marker({ tone = 'neutral', icon, pending }: HrmTimelineStep) {
  if (pending) return <View style={[styles.dot, styles.hollow]} />;
  const fill = { backgroundColor: TONE_SOLID[tone] };
  if (!icon) return <View style={[styles.dot, fill]} />;
  return (
    <View style={[styles.badge, fill]}>
      {/* White can't be seen on amber. */}
      <HrmIcon name={icon} size={13} color={tone === 'warning' ? 'on-surface' : '#FFFFFF'} />
    </View>
  );
}

/**
 * The line fills the height that the marker leaves in its row. The space between steps is
 * therefore padding inside texts, since a margin between rows would cut the line. The rail is as
 * wide as a badge, so dots and badges share one centre.
 */
const styles = StyleSheet.create({
  step: { flexDirection: 'row', gap: 10 },
  rail: { width: 24, alignItems: 'center' },
  dot: { width: 12, height: 12, marginVertical: 4, borderRadius: 6 },
  hollow: {
    borderWidth: 2,
    borderColor: hrmPalette['outline-variant'],
    backgroundColor: hrmPalette['surface-container-lowest'],
  },
  badge: { width: 24, height: 24, alignItems: 'center', justifyContent: 'center', borderRadius: 12 },
  line: { flex: 1, width: 1, backgroundColor: hrmPalette['outline-variant'] },
  texts: { flex: 1, paddingBottom: 16 },
  lastTexts: { paddingBottom: 4 },
  titleLine: { flexDirection: 'row', alignItems: 'baseline', gap: 8 },
  title: { flex: 1 },
});
