/*
 * Draws the possible results as a row of equally wide boxes that act as radio buttons. The caller
 * holds the choice: a press reports a key, and a box fills with its colour once that key comes
 * back as value. When a needed choice is missing, all the boxes get a border in the error colour.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { Icon } from '@/components/design';
import { Text } from '@/components/hrm';
import { RC, RECRUIT_BOX, RESULT_VIS } from './recruitLook';

/**
 * The colours are looked up by visKey, apart from key, so the keys of the caller needn't match the
 * names in RESULT_VIS.
 */
type Choice<Key> = { key: Key; label: string; icon: string; visKey: keyof typeof RESULT_VIS };
type Props<Key> = {
  choices: readonly Choice<Key>[];
  value: Key | undefined;
  onPress: (key: Key) => void;
  disabled?: boolean;
  /** None is chosen, and one is needed. */
  isMissing?: boolean;
};

/** The results of an interview, one of which can be chosen. */
export const ResultBoxes = <Key extends string>({
  choices,
  value,
  onPress,
  disabled = false,
  isMissing = false,
}: Props<Key>) => (
  <View style={[styles.row, disabled && styles.off]}>
    {choices.map(({ key, label, icon, visKey }) => {
      // An undefined value matches no key, so no box is chosen. The error border also requires
      // that there is no value, so it goes away with the first choice even if isMissing is still
      // true.
      const isChosen = key === value;
      const main = RESULT_VIS[visKey].fg;
      return (
        <Pressable
          key={key}
          testID={`result-${key}`}
          accessibilityRole="radio"
          aria-checked={isChosen}
          aria-disabled={disabled}
          disabled={disabled}
          onPress={() => onPress(key)}
          style={[
            RECRUIT_BOX,
            styles.box,
            isMissing && !value && { borderColor: RC.error.main },
            isChosen && { borderColor: main, backgroundColor: main },
          ]}
        >
          <Icon name={icon} size={24} color={isChosen ? RC.primary.contrast : main} />
          <Text
            weight="bold"
            size={13}
            narrowSize={12}
            color={isChosen ? RC.primary.contrast : RC.text.primary}
            numberOfLines={2}
            style={styles.label}
          >
            {label}
          </Text>
        </Pressable>
      );
    })}
  </View>
);

/**
 * The boxes share the row through flex 1, and minHeight keeps them 76 high even when a label takes
 * one line.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 8 },
  off: { opacity: 0.8 },
  box: { flex: 1, minHeight: 76, alignItems: 'center', justifyContent: 'center', gap: 4, padding: 6 },
  label: { textAlign: 'center' },
});
