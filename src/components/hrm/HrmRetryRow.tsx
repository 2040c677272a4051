import { StyleSheet, View } from 'react-native';
import { hrmLayout } from '@/theme/hrmLayout';
import { hrmPalette } from '@/theme/hrmPalette';
import { PressableView } from './PressableView';
import { Text } from './Text';

/** Shown with data that is already there: says what couldn't be fetched, and fetches it again on a tap. */
export const HrmRetryRow = ({ text, onRetry }: { text: string; onRetry: () => void }) => (
  <View style={styles.row}>
    <Text size={13} color="warning-amber-strong" style={hrmLayout.fill}>
      {text}
    </Text>
    <PressableView onPress={onRetry} style={styles.retry}>
      <Text weight="semibold" size={13} color="primary">
        Thử lại
      </Text>
    </PressableView>
  </View>
);

const styles = StyleSheet.create({
  row: {
    ...hrmLayout.row,
    ...hrmLayout.inset,
    marginBottom: 12,
    paddingLeft: 12,
    borderRadius: 12,
    backgroundColor: hrmPalette['warning-container'],
  },
  retry: { minHeight: 48, justifyContent: 'center', paddingHorizontal: 12 },
});
