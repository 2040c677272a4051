import { Image, StyleSheet, useWindowDimensions, View } from 'react-native';
import { R } from '@/theme/R';

const { colors, images } = R;

/** The largest width of the sign-in form in landscape. */
export const SIGN_IN_COLUMN = 420;

/**
 * The size of the circles, and how much of their height is visible above the form, which covers a part of them on a low
 * window. In landscape, they stay in the corner beside the form, and the form shows the logo.
 */
export function useLogoCircles() {
  const window = useWindowDimensions();
  const isLandscape = window.width > window.height && window.width >= 600;
  const beside = Math.max(160, (window.width - SIGN_IN_COLUMN) / 2 / 0.82);
  const width = Math.min(isLandscape ? beside : 1.5 * Math.min(window.width, window.height), 640);
  const height = width / 1.45;
  return { isLandscape, width, height, shown: Math.min(0.82 * height, 0.42 * window.height) };
}

/** Two circles running off the top left corner with the logo over them; taps pass through. */
export function LogoHeader() {
  const window = useWindowDimensions();
  const { isLandscape, width, height, shown } = useLogoCircles();
  // Keeps the logo above the form, even where the form covers a part of the circles.
  const bottom = Math.max(0.34 * height, 0.82 * height - shown + 8);
  return (
    <View style={[styles.box, { width, height, top: -0.18 * height, left: -0.18 * width }]}>
      <View style={[styles.large, { width: height, height, borderRadius: height / 2 }]} />
      <View style={[styles.small, { width: width / 2, height: width / 2, borderRadius: width / 4 }]} />
      {!isLandscape && (
        <View style={[styles.logo, { width: Math.min(width, window.width), left: 0.18 * width, bottom }]}>
          <Image source={images.logoVelmText} resizeMode="contain" style={{ width: 0.5 * width }} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { position: 'absolute', pointerEvents: 'none' },
  large: { position: 'absolute', left: 0, top: 0, backgroundColor: colors.secondary },
  small: { position: 'absolute', right: 0, top: 25, backgroundColor: colors.primary },
  logo: { position: 'absolute', alignItems: 'center' },
});
