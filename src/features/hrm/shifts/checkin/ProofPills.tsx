/*
 * Draws the pills from a fixed list instead of from the keys of `layers`, so a missing proof still
 * gets its pill, in the neutral tone.
 */
import { StyleSheet, View } from 'react-native';
import { HrmStatusPill } from '@/components/hrm';
import type { AttendanceLayers } from '../shiftsApi';

/**
 * `as const` keeps the names as literal types, which `layers[layer]` needs. The order is that on
 * the screen.
 */
const LAYERS = [
  ['gps', 'GPS'],
  ['qr', 'Mã QR'],
  ['selfie', 'Selfie'],
] as const;

/** The three proofs of an attendance, with a tick for each that is present. */
export const ProofPills = ({ layers }: { layers: AttendanceLayers }) => (
  <View style={styles.row}>
    {LAYERS.map(([layer, label]) => (
      <HrmStatusPill
        key={layer}
        size="md"
        label={label}
        tone={layers[layer] ? 'success' : 'neutral'}
        icon={layers[layer] ? 'checkmark-circle' : 'ellipse-outline'}
      />
    ))}
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 8 },
});
