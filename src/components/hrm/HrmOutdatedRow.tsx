import { StyleSheet, View } from 'react-native';
import { HrmRetryRow } from './HrmRetryRow';

type Props = {
  list: { hasFailed: boolean; onRetry: () => void };
  /** Names what is shown, if that isn't a list. */
  what?: string;
};

/** Shown above data that couldn't be refreshed. */
export const HrmOutdatedRow = ({ list, what = 'Danh sách' }: Props) =>
  list.hasFailed && (
    <View style={styles.above}>
      <HrmRetryRow text={`${what} có thể đã cũ.`} onRetry={list.onRetry} />
    </View>
  );

const styles = StyleSheet.create({ above: { paddingTop: 12, marginBottom: -12 } });
