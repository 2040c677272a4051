/*
 * Draws one card of a radio group from its props alone. It keeps no choice of its own: a tap only
 * calls `onPress`, and the card looks chosen once the caller passes `selected`. That one flag
 * drives the border, the chip's tone, the title's colour, the check mark and the checked state for
 * screen readers, so they can't disagree.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { R } from '@/theme/R';
import { hrmPalette } from '@/theme/hrmPalette';
import { type HrmTone, SHADOW_CARD, TONE_ICON_COLOR, TONE_TEXT } from '@/theme/hrmTones';
import { HrmIcon, HrmIconChip, type HrmIconName } from './HrmIcon';
import { Text } from './Text';

type Props = {
  icon: HrmIconName;
  /** For the selected card. */
  tone?: HrmTone;
  title: string;
  /**
   * This and `example` are left out when undefined or empty.
   */
  description?: string;
  example?: string;
  selected?: boolean;
  /**
   * Also called for a tap on the card that is already selected, so the caller must cope with a
   * repeated choice.
   */
  onPress: () => void;
};

/** One of several types to choose from, with an explanation. @public */
export const HrmRegTypeCard = ({
  icon,
  tone = 'brand',
  title,
  description,
  example,
  selected = false,
  onPress,
}: Props) => (
  <Pressable
    accessibilityRole="radio"
    aria-checked={selected}
    onPress={onPress}
    style={({ pressed }) => [
      styles.card,
      selected && { borderWidth: 1.5, borderColor: TONE_ICON_COLOR[tone] },
      pressed && styles.pressed,
    ]}
  >
    <HrmIconChip icon={icon} tone={selected ? tone : 'neutral'} size={40} />
    <View style={styles.texts}>
      <Text weight="semibold" size={14} narrowSize={13} color={selected ? TONE_TEXT[tone] : 'on-surface'}>
        {title}
      </Text>
      {!!description && (
        <Text size={12} color="on-surface-variant" style={styles.description}>
          {description}
        </Text>
      )}
      {!!example && (
        <View style={styles.example}>
          <Text size={11} color="on-surface-variant" style={styles.italic}>
            {example}
          </Text>
        </View>
      )}
    </View>
    {selected && <HrmIcon name="checkmark-circle" size={20} color={TONE_ICON_COLOR[tone]} />}
  </Pressable>
);

/**
 * The selected border comes after `card` in the style array, so its 1.5 replaces the 1 here.
 * `texts` takes the free width, which wraps long texts and keeps the check mark at the right edge,
 * while `flex-start` shrinks the example's box to its text.
 */
const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    gap: 12,
    padding: 16,
    borderRadius: 12,
    borderWidth: 1,
    borderColor: hrmPalette['outline-variant'],
    backgroundColor: hrmPalette['surface-container-lowest'],
    ...SHADOW_CARD,
  },
  pressed: { opacity: 0.9 },
  texts: { flex: 1, gap: 4 },
  description: { lineHeight: 18 },
  example: {
    alignSelf: 'flex-start',
    paddingHorizontal: 8,
    paddingVertical: 4,
    borderRadius: 6,
    backgroundColor: hrmPalette['surface-container'],
  },
  italic: { fontFamily: R.fonts.italic },
});
