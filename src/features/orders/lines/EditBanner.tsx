/*
 * Shows the controls for a line's extras, quantity, pieces, note and cancelling. The component
 * keeps no copy of the line: extras and numbers go through `update` to `onUpdateData`, and the
 * caller has to pass the changed line back as a prop. Notes and cancelling are left to two hooks,
 * which get the same line. The whole block is wrapped in `Appearing`, which animates it once when
 * it mounts.
 */
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withSpring, withTiming } from 'react-native-reanimated';
import { ProductExtra } from '@/components/orders/ProductExtra';
import NumberInputCombo from '@/components/widgets/NumberInputCombo';
import { useAuthStore } from '@/stores/useAuthStore';
import { R } from '@/theme/R';
import type { OrderProduct } from '@/utils/transform/transformOrderProduct';
import { ActionButton } from './ActionButton';
import { canChangeLine } from './lineGates';
import { type DeleteLine, useCancelLine } from './useCancelLine';
import { useLineNote } from './useLineNote';

const { colors, images, values } = R;

/** What the controls of an open line change. */
export type LineValues = Pick<OrderProduct, 'productExtra' | 'quantity' | 'sellingUnitCount'>;

export type EditBannerProps = {
  orderProduct: OrderProduct;
  /**
   * Not enough by itself: the line must also have no parent, and `useCancelLine` must allow it.
   */
  canDelete?: boolean;
  /**
   * Gets all three values on each change, the unchanged ones as they are in the current props.
   */
  onUpdateData: (id: OrderProduct['id'], data: LineValues) => void;
  /**
   * Called directly for a dish that isn't saved yet; a saved one first opens a modal.
   */
  onDelete: DeleteLine;
  /** For callers that store notes themselves. Otherwise notes go into the order's edit session. */
  onSaveNote?: (line: OrderProduct) => void;
};

/** The controls under an open line. */
export function EditBanner({
  orderProduct: line,
  canDelete = false,
  onUpdateData,
  onDelete,
  onSaveNote,
}: EditBannerProps) {
  const { product, productExtra, quantity, sellingUnitCount } = line;
  // The check runs inside the selector, so a change in the store rerenders the banner only when
  // the result differs. It locks the extras, the numbers and the note, but not the cancel button,
  // which depends on `canCancel`.
  const disabled = !useAuthStore((state) => canChangeLine(line, state.permissions));
  const openNote = useLineNote(line, onSaveNote);
  const { canCancel, cancelLine } = useCancelLine(line, onDelete);
  // A line with a parent has neither a quantity field nor a cancel button. The empty view stays in
  // place and keeps the note button at the right.
  const isChild = !!line.parentId;
  // Units with decimals go down to 0, so that 0.5 can be entered; others start at 1.
  const canDecimal = !!product?.unitCanDecimal;

  // `change` is spread last, so it wins over the current values. For a line with quantity 2 and an
  // extra, `update({ quantity: 3 })` sends quantity 3 with the same extra and piece count.
  const update = (change: Partial<LineValues>) =>
    onUpdateData(line.id, { productExtra, quantity, sellingUnitCount, ...change });

  // A missing piece count is shown as 0 and also compared as 0. Without that, just leaving the
  // field would report 0 as a change from undefined.
  return (
    <Appearing>
      {line.productExtras?.length > 0 && (
        <View accessibilityRole="radiogroup" style={styles.extras}>
          {line.productExtras.map((extra) => (
            <ProductExtra
              key={extra.id}
              data={extra}
              isInList
              selected={extra.id === productExtra?.id}
              disabled={disabled}
              onPress={({ item, selected }) => update({ productExtra: selected ? item : null })}
            />
          ))}
        </View>
      )}
      <View style={styles.actions}>
        <View style={styles.quantity}>
          {!isChild && (
            <NumberInputCombo
              value={quantity}
              initValue={quantity}
              unit={product?.unitName || ''}
              min={canDecimal ? 0 : 1}
              canDecimal={canDecimal}
              disabled={disabled}
              // The field also reports its number when it was only focused and left.
              onValueChange={(value) => value !== quantity && update({ quantity: value })}
            />
          )}
        </View>
        {!product?.isProductSet && (
          <ActionButton icon={images.icNote} accessibilityLabel="Ghi chú món" disabled={disabled} onPress={openNote} />
        )}
        {canDelete && !isChild && canCancel && (
          <>
            <View style={styles.line} />
            <ActionButton icon={images.icStatusCancel} accessibilityLabel="Huỷ món" onPress={cancelLine} />
          </>
        )}
      </View>
      {product?.sellingUnitType === 1 && (
        <NumberInputCombo
          value={sellingUnitCount ?? 0}
          initValue={sellingUnitCount ?? 0}
          unit="Con"
          min={0}
          canDecimal
          disabled={disabled}
          onValueChange={(value) => value !== (sellingUnitCount ?? 0) && update({ sellingUnitCount: value })}
        />
      )}
    </Appearing>
  );
}

/** Fades in while it slides down from the line above. */
function Appearing({ children }: { children: React.ReactNode }) {
  // Starts invisible and 15 points too high, so that the first frame doesn't flash at the final
  // place.
  const opacity = useSharedValue(0);
  const shift = useSharedValue(-15);
  // Shared values keep their identity between renders, so this runs once per mount and later edits
  // don't restart the animation.
  useEffect(() => {
    opacity.set(withTiming(1, { duration: 300 }));
    // The damping ratio is 7 / (2 × √(40 × 0.4)) = 0.875, just below 1, so the banner settles with
    // hardly any bounce.
    shift.set(withSpring(0, { stiffness: 40, damping: 7, mass: 0.4 }));
  }, [opacity, shift]);
  // Reads the shared values in the animated style, so the frames don't rerender the controls.
  const style = useAnimatedStyle(() => ({ opacity: opacity.get(), transform: [{ translateY: shift.get() }] }));
  return <Animated.View style={[styles.banner, style]}>{children}</Animated.View>;
}

const styles = StyleSheet.create({
  banner: {
    gap: values.paddingSmall,
    paddingVertical: values.paddingSmall,
    paddingHorizontal: values.padding,
    backgroundColor: colors.primary50,
  },
  extras: { flexDirection: 'row', flexWrap: 'wrap', gap: values.paddingSmall },
  actions: { flexDirection: 'row', alignItems: 'center', gap: values.padding },
  quantity: { flex: 1 },
  line: { width: 1, height: 24, backgroundColor: colors.darkBlue16 },
});
