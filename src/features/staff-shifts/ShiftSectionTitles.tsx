/*
 * Provides the section headers of the two shift lists. The schedule's header is the history's
 * header on a grey band, so a change to the row shows in both.
 */
import { StyleSheet, View } from 'react-native';
import { CText } from '@/components/CText';
import { R } from '@/theme/R';

const { colors, values } = R;

type Props = { title: string; badge?: number };

/**
 * `!!` matters for a badge of 0: React Native would try to draw the bare number outside a text and
 * fail. So 0 and a missing badge both show nothing.
 */
export const ShiftHistorySectionTitle = ({ title, badge }: Props) => (
  <View style={styles.row}>
    <CText type="medium" accessibilityRole="header" style={styles.title}>
      {title}
    </CText>
    {!!badge && (
      <View style={styles.badge}>
        <CText size="tiny" color={colors.white()} numberOfLines={1}>
          {badge}
        </CText>
      </View>
    )}
  </View>
);

export const ShiftScheduleSectionTitle = (props: Props) => (
  <View style={styles.band}>
    <ShiftHistorySectionTitle {...props} />
  </View>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: values.padding,
    paddingVertical: 10,
  },
  title: { flexShrink: 1 },
  badge: {
    minWidth: 20,
    height: 20,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 5,
    borderRadius: 10,
    backgroundColor: colors.red,
  },
  band: { marginTop: 8, backgroundColor: colors.slate100 },
});
