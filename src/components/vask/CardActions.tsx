import { Pressable, StyleSheet } from 'react-native';
import { Text } from '@/components/hrm';
import { NC } from '@/theme/NC';

export type VaskCardAction = { label: string; onPress: () => void; disabled?: boolean; testID?: string };

type Props = {
  actions: readonly VaskCardAction[];
  /** The card's test id. Links without a test id derive theirs from it. */
  stem?: string;
};

const idOf = (stem: string | undefined, index: number) => stem && `${stem}-action${index ? `-${index}` : ''}`;

const ignore = () => {};

/** A card's links, side by side. */
export const CardActions = ({ actions, stem }: Props) =>
  actions.map(({ label, onPress, disabled, testID }, index) => (
    <Pressable
      key={label}
      testID={testID ?? idOf(stem, index)}
      accessibilityRole="button"
      aria-disabled={disabled}
      hitSlop={{ top: 15, bottom: 15 }}
      // Not `disabled`: the row beneath would take the tap.
      onPress={disabled ? ignore : onPress}
      style={({ pressed }) => [styles.link, pressed && styles.pressed, disabled && styles.disabled]}
    >
      <Text weight="bold" size={13} color={NC.primary.main}>
        {label}
      </Text>
    </Pressable>
  ));

const styles = StyleSheet.create({
  link: { paddingHorizontal: 8 },
  pressed: { opacity: 0.6 },
  disabled: { opacity: 0.4 },
});
