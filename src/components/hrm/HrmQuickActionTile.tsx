/*
 * Draws a pressable tile with an icon chip, a title and an optional subtitle. It holds no state,
 * and taps go straight to the caller.
 */
import { StyleSheet } from 'react-native';
import { hrmPalette } from '@/theme/hrmPalette';
import type { HrmTone } from '@/theme/hrmTones';
import { HrmIconChip, type HrmIconName } from './HrmIcon';
import { PressableView } from './PressableView';
import { Text } from './Text';

type Props = {
  icon: HrmIconName;
  tone?: HrmTone;
  title: string;
  /**
   * Undefined and an empty string both leave out the second line.
   */
  subtitle?: string;
  onPress?: () => void;
  testID?: string;
};

/** For a wrapping row, which holds two of them side by side. */
export const HrmQuickActionTile = ({ icon, tone, title, subtitle, onPress, testID }: Props) => (
  <PressableView testID={testID} style={styles.tile} pressedStyle={styles.pressed} onPress={onPress}>
    <HrmIconChip icon={icon} tone={tone} />
    <Text weight="semibold" size={14} narrowSize={13} style={styles.title}>
      {title}
    </Text>
    {!!subtitle && (
      <Text size={12} color="on-surface-variant" style={styles.subtitle}>
        {subtitle}
      </Text>
    )}
  </PressableView>
);

/**
 * The minimum width of 45% decides how many tiles a wrapping row holds: two need 90% and fit, a
 * third would need 135% and wraps. `flex: 1` then stretches both over the rest.
 */
const styles = StyleSheet.create({
  tile: {
    flex: 1,
    minWidth: '45%',
    padding: 14,
    borderRadius: 12,
    backgroundColor: hrmPalette['surface-container-lowest'],
  },
  pressed: { opacity: 0.9 },
  title: { marginTop: 8 },
  subtitle: { marginTop: 2 },
});
