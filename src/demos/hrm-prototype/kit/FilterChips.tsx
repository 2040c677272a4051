/*
 * Draws a horizontally scrolling strip of pressable chips and highlights the one whose key equals
 * `active`. It keeps no state: a press hands the chip's key to `onChange`, and the highlight moves
 * only once the caller passes that key back as `active`.
 */
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { Text } from '@/components/hrm';
import { PT } from '@/theme/PT';

export type FilterChip<Key extends string> = {
  /**
   * Also serves as the React key, so it has to be unique within the strip.
   */
  key: Key;
  label: string;
  /** 0 is shown only with `zero`. */
  count?: number;
  /** Background of the chip while it is active. */
  color?: string;
};

type Props<Key extends string> = {
  chips: readonly FilterChip<Key>[];
  /**
   * If no chip has this key, all chips stay grey.
   */
  active: Key;
  onChange: (key: Key) => void;
  /**
   * Background of the active chip if that chip has no `color` of its own.
   */
  color?: string;
  /** Colours of the counts on inactive chips: background and digits. */
  countBg?: string;
  /**
   * The active chip ignores both and shows its count in white on translucent white.
   */
  countColor?: string;
  /** Shows a count of 0 too. */
  zero?: boolean;
};

/** The row of filters between a header and its list. */
export const FilterChips = <Key extends string>({
  chips,
  active,
  onChange,
  color = PT.color.text.primary,
  countBg = PT.color.primary.main,
  countColor = '#FFFFFF',
  zero,
}: Props<Key>) => (
  <View style={styles.strip}>
    <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.chips}>
      {chips.map((chip) => {
        const isActive = chip.key === active;
        // Without `zero`, a count of 3 gets a badge, while 0 and a missing count get none. `!!`
        // matters here: a bare 0 would be rendered as text outside a `Text`, which React Native
        // doesn't allow.
        return (
          <Pressable
            key={chip.key}
            accessibilityRole="tab"
            aria-selected={isActive}
            hitSlop={6}
            onPress={() => onChange(chip.key)}
            style={[styles.chip, isActive && { backgroundColor: chip.color ?? color }]}
          >
            <Text size={13} weight="semibold" color={isActive ? '#FFFFFF' : PT.color.grey.g600}>
              {chip.label}
            </Text>
            {(!!chip.count || zero) && (
              <View style={[styles.count, { backgroundColor: isActive ? 'rgba(255,255,255,0.3)' : countBg }]}>
                <Text size={11} weight="bold" color={isActive ? '#FFFFFF' : countColor}>
                  {chip.count}
                </Text>
              </View>
            )}
          </Pressable>
        );
      })}
    </ScrollView>
  </View>
);

const styles = StyleSheet.create({
  strip: { borderBottomWidth: 1, borderBottomColor: PT.color.divider, backgroundColor: PT.color.bg.paper },
  chips: { gap: 8, paddingHorizontal: 16, paddingVertical: 8 },
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    minHeight: 36,
    paddingHorizontal: 12,
    borderRadius: 999,
    backgroundColor: PT.color.grey.g200,
  },
  count: { minWidth: 20, alignItems: 'center', paddingHorizontal: 5, paddingVertical: 1, borderRadius: 999 },
});
