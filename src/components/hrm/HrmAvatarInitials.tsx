/*
 * Draws a round avatar: the photo if there is a `uri`, otherwise the initials of the name,
 * otherwise a person icon. When a `dot` is given, the same portrait goes into a box of its own
 * size, with the status dot laid over the lower right corner.
 */
import { Image } from 'expo-image';
import { StyleSheet, View } from 'react-native';
import { hrmPalette } from '@/theme/hrmPalette';
import { type HrmTone, TONE_SOLID } from '@/theme/hrmTones';
import { initialsOf } from '@/utils/initials';
import { HrmIcon } from './HrmIcon';
import { Text } from './Text';

type Props = {
  name?: string | null;
  uri?: string | null;
  size?: number;
  /** A dot at the lower right in the tone of a status; null for a status that has no tone. */
  dot?: HrmTone | null;
};

export function HrmAvatarInitials({ dot, ...avatar }: Props) {
  // Only undefined means no dot. Null goes on and gets a dot in the outline colour.
  if (dot === undefined) return <Portrait {...avatar} />;
  // Repeats the default of `Portrait`, which applies its own when `size` is left out. The two must
  // stay equal, or the dot would no longer sit on the portrait's corner.
  const { size: side = 40 } = avatar;
  // About a third of the side, but at least 12: a side of 40 gives 13, while 24 would give 8 and
  // is raised to 12.
  const size = Math.max(12, Math.round(side * 0.33));
  return (
    <View style={{ width: side, height: side }}>
      <Portrait {...avatar} />
      <View
        style={[
          styles.dot,
          { width: size, height: size, borderRadius: size / 2 },
          { backgroundColor: dot ? TONE_SOLID[dot] : hrmPalette['outline-variant'] },
        ]}
      />
    </View>
  );
}

function Portrait({ name, uri, size = 40 }: Omit<Props, 'dot'>) {
  const circle = { width: size, height: size, borderRadius: size / 2 };
  if (uri) return <Image source={uri} recyclingKey={uri} contentFit="cover" transition={150} style={circle} />;

  const initials = initialsOf(name);
  return (
    <View
      // The name itself is written beside the avatar.
      aria-hidden
      style={[circle, styles.initials]}
    >
      {initials ? (
        <Text weight="semibold" size={Math.round(size * 0.38)} color="on-primary-container">
          {initials}
        </Text>
      ) : (
        <HrmIcon name="person" size={Math.round(size * 0.52)} color="#360f00" />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  initials: { alignItems: 'center', justifyContent: 'center', backgroundColor: hrmPalette['primary-container'] },
  dot: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    borderWidth: 2,
    borderColor: hrmPalette['surface-container-lowest'],
  },
});
