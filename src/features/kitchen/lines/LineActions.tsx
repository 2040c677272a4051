/*
 * Draws the controls of one line in the kitchen queue. The line's mapping gives the statuses it
 * may go to and the button titles. A press on one of these buttons must first pass the check for
 * misplaced taps; then it either asks for a cancellation or moves the line on. Returning a dish
 * takes another path, through a question to the cook. Moves and returns share one busy state,
 * which disables these buttons, while the star works apart from it.
 */
import MaterialIcons from '@expo/vector-icons/MaterialIcons';
import { use } from 'react';
import { Alert, type GestureResponderEvent, StyleSheet, View } from 'react-native';
import { CTouchable } from '@/components/CTouchable';
import { useProcessPriorityStore } from '@/stores/useProcessPriorityStore';
import { accents } from '@/theme/accents';
import { R } from '@/theme/R';
import { PROCESS_PRODUCT_STATUS } from '@/utils/orders/orderConstants';
import { KitchenButton } from './KitchenButton';
import { useIsKitchenEnabled } from '../data/kitchenMode';
import { lineLabel } from './lineLabel';
import { useProcessProductActions } from '../queue/ProcessProductContext';
import { processProductMapping } from '../data/processProductMapping';
import type { ProcessProduct } from '../data/processProducts';
import { isQuickCompletion } from '../data/quickCompletion';
import { QueueTapsContext } from './queueTaps';
import { useBusy } from '@/hooks/useBusy';

const { colors } = R;
const { processing, tinged, canceled } = PROCESS_PRODUCT_STATUS;

type Id = number | string;
type Props = { item: ProcessProduct; orderId: Id; groupBy: { readonly id: string } };

/** What can be done with a line: star, return, move on, cancel. */
export function LineActions({ item, orderId, groupBy }: Props) {
  const { actionPositive, returnToKitchen, requestCancel } = useProcessProductActions();
  const isKitchenEnabled = useIsKitchenEnabled();
  const { isBusy, run } = useBusy();
  const isMisplacedTap = use(QueueTapsContext);
  const { nexts, actions } = processProductMapping(item);
  // A line with no next status gets no controls at all, not even the star or the return button.
  // The hooks stand above this line because React needs the same hooks in the same order on every
  // render.
  if (!nexts.length) return null;
  // Shared by moving on and returning. The type is the id of the grouping, not a status.
  const line = { processProductId: item.id, orderId, type: groupBy.id };

  // Sends the status that the line had when it was drawn along with the new one. A quick
  // completion bypasses run, so it doesn't set this line's busy state.
  const moveOn = (newStatusId: number) => {
    const move = () => actionPositive({ ...line, currentStatusId: item.statusId, newStatusId });
    // Quick completion sends no request that a second tap could disturb.
    if (isQuickCompletion(newStatusId)) void move();
    else run(move);
  };

  // Nothing is sent until the second button of the alert is pressed. As run starts only then, the
  // line isn't busy while the question is open, and closing it leaves nothing to undo.
  const askToReturn = () =>
    Alert.alert(
      'Trả lại bếp',
      `Trả "${lineLabel(item, groupBy)}" về Đang chế biến? Bảng bếp sẽ nhận được thông báo.`,
      [
        { text: 'Đóng', style: 'cancel' },
        { text: 'Trả lại bếp', onPress: () => run(() => returnToKitchen(line)) },
      ],
      { cancelable: true },
    );

  // Makes the handler for one status. The check comes before both branches, so a misplaced tap
  // neither cancels nor moves. A cancellation gets the whole item and doesn't go through run.
  const press = (statusId: number) => (event?: GestureResponderEvent) => {
    if (isMisplacedTap(item.id, event)) return;
    if (statusId === canceled.id) requestCancel(item, groupBy.id);
    else moveOn(statusId);
  };

  return (
    <View style={styles.row}>
      {item.statusId === processing.id && !isKitchenEnabled && <PriorityStar id={item.id} />}
      {item.statusId === tinged.id && isKitchenEnabled && (
        <CTouchable
          accessibilityRole="button"
          accessibilityLabel="Trả lại bếp"
          disabled={isBusy}
          onPress={askToReturn}
          style={[styles.square, isBusy && styles.disabled]}
        >
          <MaterialIcons name="undo" size={32} color={colors.primary} />
        </CTouchable>
      )}
      {nexts.map(({ id }, i) => {
        // Titles are matched to statuses by index. Leaving a status out with null keeps the index
        // right: if the first of two were filtered out beforehand, the second would get the title
        // at 0 instead of 1.
        const isCancel = id === canceled.id;
        // The kitchen can't cancel a dish that is on a receipt or part of a set.
        if (isCancel && (item.receiptId || item.parentName)) return null;
        return (
          <KitchenButton
            key={id}
            title={actions[i] === 'Chế biến' ? 'C Biến' : actions[i]!}
            color={isCancel ? colors.red : colors.secondary}
            outlined={isCancel}
            disabled={isBusy}
            onPress={press(id)}
            style={isCancel ? styles.cancel : styles.moveOn}
          />
        );
      })}
    </View>
  );
}

/** Starred lines are spoken first. */
function PriorityStar({ id }: { id: Id }) {
  // The store is searched for text, so a numeric id such as 12 must become "12" to be found.
  // Selecting a boolean redraws this star only when its own answer changes.
  const isStarred = useProcessPriorityStore(({ priorityIds }) => priorityIds.includes(String(id)));
  return (
    <CTouchable
      accessibilityRole="button"
      accessibilityLabel="Ưu tiên"
      aria-selected={isStarred}
      onPress={() => useProcessPriorityStore.getState().togglePriority(id)}
      style={styles.square}
    >
      <MaterialIcons
        name={isStarred ? 'star' : 'star-border'}
        size={32}
        color={isStarred ? accents.star : colors.slate500}
      />
    </CTouchable>
  );
}

const styles = StyleSheet.create({
  row: { flex: 1, flexDirection: 'row', alignItems: 'center' },
  square: {
    width: 48,
    height: 48,
    marginRight: 6,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: colors.slate300,
    borderRadius: 8,
    backgroundColor: colors.white(),
  },
  disabled: { opacity: 0.5 },
  moveOn: { flexGrow: 1 },
  // A finger that slips off the button beside it must not cancel the dish.
  cancel: { marginLeft: 14 },
});
