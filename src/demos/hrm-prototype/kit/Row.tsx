import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { PressableView, Text } from '@/components/hrm';
import { PT } from '@/theme/PT';
import { Caption } from './Caption';
import { Sign } from './Sign';

type LinesProps = {
  caption?: string;
  title: string;
  titleColor?: string;
  /** After the title, such as a count. */
  badge?: ReactNode;
  size?: number;
  text?: string;
  textColor?: string;
  /** The greatest number of lines for the title, and for the text. The rest is cut off. */
  lines?: number;
  /** Below title and text. */
  children?: ReactNode;
};

/** A title with a text below it, as wide as the row allows. */
export const Lines = ({
  caption,
  title,
  titleColor = PT.color.text.primary,
  badge,
  size = 14,
  text,
  textColor = PT.color.grey.g600,
  lines,
  children,
}: LinesProps) => (
  <View style={styles.lines}>
    {caption && <Caption>{caption}</Caption>}
    <View style={styles.title}>
      <Text size={size} weight="bold" color={titleColor} numberOfLines={lines} style={styles.shrink}>
        {title}
      </Text>
      {badge}
    </View>
    {!!text && (
      <Text size={12} color={textColor} numberOfLines={lines}>
        {text}
      </Text>
    )}
    {children}
  </View>
);

type Props = LinesProps & {
  /** Such as a `SignTile` or a `Face`. */
  left?: ReactNode;
  right?: ReactNode;
  chevron?: boolean;
  onPress?: () => void;
};

/** A row of `Rows`: a picture, the title with its text, and something at the right. */
export const Row = ({ left, right, chevron, onPress, ...lines }: Props) => (
  <PressableView onPress={onPress} style={styles.row}>
    {left}
    <Lines {...lines} />
    {right}
    {chevron && <Chevron />}
  </PressableView>
);

export const Chevron = ({ size = 18 }: { size?: number }) => (
  <Sign icon="solar:alt-arrow-right-bold-duotone" size={size} color={PT.color.grey.g500} />
);

const styles = StyleSheet.create({
  lines: { flex: 1, gap: 2 },
  title: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  shrink: { flexShrink: 1 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 48, paddingVertical: 8 },
});
