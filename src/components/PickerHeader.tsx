import { StyleSheet, View } from 'react-native';
import { R } from '@/theme/R';
import { CText } from './CText';
import { CTouchable } from './CTouchable';

const { colors, values } = R;

/** The top of a picker whose choice counts only once it is saved. */
export function PickerHeader({ title, onSave, testID }: { title: string; onSave: () => void; testID?: string }) {
  return (
    <View style={styles.header}>
      <CTouchable testID={testID} accessibilityRole="button" style={styles.save} onPress={onSave}>
        <CText type="medium" color={colors.blue}>
          Lưu
        </CText>
      </CTouchable>
      <CText type="medium" size="large">
        {title}
      </CText>
      <View style={styles.balance} />
    </View>
  );
}

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: values.padding,
    borderBottomWidth: 1,
    borderBottomColor: colors.darkBlue08,
  },
  save: { width: 60, minHeight: 48, justifyContent: 'center' },
  balance: { width: 60 },
});
