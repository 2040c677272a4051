/*
 * Shows a photo with a badge in its corner and makes the whole area one button. It keeps no photo
 * itself: `onPress` has to get the new one, which appears once the caller passes another `uri`.
 */
import Ionicons from '@expo/vector-icons/Ionicons';
import { Image } from 'expo-image';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { CText } from '@/components/CText';
import { CTouchable } from '@/components/CTouchable';
import { R } from '@/theme/R';

/**
 * `style` has to give the frame a height. The frame only sets its width, and the photo and the
 * badge are positioned absolutely, so they add none and the frame would collapse.
 */
type Props = { uri: string; onPress: () => void; style: StyleProp<ViewStyle> };

/** The photo that will be sent. A tap replaces it with a new one. */
export const RetakeablePhoto = ({ uri, onPress, style }: Props) => (
  <CTouchable accessibilityRole="button" accessibilityLabel="Chụp lại" style={[styles.frame, style]} onPress={onPress}>
    <Image source={uri} contentFit="cover" style={StyleSheet.absoluteFill} />
    <View style={styles.badge}>
      <Ionicons name="camera-outline" size={16} color={R.colors.white()} />
      <CText size="small" color={R.colors.white()}>
        Chụp lại
      </CText>
    </View>
  </CTouchable>
);

/**
 * `overflow: 'hidden'` cuts the photo to the frame's rounded corners.
 */
const styles = StyleSheet.create({
  frame: { width: '100%', overflow: 'hidden', borderRadius: R.values.borderRadiusLarge },
  badge: {
    position: 'absolute',
    top: 8,
    right: 8,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingHorizontal: 10,
    paddingVertical: 6,
    borderRadius: 16,
    backgroundColor: R.colors.overlay07,
  },
});
