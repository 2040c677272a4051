/*
 * A band at the top of a screen with a small line above a headline, and an optional flag at the
 * right. `onPressHeadline` switches the headline between two forms: with it, larger text and a
 * chevron; without it, smaller text announced as a header.
 */
import { StyleSheet, View } from 'react-native';
import { HrmIcon, PressableView, Text } from '@/components/hrm';
import { RC } from './recruitLook';

/**
 * An empty `flag` is treated like none, so no empty coloured box appears.
 */
type Props = { eyebrow: string; headline: string; flag?: string; onPressHeadline?: () => void };

export const RecruitBigHeader = ({ eyebrow, headline, flag, onPressHeadline }: Props) => (
  <View style={styles.band}>
    <Text weight="semibold" size={13} narrowSize={12} color={RC.grey.g500}>
      {eyebrow}
    </Text>
    <View style={styles.row}>
      <PressableView testID="recruit-headline" hitSlop={6} onPress={onPressHeadline} style={styles.headline}>
        <Text
          accessibilityRole={onPressHeadline ? undefined : 'header'}
          weight="bold"
          size={onPressHeadline ? 20 : 18}
          narrowSize={onPressHeadline ? 18 : 17}
          color={RC.text.primary}
          style={styles.shrink}
        >
          {headline}
        </Text>
        {onPressHeadline && <HrmIcon name="chevron-forward" size={18} color={RC.text.primary} />}
      </PressableView>
      {!!flag && (
        <View style={styles.flag}>
          <Text weight="bold" size={13} narrowSize={12} color={RC.info.main}>
            {flag}
          </Text>
        </View>
      )}
    </View>
  </View>
);

/**
 * The headline may shrink, and so may the text within it, so a long one wraps instead of pushing
 * the flag or the chevron off the row. Its minimum height of 36 and the slop of 6 on each side
 * give 48 to the touch.
 */
const styles = StyleSheet.create({
  band: {
    paddingHorizontal: 16,
    paddingVertical: 10,
    borderBottomWidth: 1,
    borderBottomColor: RC.divider,
    backgroundColor: RC.bg.paper,
  },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 8 },
  headline: { minHeight: 36, flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: 4 },
  shrink: { flexShrink: 1 },
  flag: { paddingHorizontal: 8, paddingVertical: 3, borderRadius: 8, backgroundColor: '#E3F2FD' },
});
