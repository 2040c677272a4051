/*
 * Draws one warning card for each violation and nothing at all for an empty list. The title is the
 * first of `ruleName`, `reason` and a fixed sentence that isn't null or undefined. Cards are keyed
 * by index, which is enough as they hold no state.
 */
import { StyleSheet, View } from 'react-native';
import { Text } from '@/components/hrm';
import { hrmPalette } from '@/theme/hrmPalette';
import type { ShiftViolation } from '../shifts/rostersApi';

/** The labour rules that a shift would violate. Values of 0 or "" are left out, but an empty `ruleName` isn't. */
export const ShiftViolationList = ({ items }: { items: readonly ShiftViolation[] }) =>
  items.length > 0 && (
    <View style={styles.list}>
      {items.map(({ ruleName, reason, thresholdLimit, actualValue, legalRef }, index) => (
        <View key={index} style={styles.card}>
          <Text weight="semibold" size={13} color="warning-amber-strong" numberOfLines={2}>
            {ruleName ?? reason ?? 'Ca chạm mức cảnh báo của luật'}
          </Text>
          {!!thresholdLimit && <Text size={12}>{`Giá trị luật: ${thresholdLimit}`}</Text>}
          {!!actualValue && <Text size={12}>{`Giá trị thực tế: ${actualValue}`}</Text>}
          {!!legalRef && <Text size={12} color="on-surface-variant">{`Căn cứ: ${legalRef}`}</Text>}
        </View>
      ))}
    </View>
  );

/**
 * The outer margins belong to the list, so they vanish with it when there are no violations.
 */
const styles = StyleSheet.create({
  list: { gap: 8, marginHorizontal: 16, marginBottom: 12 },
  card: { gap: 2, padding: 12, borderRadius: 12, backgroundColor: hrmPalette['warning-container'] },
});
