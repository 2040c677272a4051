/*
 * Lists the violation tiers as radio rows in a sheet, each with its count. A tap doesn't call
 * onChange directly: it is handed to choose from useSheetChoice, which also supplies the sheet's
 * ref and its close handler. The chosen tier comes from the caller, so the sheet keeps no
 * selection of its own.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { CButton } from '@/components/CButton';
import { HrmSheet, Text, useSheetChoice } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { hrmPalette } from '@/theme/hrmPalette';
import { TONE_CHIP_BG, TONE_SOLID, TONE_TEXT } from '@/theme/hrmTones';
import type { ViolationTier } from './violationFilter';
import { TIER_LOOK, TIERS, type TierCounts } from './violationTiers';

type Props = {
  /**
   * Without counts each badge shows a dash. A count of 0 still shows as 0, since ?? replaces only
   * null and undefined.
   */
  counts?: TierCounts;
  value: ViolationTier;
  /**
   * Receives the tapped tier even if it was already chosen.
   */
  onChange: (tier: ViolationTier) => void;
  /**
   * Given to useSheetChoice, not to the sheet. The button at the bottom closes the sheet through
   * its ref, so it doesn't call this itself.
   */
  onClose: () => void;
};

export function FilterSheet({ counts, value, onChange, onClose }: Props) {
  const { sheet, choose, onClosed } = useSheetChoice(onClose);
  return (
    <HrmSheet ref={sheet} title="Lọc vi phạm" snapPoint={60} onClose={onClosed}>
      <View style={styles.rows}>
        {TIERS.map((tier) => {
          // The tone colours the chosen row's background, border, text and badge. Rows that aren't
          // chosen ignore it and keep the neutral colours.
          const { row, tone } = TIER_LOOK[tier];
          const isChosen = tier === value;
          return (
            <Pressable
              key={tier}
              testID={`FilterSheet#${tier}`}
              accessibilityRole="radio"
              aria-checked={isChosen}
              onPress={() => choose(() => onChange(tier))}
              style={[styles.row, isChosen && { backgroundColor: TONE_CHIP_BG[tone], borderColor: TONE_SOLID[tone] }]}
            >
              <Text weight="medium" size={14} color={isChosen ? TONE_TEXT[tone] : 'on-surface'} style={hrmLayout.fill}>
                {row}
              </Text>
              <View style={[styles.badge, isChosen && { backgroundColor: TONE_SOLID[tone] }]}>
                <Text
                  weight="semibold"
                  size={12}
                  // White can't be read on amber.
                  color={isChosen && tone !== 'warning' ? 'on-primary' : 'on-surface'}
                >
                  {counts?.[tier] ?? '—'}
                </Text>
              </View>
            </Pressable>
          );
        })}
        <CButton fullWidth variant="outline" title="Đóng" onPress={() => sheet.current?.close()} />
      </View>
    </HrmSheet>
  );
}

/**
 * The row has its border at all times and only the colour changes, so choosing a row doesn't shift
 * the others.
 */
const styles = StyleSheet.create({
  rows: { gap: 8, paddingHorizontal: 16, paddingTop: 12 },
  row: {
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 14,
    borderRadius: 12,
    borderWidth: 1,
    borderColor: hrmPalette['surface-variant'],
  },
  badge: {
    minWidth: 28,
    height: 28,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 6,
    borderRadius: 14,
    backgroundColor: hrmPalette['surface-container'],
  },
});
