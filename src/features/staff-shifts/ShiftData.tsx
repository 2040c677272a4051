import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { CButton } from '@/components/CButton';
import { CText } from '@/components/CText';
import { LoadFailure } from '@/components/widgets/LoadFailure';
import { type JoinableQuery, joinQueries } from '@/services/query/joinQueries';
import { TONE_CHIP_BG } from '@/theme/hrmTones';
import { R } from '@/theme/R';
import { formatClock } from '@/utils/calendarDays';

type Props = { query: JoinableQuery & { dataUpdatedAt: number }; failure: string; children: ReactNode };

/** What couldn't be loaded doesn't look like nobody at work, nor the morning's attendance like the present one. */
export function ShiftData({ query, failure, children }: Props) {
  const { isError, onRetry } = joinQueries(query);
  if (isError && query.isEnabled) return <LoadFailure title={failure} onRetry={onRetry} />;
  return (
    <>
      {query.isError && !!query.dataUpdatedAt && (
        <View style={styles.outdated}>
          <CText size="small" lineHeight="medium" style={styles.text}>
            Chưa tải lại được. Đây là dữ liệu lúc {formatClock(new Date(query.dataUpdatedAt))}.
          </CText>
          <CButton title="Thử lại" variant="outline" size="small" loading={query.isRefetching} onPress={onRetry} />
        </View>
      )}
      {children}
    </>
  );
}

const styles = StyleSheet.create({
  outdated: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: R.values.padding,
    paddingVertical: 6,
    backgroundColor: TONE_CHIP_BG.warning,
  },
  text: { flex: 1 },
});
