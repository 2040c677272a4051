/*
 * A button with a text, an optional icon and a state for work in progress. `look` picks the
 * colours, and `busy` or `disabled` fades the button and blocks presses. The caller sets `busy`
 * for as long as the work lasts, which also keeps a second tap from starting it twice.
 */
import { ActivityIndicator, Pressable, StyleSheet } from 'react-native';
import { HrmIcon, type HrmIconName, Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { RC } from './recruitLook';

/**
 * Filled looks repeat the background as the border colour, so they are the same size as the
 * outlined ones.
 */
const looks = {
  primary: { backgroundColor: RC.primary.main, borderColor: RC.primary.main, ink: RC.primary.contrast },
  soft: { backgroundColor: RC.primary.lighter, borderColor: RC.primary.lighter, ink: RC.primary.dark },
  outlined: { backgroundColor: RC.bg.paper, borderColor: RC.primary.main, ink: RC.primary.dark },
  neutral: { backgroundColor: RC.grey.g200, borderColor: RC.grey.g200, ink: RC.grey.g700 },
  danger: { backgroundColor: RC.error.main, borderColor: RC.error.main, ink: RC.error.contrast },
  dangerOutlined: { backgroundColor: RC.bg.paper, borderColor: RC.error.main, ink: RC.error.dark },
};

type Props = {
  children: string;
  look: keyof typeof looks;
  icon?: HrmIconName;
  /** What the button has started is in progress. */
  busy?: boolean;
  /**
   * Fades and blocks like `busy`, but keeps the icon and shows no spinner.
   */
  disabled?: boolean;
  onPress: () => void;
  testID?: string;
};

/** As wide as its column. */
export function RecruitButton({ children, look, icon, busy = false, disabled = false, onPress, testID }: Props) {
  // `ink` is no style property, so it is split off, and the remaining two colours go into the
  // style as they are.
  const { ink, ...colors } = looks[look];
  return (
    <Pressable
      testID={testID}
      accessibilityRole="button"
      aria-busy={busy}
      aria-disabled={disabled || busy}
      disabled={disabled || busy}
      onPress={onPress}
      style={[styles.button, colors, (disabled || busy) && styles.off]}
    >
      {busy && <ActivityIndicator size="small" color={ink} />}
      {icon && !busy && <HrmIcon name={icon} size={18} color={ink} />}
      <Text weight="bold" size={15} narrowSize={14} color={ink} style={styles.label}>
        {children}
      </Text>
    </Pressable>
  );
}

/**
 * The spread comes first, so the padding and border here win over those of the shared button
 * style.
 */
const styles = StyleSheet.create({
  button: { ...hrmLayout.button, paddingHorizontal: 12, borderWidth: 1.5 },
  off: { opacity: 0.5 },
  label: { flexShrink: 1, textAlign: 'center' },
});
