/*
 * Fades in a banner that offers to recalculate the prices. The parent owns the state: a tap only
 * calls back, and `busy` then swaps the question and its link for a spinner. As the link is gone
 * meanwhile, a second tap can't start another calculation.
 */
import { useEffect } from 'react';
import { ActivityIndicator, StyleSheet } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withSpring } from 'react-native-reanimated';
import { CIcon } from '@/components/CIcon';
import { CText } from '@/components/CText';
import { CTouchable } from '@/components/CTouchable';
import { R } from '@/theme/R';

const { colors, images, values } = R;

type Props = {
  onRequestCalculateAmount: () => void;
  /** The amounts are being calculated; a failure brings the link back. */
  busy?: boolean;
};

/** Offers new amounts after the dishes have changed. */
export function RecalculatePriceAmountButton({ onRequestCalculateAmount, busy = false }: Props) {
  const opacity = useSharedValue(0);
  // The shared value stays the same object between renders, so this runs when the banner mounts
  // and not when `busy` changes. A failed calculation therefore brings the link back without a new
  // fade.
  useEffect(() => opacity.set(withSpring(1)), [opacity]);
  // Follows the shared value on the UI thread, so the spring needs no React renders.
  const appearing = useAnimatedStyle(() => ({ opacity: opacity.get() }));
  return (
    <Animated.View style={[styles.banner, appearing]}>
      {busy ? (
        <ActivityIndicator size="large" color={colors.secondary} />
      ) : (
        <>
          <CText size="small">Thực đơn đã thay đổi?</CText>
          <CTouchable accessibilityRole="button" onPress={onRequestCalculateAmount} style={styles.link}>
            <CIcon source={images.icAdd} tintColor={colors.secondary} size={16} />
            <CText size="small" color={colors.secondary} style={styles.underlined}>
              {' Làm mới giá tiền'}
            </CText>
          </CTouchable>
        </>
      )}
    </Animated.View>
  );
}

/**
 * The banner and the link share a minimum height of 48, so a spinner in the link's place doesn't
 * make a one-line banner shrink.
 */
const styles = StyleSheet.create({
  banner: {
    minHeight: 48,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'center',
    columnGap: values.paddingSmall,
    backgroundColor: colors.white(),
  },
  link: { minHeight: 48, flexDirection: 'row', alignItems: 'center' },
  underlined: { textDecorationLine: 'underline' },
});
