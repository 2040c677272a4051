/*
 * Makes a line of an order pickable as a whole, around the layout that shows its facts and
 * buttons. A tap toggles the line in the shared selection store under the order's pick key, and
 * the order's header later reads the picks by that key. The row draws its ring and colours from
 * the store, not from state of its own.
 */
import { memo, use } from 'react';
import { StyleSheet, View } from 'react-native';
import { CTouchable } from '@/components/CTouchable';
import { useProcessSelectionStore } from '@/stores/useProcessSelectionStore';
import { accents } from '@/theme/accents';
import { R } from '@/theme/R';
import type { ProcessProduct } from '../data/processProducts';
import { useProcessProductActions } from '../queue/ProcessProductContext';
import { LineFacts } from './LineFacts';
import { lineLabel } from './lineLabel';
import { PickMark } from './PickMark';
import { QueueTapsContext } from './queueTaps';

const { colors } = R;

type Props = {
  groupBy: { readonly id: string };
  item: ProcessProduct;
  /**
   * Must be the key that the order's header uses, or its button won't find the picks.
   */
  listPickKey: string;
  /**
   * When false, the row ignores taps and shows no ring.
   */
  canPick?: boolean;
  orderId: number | string;
};

/** A line of an order. A tap beside its buttons picks it for the order's bulk move. */
export const ProcessProductBillItem = memo(({ groupBy, item, listPickKey, canPick = false, orderId }: Props) => {
  const { toggleItem } = useProcessProductActions();
  const isMisplacedTap = use(QueueTapsContext);
  // Selects a boolean, so a pick redraws only the rows whose answer changes. An id missing from
  // the store counts as not picked.
  const isPicked = useProcessSelectionStore(({ listPickIds }) => listPickIds[item.id] === true);
  return (
    <CTouchable
      accessible={false}
      disabled={!canPick}
      onPress={(event) => {
        // The check gets the same id as the line's own buttons do.
        if (!isMisplacedTap(item.id, event)) toggleItem(item.id, listPickKey);
      }}
      style={[styles.row, isPicked && styles.picked]}
    >
      <LineFacts
        item={item}
        groupBy={groupBy}
        orderId={orderId}
        setName={item.parentName || item.productSetInfo?.name}
        notePrefix="Ghi chú: "
        mark={
          canPick && (
            <View
              accessible
              accessibilityRole="checkbox"
              accessibilityLabel={lineLabel(item, groupBy)}
              aria-checked={isPicked}
            >
              <PickMark isPicked={isPicked} />
            </View>
          )
        }
      />
    </CTouchable>
  );
});
ProcessProductBillItem.displayName = 'ProcessProductBillItem';

/**
 * The border is there from the start, only transparent, so that picking a line doesn't shift its
 * content. The picked style must set the bottom colour, too, because a colour for one side wins
 * over the general one.
 */
const styles = StyleSheet.create({
  row: {
    gap: 6,
    padding: 6,
    borderWidth: 2,
    borderColor: colors.transparent,
    borderBottomColor: colors.slate200,
    backgroundColor: colors.white(),
  },
  picked: { borderColor: colors.primary700, borderBottomColor: colors.primary700, backgroundColor: accents.pickedDish },
});
