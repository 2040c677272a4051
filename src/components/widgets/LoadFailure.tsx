import { StyleSheet, View } from 'react-native';
import { CButton } from '@/components/CButton';
import { CText } from '@/components/CText';
import { R } from '@/theme/R';

type Props = {
  /** Such as "Chưa tải được sơ đồ bàn". */
  title: string;
  isRetrying?: boolean;
  onRetry: () => void;
};

/** Shown in place of data that couldn't be loaded: it must look neither like an empty list nor like loading. */
export const LoadFailure = ({ title, isRetrying = false, onRetry }: Props) => (
  <View style={styles.box}>
    <CText type="medium" style={styles.text}>
      {title}
    </CText>
    <CText size="small" lineHeight="medium" color={R.colors.slate600} style={styles.text}>
      Kiểm tra kết nối mạng rồi thử lại.
    </CText>
    <CButton title="Thử lại" variant="outline" loading={isRetrying} onPress={onRetry} />
  </View>
);

const styles = StyleSheet.create({
  box: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: R.values.padding, padding: 24 },
  text: { textAlign: 'center' },
});
