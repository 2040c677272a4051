import { StyleSheet, View } from 'react-native';
import { HrmRetryRow } from './HrmRetryRow';

type Props = { list: { hasFailed: boolean; onRetry: () => void } };

/** Over the records of a list that couldn't be renewed. */
export const HrmOldRow = ({ list }: Props) =>
  list.hasFailed && (
    <View style={styles.above}>
      <HrmRetryRow text="Danh sách có thể đã cũ." onRetry={list.onRetry} />
    </View>
  );

const styles = StyleSheet.create({ above: { paddingTop: 12, marginBottom: -12 } });
