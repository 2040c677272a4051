/*
 * Draws one photo as a small tile, both for stored photos and for those not yet saved. The
 * optional props shape it: without `onPress` it is a plain picture, with `onRemove` it gets a
 * cross in the corner, and without an address it shows an icon instead. The cross is a sibling of
 * the frame, not its child, because the frame clips its content and the cross sticks out by 6.
 */
import Ionicons from '@expo/vector-icons/Ionicons';
import { StyleSheet, View } from 'react-native';
import { CText } from '@/components/CText';
import { CTouchable } from '@/components/CTouchable';
import { StoredPhoto } from '@/components/hrm';
import { R } from '@/theme/R';

const { colors } = R;

/**
 * A missing `radius` becomes 6, while 0 is kept and gives square corners.
 */
export type TileSize = { width: number; height: number; radius?: number };

type Props = {
  /**
   * Leave it out for a broken tile: the refresh icon only shows without an address.
   */
  uri?: string | null;
  size: TileSize;
  onPress?: () => void;
  /**
   * Without it there is no remove button, which is how a caller locks the photo.
   */
  onRemove?: () => void;
  /** Marks that a tap enlarges the photo. */
  expand?: boolean;
  /**
   * Read out by screen readers, not drawn.
   */
  label?: string;
  onError?: () => void;
  /** The photo couldn't be loaded; a tap tries again. */
  isBroken?: boolean;
};

/**
 * Being broken comes first when the role is chosen, since the tap then retries and no longer opens
 * a picture.
 */
export const ProofTile = ({
  uri,
  size,
  onPress,
  onRemove,
  expand = false,
  label = 'Xem ảnh minh chứng',
  onError,
  isBroken = false,
}: Props) => (
  <View>
    <CTouchable
      accessibilityRole={isBroken ? 'button' : onPress ? 'imagebutton' : 'image'}
      accessibilityLabel={label}
      disabled={!onPress}
      onPress={onPress}
      style={[styles.frame, { width: size.width, height: size.height, borderRadius: size.radius ?? 6 }]}
    >
      {uri ? (
        <StoredPhoto source={uri} contentFit="cover" style={StyleSheet.absoluteFill} onError={onError} />
      ) : (
        <Ionicons name={isBroken ? 'refresh' : 'image-outline'} size={20} color={colors.slate400} />
      )}
      {isBroken && (
        <CText size="tiny" color={colors.slate600}>
          Thử lại
        </CText>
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
/**
 * Extends the touch area on each side: (48 − 22) / 2 = 13, so the disc of 22 reacts over 48
 * without looking bigger.
 */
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
