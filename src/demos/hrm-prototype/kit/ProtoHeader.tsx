import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Text } from '@/components/hrm';
import { PT } from '@/theme/PT';
import { layout } from './layout';
import { Sign, type SignOf } from './Sign';

type Props = {
  /** Of the button at the left. */
  icon?: SignOf;
  /** What that button does, for screen readers. */
  iconLabel?: string;
  onBack?: () => void;
  /** Puts the button on a grey square. */
  boxed?: boolean;
  title: string;
  text?: string;
  textColor?: string;
  /** Centres the title. If `right` is given, it has to be as wide as the button at the left. */
  centred?: boolean;
  /** After the title, such as a count. */
  badge?: ReactNode;
  right?: ReactNode;
  /** Below the title, in place of `text`. */
  children?: ReactNode;
};

export const ProtoHeader = ({
  icon = 'solar:alt-arrow-left-bold-duotone',
  iconLabel = 'Quay lại',
  onBack,
  boxed,
  title,
  text,
  textColor = PT.color.grey.g500,
  centred,
  badge,
  right,
  children,
}: Props) => (
  <View style={styles.header}>
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={iconLabel}
      hitSlop={4}
      onPress={onBack}
      style={[styles.back, boxed && styles.boxed]}
    >
      <Sign icon={icon} size={boxed ? 20 : 22} />
    </Pressable>
    <View style={[layout.fill, centred && styles.centred]}>
      <View style={styles.title}>
        <Text
          accessibilityRole="header"
          size={16}
          weight="bold"
          color={PT.color.text.primary}
          numberOfLines={2}
          style={layout.shrink}
        >
          {title}
        </Text>
        {badge}
      </View>
      {!!text && (
        <Text size={12} weight="semibold" color={textColor}>
          {text}
        </Text>
      )}
      {children}
    </View>
    {right ?? (centred && <View style={styles.back} />)}
  </View>
);

const styles = StyleSheet.create({
  header: {
    ...layout.band,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    minHeight: 56,
    paddingHorizontal: 12,
    paddingVertical: 8,
  },
  back: { width: 40, height: 40, alignItems: 'center', justifyContent: 'center' },
  boxed: { borderRadius: 12, backgroundColor: PT.color.grey.g200 },
  centred: { alignItems: 'center' },
  title: { flexDirection: 'row', alignItems: 'center', gap: 6 },
});
