import Ionicons from '@expo/vector-icons/Ionicons';
import { Image } from 'expo-image';
import { StyleSheet, View } from 'react-native';
import { CTouchable } from '@/components/CTouchable';
import { R } from '@/theme/R';

const { colors } = R;

export type TileSize = { width: number; height: number; radius?: number };

type Props = {
  uri?: string | null;
  size: TileSize;
  onPress?: () => void;
  onRemove?: () => void;
  /** Marks that a tap enlarges the photo. */
  expand?: boolean;
  label?: string;
};

export const ProofTile = ({ uri, size, onPress, onRemove, expand = false, label = 'Xem ảnh minh chứng' }: Props) => (
  <View>
    <CTouchable
      accessibilityRole={onPress ? 'imagebutton' : 'image'}
      accessibilityLabel={label}
      disabled={!onPress}
      onPress={onPress}
      style={[styles.frame, { width: size.width, height: size.height, borderRadius: size.radius ?? 6 }]}
    >
      {uri ? (
        <Image source={uri} contentFit="cover" style={StyleSheet.absoluteFill} />
      ) : (
        <Ionicons name="image-outline" size={20} color={colors.slate400} />
      )}
      {expand && (
        <View style={[styles.disc, styles.expand]}>
          <Ionicons name="expand-outline" size={12} color={colors.white()} />
        </View>
      )}
    </CTouchable>
    {onRemove && (
      <CTouchable
        accessibilityRole="button"
        accessibilityLabel="Bỏ ảnh chưa lưu"
        hitSlop={REMOVE_TOUCH}
        onPress={onRemove}
        style={[styles.disc, styles.remove]}
      >
        <Ionicons name="close" size={14} color={colors.white()} />
      </CTouchable>
    )}
  </View>
);

const DISC = 22;
const REMOVE_TOUCH = (48 - DISC) / 2;

const styles = StyleSheet.create({
  frame: {
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    borderWidth: 1,
    borderColor: colors.slate200,
    backgroundColor: colors.white(),
  },
  disc: {
    position: 'absolute',
    width: DISC,
    height: DISC,
    borderRadius: DISC / 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
  expand: { right: 4, bottom: 4, backgroundColor: colors.overlay05 },
  remove: { top: -6, right: -6, backgroundColor: colors.slate800 },
});
