/*
 * Shows the violation tiers as a row of radio chips that share the width equally. It keeps no
 * state: a tap reports the tier through onChange, and the chip lights up only when the parent
 * passes that tier back as value.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { Text } from '@/components/hrm';
import { hrmPalette } from '@/theme/hrmPalette';
import { TONE_CHIP_BG, TONE_SOLID, TONE_TEXT } from '@/theme/hrmTones';
import type { ViolationTier } from './violationFilter';
import { TIER_LOOK, TIERS, type TierCounts } from './violationTiers';

type Props = {
  /** Missing when they couldn't be fetched. */
  counts?: TierCounts;
  value: ViolationTier;
  onChange: (tier: ViolationTier) => void;
};

export const SummaryChips = ({ counts, value, onChange }: Props) => (
  <View style={styles.row}>
    {TIERS.map((tier) => {
      // The count becomes part of the label: 3 gives "(3)", 0 gives "(0)", and missing counts give
      // "(—)".
      const { chip, tone } = TIER_LOOK[tier];
      const isChosen = tier === value;
      // Used only while the chip is chosen. The chip for all tiers then has no visible outline,
      // just its background.
      const border = tier === 'all' ? 'transparent' : TONE_SOLID[tone];
      return (
        <Pressable
          key={tier}
          testID={`ViolationsListScreen#chip-${tier}`}
          accessibilityRole="radio"
          aria-checked={isChosen}
          onPress={() => onChange(tier)}
          style={[styles.chip, isChosen && { backgroundColor: TONE_CHIP_BG[tone], borderColor: border }]}
        >
          <Text
            weight="medium"
            size={12}
            narrowSize={11}
            color={isChosen ? TONE_TEXT[tone] : 'on-surface-variant'}
            style={styles.label}
          >
            {`${chip} (${counts?.[tier] ?? '—'})`}
          </Text>
        </Pressable>
      );
    })}
  </View>
);

/**
 * The height is a minimum, so a label that wraps can make its chip taller; the others in the row
 * stretch along with it.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 6, marginHorizontal: 16, marginBottom: 12 },
  chip: {
    flex: 1,
    minHeight: 48,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 4,
    paddingVertical: 4,
    borderRadius: 12,
    borderWidth: 1,
    borderColor: hrmPalette['surface-variant'],
    backgroundColor: hrmPalette['surface-container-lowest'],
  },
  label: { textAlign: 'center' },
});
