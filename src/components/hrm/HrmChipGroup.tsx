/*
 * Draws a set of chips from which one or several can be chosen. It keeps no selection of its own:
 * each chip is compared with `value`, a tap goes out through `onChange`, and the look changes only
 * when the parent passes a new `value`. The same chips are laid out either in wrapping lines or in
 * one line that scrolls sideways.
 */
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { hrmLayout } from '@/theme/hrmLayout';
import { hrmPalette } from '@/theme/hrmPalette';
import { type HrmTone, TONE_SOLID } from '@/theme/hrmTones';
import { CountBadge } from './CountBadge';
import { HrmIcon, type HrmIconName } from './HrmIcon';
import { Text } from './Text';

/**
 * `V` ties the items to `value` and `onChange`, so a group of literal values reports the same
 * literals back.
 */
export type HrmChipItem<V extends string | number = string> = {
  /**
   * Must be unique within the group, since it is also the React key and the end of the test id.
   */
  value: V;
  label: string;
  count?: number;
  /** A dot before the label; white while the chip is chosen. */
  dot?: HrmTone;
  icon?: HrmIconName;
  disabled?: boolean;
  /** For a choice that shows problems: red while chosen. */
  isAlarming?: boolean;
};

type Props<V extends string | number> = {
  items: readonly HrmChipItem<V>[];
  /** An array if several can be chosen. */
  value: V | readonly V[] | null | undefined;
  /** Receives every tapped value, also the one that is chosen already. */
  onChange: (value: V) => void;
  /** One line that scrolls sideways. */
  scroll?: boolean;
  /** Each chip's test id is this, "-" and its value. */
  testID?: string;
};

export function HrmChipGroup<V extends string | number>({ items, value, onChange, scroll = false, testID }: Props<V>) {
  // The type of `value` sets the mode, even before anything is chosen: `[]` means several with
  // none chosen, while `null` or `undefined` means one with none chosen. The chips' role, checkbox
  // or radio, follows from this.
  const several = Array.isArray(value);
  // Both comparisons are strict, so the number 1 doesn't match the string '1'.
  const isChosen = (item: V) => (several ? value.includes(item) : value === item);
  // A tap passes on only the chip's own value. With `value` `['a', 'b']`, a tap on 'a' calls
  // `onChange('a')`, and the parent has to work out `['b']`.
  const chips = items.map(({ value: item, label, count, dot, icon, disabled = false, isAlarming = false }) => {
    const chosen = isChosen(item);
    return (
      <Pressable
        key={item}
        testID={testID && `${testID}-${item}`}
        accessibilityRole={several ? 'checkbox' : 'radio'}
        aria-checked={chosen}
        disabled={disabled}
        onPress={() => onChange(item)}
        style={({ pressed }) => [styles.touch, pressed && hrmLayout.pressedLight, disabled && styles.disabled]}
      >
        <View style={[styles.chip, chosen && styles.chosen, chosen && isAlarming && styles.alarming]}>
          {dot && <View style={[styles.dot, !chosen && { backgroundColor: TONE_SOLID[dot] }]} />}
          {icon && <HrmIcon name={icon} size={14} color={chosen ? 'on-primary' : 'on-surface-variant'} />}
          <Text
            weight="medium"
            size={13}
            narrowSize={12}
            color={chosen ? 'on-primary' : 'on-surface-variant'}
            style={hrmLayout.shrink}
          >
            {label}
          </Text>
          <CountBadge
            count={count}
            color={chosen ? 'on-primary' : 'on-surface-variant'}
            background={chosen ? 'rgba(255,255,255,0.25)' : hrmPalette['surface-container-highest']}
          />
        </View>
      </Pressable>
    );
  });
  if (!scroll) return <View style={styles.lines}>{chips}</View>;
  // With `handled`, a tap on a chip counts at once while the keyboard is open, instead of only
  // closing the keyboard.
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      style={styles.scroll}
      contentContainerStyle={styles.line}
    >
      {chips}
    </ScrollView>
  );
}

/**
 * `lines` has no row gap because the touch areas already give one: a chip 36 high in an area 48
 * high leaves 6 above and below, so 12 between two lines. In the chip's style list, `alarming`
 * comes after `chosen` and therefore wins.
 */
const styles = StyleSheet.create({
  lines: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 8 },
  // A long list below must not shrink the line.
  scroll: { flexGrow: 0, flexShrink: 0, marginBottom: 6 },
  line: { gap: 8, paddingHorizontal: 16 },
  // Higher than the chip, for the thumb.
  touch: { minHeight: 48, maxWidth: '100%', justifyContent: 'center' },
  disabled: { opacity: 0.4 },
  dot: { width: 8, height: 8, borderRadius: 4, backgroundColor: hrmPalette['on-primary'] },
  chip: {
    minHeight: 36,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: 14,
    paddingVertical: 6,
    borderRadius: 18,
    borderWidth: 1,
    borderColor: hrmPalette['outline-variant'],
    backgroundColor: hrmPalette['surface-container-lowest'],
  },
  chosen: { borderColor: hrmPalette.primary, backgroundColor: hrmPalette.primary },
  alarming: { borderColor: hrmPalette.error, backgroundColor: hrmPalette.error },
});
