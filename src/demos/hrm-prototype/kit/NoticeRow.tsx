import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Text } from '@/components/hrm';
import { PT } from '@/theme/PT';
import { layout } from './layout';
import { type SignOf, SignTile } from './Sign';

const { primary, grey, text } = PT.color;

type Props = {
  icon: SignOf;
  color: string;
  bg: string;
  title: string;
  body: string;
  time: string;
  read: boolean;
  /** A bar at the left while it is unread. */
  edge?: boolean;
  /** At the end of the line with the time. */
  end?: ReactNode;
  onPress: () => void;
  /** Below the notice. A press on it doesn't count as a press on the notice. */
  children?: ReactNode;
};

/** One notice of a list that reaches the edges of the screen. */
export const NoticeRow = ({ icon, color, bg, title, body, time, read, edge, end, onPress, children }: Props) => (
  <View style={[styles.notice, edge && styles.edge, !read && styles.unread]}>
    <Pressable accessibilityRole="button" onPress={onPress} style={styles.row}>
      <SignTile icon={icon} color={color} bg={bg} />
      <View style={styles.texts}>
        <View style={layout.row}>
          <Text size={14} weight={read ? 'medium' : 'bold'} color={text.primary} style={layout.fill}>
            {title}
          </Text>
          {!read && <View style={styles.dot} />}
        </View>
        <Text size={12} color={grey.g600}>
          {body}
        </Text>
        <View style={layout.row}>
          <Text size={11} color={grey.g500} style={layout.fill}>
            {time}
          </Text>
          {end}
        </View>
      </View>
    </Pressable>
    {children}
  </View>
);

const styles = StyleSheet.create({
  notice: {
    borderBottomWidth: 1,
    borderBottomColor: grey.g200,
    backgroundColor: PT.color.bg.paper,
  },
  edge: { borderLeftWidth: 3, borderLeftColor: 'transparent' },
  unread: { borderLeftColor: primary.main, backgroundColor: 'rgba(236,132,47,0.05)' },
  row: { flexDirection: 'row', gap: 12, padding: 14 },
  texts: { flex: 1, gap: 3 },
  dot: { width: 8, height: 8, borderRadius: 4, backgroundColor: primary.main },
});
