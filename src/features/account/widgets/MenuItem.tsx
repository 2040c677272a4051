/*
 * Draws a pressable line with an optional icon and title, and an optional smaller subtitle below
 * it. The press props are passed on to the touchable unchanged.
 */
import type { ImageProps } from 'expo-image';
import type { ReactNode } from 'react';
import { StyleSheet, View, type TouchableOpacityProps } from 'react-native';
import { CIcon } from '@/components/CIcon';
import { CText } from '@/components/CText';
import { CTouchable } from '@/components/CTouchable';
import { R } from '@/theme/R';

/**
 * Only the press handler and the hit area are open to callers, and the rest of the touchable's
 * props stay out of reach.
 */
type Props = Pick<TouchableOpacityProps, 'onPress' | 'hitSlop'> & {
  icon?: ImageProps['source'];
  /** Wins over `icon`. */
  iconComponent?: ReactNode;
  title: string;
  subTitle?: string;
};

/** @public */
export default function MenuItem({ icon, iconComponent, title, subTitle, ...touch }: Props) {
  // The icon is used only if iconComponent is null or undefined. Passing false therefore draws no
  // icon, even with an icon source.
  return (
    <CTouchable {...touch}>
      <View style={styles.line}>
        {iconComponent ?? (icon ? <CIcon source={icon} size={16} /> : null)}
        <CText type="light">{title}</CText>
      </View>
      {subTitle ? (
        <CText type="light" size="small" color={R.colors.gray()} style={styles.subTitle}>
          {subTitle}
        </CText>
      ) : null}
    </CTouchable>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: R.values.paddingSmall },
  subTitle: { marginTop: R.values.paddingMicro },
});
