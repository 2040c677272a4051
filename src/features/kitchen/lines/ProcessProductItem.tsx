/*
 * Draws one line of a by-dish card: the facts of the line, and a mark and a tinted background
 * while it is picked. It reads the pick from the selection store and passes on no handler that
 * would change it.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useProcessSelectionStore } from '@/stores/useProcessSelectionStore';
import { accents } from '@/theme/accents';
import { R } from '@/theme/R';
import type { ProcessProduct } from '../data/processProducts';
import { LineFacts } from './LineFacts';
import { PickMark } from './PickMark';

const { colors } = R;

type Props = { groupBy: { readonly id: string }; item: ProcessProduct; orderId: number | string };

/** A line in the list by dish: it names the table or order that the dish is for. */
export const ProcessProductItem = memo(({ groupBy, item, orderId }: Props) => {
  // Selects a boolean, not the whole map, so this line rerenders when its own pick flips and not
  // at each pick elsewhere.
  const isPicked = useProcessSelectionStore(({ listPickIds }) => listPickIds[item.id] === true);
  return (
    <View style={[styles.card, isPicked && styles.picked]}>
      <LineFacts
        item={item}
        groupBy={groupBy}
        orderId={orderId}
        setName={item.productSetInfo?.name || item.parentName}
        mark={isPicked && <PickMark isPicked />}
      />
    </View>
  );
});
ProcessProductItem.displayName = 'ProcessProductItem';

const styles = StyleSheet.create({
  card: { gap: 6, padding: 6, borderTopWidth: 1, borderTopColor: colors.slate200 },
  picked: { backgroundColor: accents.pickedDish },
});
