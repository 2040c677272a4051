import { ORDER_PERMISSIONS } from '@/utils/permissions';
import { isAtStage } from '@/utils/orders/dishStage';
import type { OrderProduct } from '@/utils/transform/transformOrderProduct';

type Line = Pick<OrderProduct, 'id' | 'statusId' | 'reasonCancel'>;

/** The service already has this line: removing it needs a reason. */
export const isSavedLine = ({ id }: Pick<Line, 'id'>): boolean => typeof id === 'number';

/** Deleted in the current edit. Saving the order will cancel it at the service. */
export const isDeletedLine = ({ reasonCancel }: Line): boolean => !!reasonCancel;

/** Not sent to the kitchen yet. */
export const isUnsentLine = ({ statusId }: Pick<Line, 'statusId'>): boolean => isAtStage(statusId, 'unsent');

/** Whether a tap opens the line for changes. */
export const canOpenLine = (line: Line, { editable = false, forceEdit = false }): boolean =>
  forceEdit || (editable && !isDeletedLine(line) && isUnsentLine(line));

/** Whether the controls of an open line work. */
export const canChangeLine = (line: Pick<Line, 'statusId'>, permissions: readonly string[] | null): boolean =>
  isUnsentLine(line) || (permissions?.includes(ORDER_PERMISSIONS.EDIT_DETAIL_AFTER_REQUEST_PROCESS) ?? false);
