import { StyleSheet, View } from 'react-native';
import { HrmRetryRow } from './HrmRetryRow';

type Props = {
  list: { hasFailed: boolean; onRetry: () => void };
  /** Where it isn't a list. */
  what?: string;
};

/** Over what couldn't be renewed. */
export const HrmOutdatedRow = ({ list, what = 'Danh sách' }: Props) =>
  list.hasFailed && (
    <View style={styles.above}>
      <HrmRetryRow text={`${what} có thể đã cũ.`} onRetry={list.onRetry} />
    </View>
  );

const styles = StyleSheet.create({ above: { paddingTop: 12, marginBottom: -12 } });
