/*
 * Draws entries as a vertical timeline, with a dot beside each text and a line joining it to the
 * next dot. The last entry has no line, and an empty list draws nothing.
 */
import { StyleSheet, View } from 'react-native';
import { Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { OC, OPS_TEXT } from './opsLooks';

/**
 * Drawn in the order given. The first entry gets the highlighted dot, whatever its time says.
 */
type Props = { entries: readonly { id: string; text: string; time: string }[] };

/** A task's history. */
export const OpsTrail = ({ entries }: Props) =>
  entries.map(({ id, text, time }, index) => (
    <View key={id} style={styles.entry}>
      <View style={styles.rail}>
        <View style={[styles.dot, index === 0 && styles.first]} />
        {index < entries.length - 1 && <View style={styles.line} />}
      </View>
      <View style={[hrmLayout.fill, styles.texts]}>
        <Text {...OPS_TEXT.small} color={OC.text.primary}>
          {text}
        </Text>
        <Text size={12} narrowSize={11} color={OC.grey.g600}>
          {time}
        </Text>
      </View>
    </View>
  ));

/**
 * The rail starts its dot 5 down, so the line runs 5 past its own entry to reach the next dot.
 * Change both numbers together.
 */
const styles = StyleSheet.create({
  entry: { flexDirection: 'row', gap: 10 },
  rail: { width: 8, alignItems: 'center', paddingTop: 5 },
  dot: { width: 8, height: 8, borderRadius: 4, backgroundColor: OC.grey.g400 },
  first: { backgroundColor: OC.primary.main },
  // Down to the next dot.
  line: { flex: 1, width: StyleSheet.hairlineWidth, marginBottom: -5, backgroundColor: OC.divider },
  texts: { paddingBottom: 12 },
});
