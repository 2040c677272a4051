/*
 * Draws a full-width button with a label and an add icon, and hands each tap to the caller.
 */
import { StyleSheet } from 'react-native';
import { CIcon } from '@/components/CIcon';
import { CText } from '@/components/CText';
import { CTouchable } from '@/components/CTouchable';
import { R } from '@/theme/R';
import { createTranslator } from '@/utils/translations';

const { colors, images, values } = R;
/**
 * Translated once, when the module loads. The same string is drawn and read out by screen readers,
 * so the two can't differ.
 */
const label = createTranslator('order_detail')('btn_add_product');

export const AddCourseButton = ({ onPress }: { onPress: () => void }) => (
  <CTouchable accessibilityRole="button" accessibilityLabel={label} onPress={onPress} style={styles.button}>
    <CText type="medium" color={colors.white()}>
      {label}
    </CText>
    <CIcon source={images.icAdd} tintColor={colors.white()} size={20} />
  </CTouchable>
);

const styles = StyleSheet.create({
  button: {
    width: '100%',
    height: 48,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: values.paddingSmall,
    backgroundColor: colors.primary,
  },
});
