import { memo } from 'react';
import type { GestureResponderEvent } from 'react-native';
import { useProcessSelectionStore } from '@/stores/useProcessSelectionStore';
import { R } from '@/theme/R';
import { PROCESS_PRODUCT_STATUS } from '@/utils/orders/orderConstants';
import { KitchenButton } from './KitchenButton';

type Props = {
  listPickKey: string;
  /** Of the group's first line. */
  statusId?: number;
  onProcessList: (event?: GestureResponderEvent) => void;
  onProcessAll: (event?: GestureResponderEvent) => void;
};

/** Moves the picked lines of a group to their next status, or all lines if none is picked. */
export const GroupBulkButton = memo(({ listPickKey, statusId, onProcessList, onProcessAll }: Props) => {
  const hasPicks = useProcessSelectionStore(({ listPickMap }) => !!listPickMap[listPickKey]?.length);
  const step = statusId === PROCESS_PRODUCT_STATUS.waitingForProcessing.id ? 'C Biến' : 'Xong';
  return (
    <KitchenButton
      title={`${step} ${hasPicks ? 'đã chọn' : 'tất cả'}`}
      color={R.colors.secondary}
      onPress={hasPicks ? onProcessList : onProcessAll}
    />
  );
});
GroupBulkButton.displayName = 'GroupBulkButton';
