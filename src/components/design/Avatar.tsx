/*
 * Shows a person as a photo or, without one, as initials on a colour derived from the name. All
 * measures follow from one diameter, so the initials and the status dot grow with the avatar. A
 * missing name gives a grey background, and a question mark stands in when there are no initials.
 */
import { Image } from 'expo-image';
import { StyleSheet, View } from 'react-native';
import { initialsOf } from '@/utils/initials';
import { hashBg } from './hashBg';
import { PT } from '@/theme/PT';
import { Text } from './Text';

const { success, error, warning, grey } = PT.color;

const DIAMETER = { xs: 24, sm: 32, md: 40, lg: 56, xl: 80, xxl: 96 };
const STATUS = { online: success.main, busy: error.main, away: warning.main, offline: grey.g400 };

type Props = {
  size?: keyof typeof DIAMETER;
  /** An address, or a bundled picture. */
  src?: string | number | null;
  name?: string | null;
  status?: keyof typeof STATUS;
  variant?: 'circular' | 'rounded' | 'square';
};

export function Avatar({ size = 'md', src, name, status, variant = 'circular' }: Props) {
  const diameter = DIAMETER[size] ?? DIAMETER.md;
  // 28% of the diameter, but at least 8: `md` gives 11.2, so 11, while `xs` gives 6.72, so 7, and
  // is raised to 8.
  const dot = Math.max(8, Math.round(diameter * 0.28));
  const borderRadius = { circular: diameter / 2, rounded: PT.radius.sm, square: 0 }[variant];
  // The dot stands outside the inner box, because that box cuts off whatever crosses its rounded
  // edge, as it must for the photo.
  return (
    <View style={{ width: diameter, height: diameter }}>
      <View style={[styles.box, { borderRadius, backgroundColor: name ? hashBg(name) : grey.g300 }]}>
        {src ? (
          <Image source={src} recyclingKey={String(src)} contentFit="cover" style={styles.photo} />
        ) : (
          <Text aria-hidden style={[styles.initials, { fontSize: Math.round(diameter * 0.35) }]}>
            {initialsOf(name) || '?'}
          </Text>
        )}
      </View>
      {status && (
        <View
          style={[styles.status, { width: dot, height: dot, borderRadius: dot / 2, backgroundColor: STATUS[status] }]}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 2,
    borderColor: '#FFFFFF',
    overflow: 'hidden',
  },
  photo: { width: '100%', height: '100%' },
  initials: { fontWeight: '700', color: '#FFFFFF' },
  status: { position: 'absolute', right: 0, bottom: 0, borderWidth: 2, borderColor: '#FFFFFF' },
});
