/*
 * Turns the watched queue state into warning strips: none, one or two, as both reasons can hold at
 * once. The state arrives through a subscription that lasts as long as the component is mounted.
 */
import MaterialIcons from '@expo/vector-icons/MaterialIcons';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CText } from '@/components/CText';
import { accents } from '@/theme/accents';
import { R } from '@/theme/R';
import { type QueueState, watchQueue } from '../data/listWatch';

const { colors } = R;

/**
 * The outdated warning comes first. Unread orders share one text: 12 and 15 give "12, 15".
 */
const texts = ({ isOutdated, unread }: QueueState): string[] => [
  ...(isOutdated ? ['Danh sách món có thể chưa mới nhất. Đang tự thử lại…'] : []),
  ...(unread.length ? [`Không đọc được đơn ${unread.join(', ')}. Hỏi phục vụ về các món của đơn này.`] : []),
];

/**
 * Warns that the board may not show everything. It stands below the dishes: above, it would move them under the cook's
 * finger.
 */
export function QueueNotice() {
  const [state, setState] = useState<QueueState>({ isOutdated: false, unread: [] });
  // What watchQueue returns becomes the effect's cleanup, which React calls on unmount. The empty
  // list keeps it to one subscription per mount.
  useEffect(() => watchQueue(setState), []);
  return texts(state).map((text) => (
    <View key={text} accessibilityRole="alert" accessibilityLiveRegion="polite" style={styles.notice}>
      <MaterialIcons name="warning" size={24} color={colors.white()} />
      <CText type="semiBold" size="large" color={colors.white()} style={styles.text}>
        {text}
      </CText>
    </View>
  ));
}

const styles = StyleSheet.create({
  notice: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingHorizontal: 16,
    paddingVertical: 8,
    backgroundColor: accents.boardWarning,
  },
  text: { flexShrink: 1 },
});
