/*
 * Shows when an order was created, as a time relative to now beside a clock icon. Without a time
 * the row keeps its title and icon, with empty text.
 */
import { StyleSheet, View } from 'react-native';
import { CIcon } from '@/components/CIcon';
import { R } from '@/theme/R';
import { timeAgo } from '@/utils/relativeTime';
import { InfoRow, InfoText } from './InfoRow';
import type { DateTime } from './dateTime';

/**
 * In seconds: 24 × 60 × 60.
 */
const A_DAY = 86_400;

/**
 * A `Date` is turned into its milliseconds with `+`; other forms go to `timeAgo` as they are.
 */
export const OrderCreateTime = ({ createTime }: { createTime?: DateTime | null }) => (
  <InfoRow title="Thời gian tạo">
    <View style={styles.time}>
      <CIcon source={R.images.icClock} size={18} />
      <InfoText>
        {createTime ? timeAgo({ dateTime: createTime instanceof Date ? +createTime : createTime, limitBy: A_DAY }) : ''}
      </InfoText>
    </View>
  </InfoRow>
);

const styles = StyleSheet.create({
  time: { flexDirection: 'row', alignItems: 'center', gap: R.values.paddingSmall },
});
