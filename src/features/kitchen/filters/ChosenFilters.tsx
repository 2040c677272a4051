/*
 * Names the filters in force in a single row and offers one button that clears them all through
 * `onClear`. It keeps no state: the row disappears once the owner passes an empty `names`.
 */
import { StyleSheet, View } from 'react-native';
import { CText } from '@/components/CText';
import { CTouchable } from '@/components/CTouchable';
import { ignoreSecondTap } from '@/components/hurriedTaps';
import { R } from '@/theme/R';

const { colors } = R;

type Props = { names: readonly string[]; onClear: () => void };

/** Shown in place of folded filters, so that nobody takes a filtered queue for the whole one. */
export function ChosenFilters({ names, onClear }: Props) {
  // With no filter chosen the row takes up no height at all.
  if (!names.length) return null;
  const clear = () => {
    // Clearing makes this row vanish and the content below may move up, so the second tap of a
    // hurried pair must be ignored before `onClear` runs.
    ignoreSecondTap();
    onClear();
  };
  return (
    <View style={styles.row}>
      <CText type="medium" size="large" numberOfLines={1} style={styles.names}>
        Chỉ hiện: {names.join(', ')}
      </CText>
      <CTouchable accessibilityRole="button" onPress={clear} style={styles.clear}>
        <CText type="semiBold" size="large" color={colors.primaryStrong}>
          Hiện tất cả
        </CText>
      </CTouchable>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { height: 48, flexDirection: 'row', alignItems: 'center', backgroundColor: colors.primary100 },
  names: { flexShrink: 1, paddingLeft: 12 },
  clear: { height: 48, justifyContent: 'center', paddingHorizontal: 16 },
});
