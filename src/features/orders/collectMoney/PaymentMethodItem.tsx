/*
 * Draws one payment method as a tile that can be tapped. Whether it is chosen comes from the
 * parent, and a tap only reports back, so the look changes once the parent passes a new
 * `isChosen`.
 */
import { StyleSheet, View } from 'react-native';
import { CIcon } from '@/components/CIcon';
import { CText } from '@/components/CText';
import { CTouchable } from '@/components/CTouchable';
import { R } from '@/theme/R';
import type { PaymentMethod } from '@/utils/orders/paymentRecords';

const { colors, images, values } = R;

type Props = { paymentMethod: PaymentMethod; isChosen: boolean; onTap: () => void };

/**
 * The chosen state is told in three ways: a filled background with white text, a check mark, and
 * `aria-selected` for screen readers.
 */
export const PaymentMethodItem = ({ paymentMethod, isChosen, onTap }: Props) => (
  <CTouchable
    accessibilityRole="button"
    aria-selected={isChosen}
    style={[styles.tile, isChosen && styles.chosen]}
    onPress={onTap}
  >
    <CText
      type="medium"
      size="small"
      numberOfLines={2}
      color={isChosen ? colors.white() : colors.textDefault}
      style={styles.name}
    >
      {paymentMethod.name}
    </CText>
    {isChosen && (
      <View style={styles.check}>
        <CIcon source={images.icCheck} size={12} tintColor={colors.white()} />
      </View>
    )}
  </CTouchable>
);

/**
 * The check mark is positioned absolutely, so the name stays centred when it appears.
 */
const styles = StyleSheet.create({
  tile: {
    flex: 1,
    minHeight: 48,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 8,
    paddingVertical: 6,
    borderWidth: 1,
    borderColor: colors.primary,
    borderRadius: values.borderRadiusLarge,
    backgroundColor: colors.primary20,
  },
  chosen: { backgroundColor: colors.primary },
  check: { position: 'absolute', top: 6, right: 6 },
  name: { textAlign: 'center' },
});
