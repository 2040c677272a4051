import { StyleSheet, View } from 'react-native';
import { CButton } from '@/components/CButton';
import { CText } from '@/components/CText';
import { R } from '@/theme/R';

const { colors, values } = R;

/** Offers to save changes that began before the order moved on: the action bar below no longer does. */
export const StrandedEdits = ({ onSave }: { onSave: () => void }) => (
  <View style={styles.notice}>
    <CText size="small" lineHeight="medium" style={styles.text}>
      Thay đổi của bạn chưa được lưu, và đơn vừa chuyển sang bước khác.
    </CText>
    <CButton title="Lưu thay đổi" onPress={onSave} />
  </View>
);

const styles = StyleSheet.create({
  notice: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: values.paddingSmall,
    paddingHorizontal: values.padding,
    paddingVertical: values.paddingSmall,
    backgroundColor: colors.primary50,
  },
  text: { flex: 1 },
});
