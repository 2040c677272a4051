/*
 * Fills the page with a centred loading text while data is awaited, and passes canGoBack={false}
 * to the page around it.
 */
import { StyleSheet, View } from 'react-native';
import { CText } from '@/components/CText';
import { FloatingBackPage } from '@/components/layout/FloatingBackPage';

export const LoadingPage = () => (
  <FloatingBackPage canGoBack={false}>
    <View style={styles.middle}>
      <CText>Đang tải...</CText>
    </View>
  </FloatingBackPage>
);

const styles = StyleSheet.create({ middle: { flex: 1, alignItems: 'center', justifyContent: 'center' } });
