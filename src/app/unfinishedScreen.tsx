import { StyleSheet, View } from 'react-native';
import { CText } from '@/components/CText';
import { Header, Page } from '@/components/layout';

/** The page of an address whose screen isn't built yet; search for its calls to list them. */
export function unfinishedScreen(title: string) {
  return function UnfinishedScreen() {
    return (
      <Page>
        <Header title={title} />
        <View style={styles.content}>
          <CText size="large" style={styles.text}>
            Tính năng đang được hoàn thiện
          </CText>
        </View>
      </Page>
    );
  };
}

const styles = StyleSheet.create({
  content: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 24 },
  text: { textAlign: 'center' },
});
