/*
 * Draws a field that looks like an input but is a button: it shows the chosen value, or the
 * placeholder, and reports a press. It holds no state, so the caller opens the list, stores the
 * choice and passes its text back as `value`. A hint and a warning can follow below, both at once
 * if both are given.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { Icon } from '@/components/design';
import { Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { AMBER, OC, OPS_BOX, OPS_TEXT } from './opsLooks';

type Props = {
  /**
   * Also starts the text for screen readers: label "A" and value "B" are read as "A: B". Without a
   * label only the value or placeholder is left, with no stray colon.
   */
  label?: string;
  placeholder: string;
  /**
   * An empty string counts as nothing chosen: the placeholder, regular weight and unmarked border
   * are used, as for undefined.
   */
  value?: string;
  hint?: string;
  warning?: string;
  onPress: () => void;
  testID?: string;
  padded?: boolean;
};

/** Shows what is chosen. The screen has to render the `OpsPickerSheet` that a press opens. */
export const OpsPickerField = ({ label, placeholder, value, hint, warning, onPress, testID, padded = true }: Props) => (
  <View style={[styles.field, padded && styles.padded]}>
    {!!label && (
      <Text weight="semibold" {...OPS_TEXT.small} color={OC.grey.g700}>
        {label}
      </Text>
    )}
    <Pressable
      testID={testID}
      accessibilityRole="button"
      accessibilityLabel={[label, value || placeholder].filter(Boolean).join(': ')}
      onPress={onPress}
      style={({ pressed }) => [styles.box, !!value && styles.picked, pressed && hrmLayout.pressed]}
    >
      <Text
        weight={value ? 'semibold' : 'regular'}
        {...OPS_TEXT.title}
        color={value ? OC.text.primary : OC.grey.g600}
        numberOfLines={2}
        style={hrmLayout.fill}
      >
        {value || placeholder}
      </Text>
      <Icon name="solar:alt-arrow-down-bold-duotone" size={18} color={OC.grey.g500} />
    </Pressable>
    {!!hint && (
      <Text {...OPS_TEXT.small} color={OC.grey.g600}>
        {hint}
      </Text>
    )}
    {!!warning && (
      <View style={styles.warning}>
        <Icon name="solar:danger-triangle-bold-duotone" size={14} color={AMBER.color} />
        <Text {...OPS_TEXT.small} color={AMBER.color} style={hrmLayout.fill}>
          {warning}
        </Text>
      </View>
    )}
  </View>
);

/**
 * `picked` has to follow `box` in the style array, because the later border colour wins.
 */
const styles = StyleSheet.create({
  field: { gap: 6, paddingVertical: 8 },
  padded: { paddingHorizontal: 16 },
  box: { ...OPS_BOX, ...hrmLayout.row, minHeight: 48, paddingHorizontal: 12, paddingVertical: 8, borderRadius: 12 },
  picked: { borderColor: OC.primary.main },
  warning: { flexDirection: 'row', gap: 6 },
});
