import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Text } from '@/components/hrm';
import { PT } from '@/theme/PT';

type Props = {
  left?: ReactNode;
  title: string;
  /** Right after the title, such as a count. */
  children?: ReactNode;
  /** At the end of the line. */
  link?: string;
  onLink?: () => void;
};

/** The title line of a section or a card. */
export const Heading = ({ left, title, children, link, onLink }: Props) => (
  <View style={styles.line}>
    {left}
    <Text accessibilityRole="header" size={15} weight="bold" color={PT.color.text.primary} style={styles.title}>
      {title}
    </Text>
    {children}
    {link && (
      <Pressable accessibilityRole="button" hitSlop={14} onPress={onLink} style={styles.link}>
        <Text size={13} weight="bold" color={PT.color.primary.main}>
          {link}
        </Text>
      </Pressable>
    )}
  </View>
);

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  title: { flexShrink: 1 },
  link: { marginLeft: 'auto' },
});
