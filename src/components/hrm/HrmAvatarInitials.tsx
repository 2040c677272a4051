import { Image } from 'expo-image';
import { View } from 'react-native';
import { hrmPalette } from '@/theme/hrmPalette';
import { initialsOf } from '@/utils/initials';
import { HrmIcon } from './HrmIcon';
import { Text } from './Text';

type Props = { name?: string | null; uri?: string | null; size?: number };

export function HrmAvatarInitials({ name, uri, size = 40 }: Props) {
  const circle = { width: size, height: size, borderRadius: size / 2 };
  if (uri) return <Image source={uri} recyclingKey={uri} contentFit="cover" transition={150} style={circle} />;

  const initials = initialsOf(name);
  return (
    <View
      // The name itself stands beside it.
      aria-hidden
      style={[
        circle,
        { alignItems: 'center', justifyContent: 'center', backgroundColor: hrmPalette['primary-container'] },
      ]}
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
