/*
 * Draws a small rounded label with white text on the caller's colour.
 */
import { StyleSheet, View } from 'react-native';
import { CText } from '@/components/CText';
import { R } from '@/theme/R';

/** A coloured label above a dish's name. */
export const Badge = ({ text, color }: { text: string; color: string }) => (
  <View style={[badgeStyle.badge, { backgroundColor: color }]}>
    <CText type="medium" size="tiny" color={R.colors.white()}>
      {text}
    </CText>
  </View>
);

/**
 * Holds no colour, so the flash sale label can use the same shape on a gradient.
 */
export const badgeStyle = StyleSheet.create({
  badge: { paddingHorizontal: 6, paddingVertical: 2, borderRadius: 4 },
});
