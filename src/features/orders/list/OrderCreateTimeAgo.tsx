/*
 * Shows a clock and the age of an order in one line that shrinks and cuts its text when space is
 * short. The current time comes from `useNow` and is handed to `timeAgo`, which writes the text.
 */
import { StyleSheet, View } from 'react-native';
import { CIcon } from '@/components/CIcon';
import { CText } from '@/components/CText';
import { useNarrow } from '@/components/hrm';
import { R } from '@/theme/R';
import { timeAgo } from '@/utils/relativeTime';
import { useNow } from '@/hooks/useNow';

const { colors, images, values } = R;
/**
 * In seconds: 24 × 60 × 60.
 */
const A_DAY = 86_400;

/** How long ago an order was created; after a day, its time and date instead. */
export function OrderCreateTimeAgo({ dateTime }: { dateTime?: number | null }) {
  const now = useNow();
  const isNarrow = useNarrow();
  // A missing or zero time gives an empty view instead of nothing, so the parent's layout keeps a
  // child in this place.
  if (!dateTime) return <View />;
  return (
    <View style={styles.row}>
      <CIcon source={images.icClock} tintColor={colors.grayBlue} size={16} />
      <CText type="light" size={isNarrow ? 13 : 'small'} color={colors.grayBlue} numberOfLines={1} style={styles.text}>
        {timeAgo({ dateTime, limitBy: A_DAY, now })}
      </CText>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: values.paddingMicro },
  text: { flexShrink: 1 },
});
