/*
 * Adapts one dish of the order's list to `OrderProductItem` and skips renders in which nothing
 * about the dish has changed. The comparison covers each prop by name, so a prop added later is
 * taken into account without further work.
 */
import { memo } from 'react';
import type { OrderTypeId } from '@/utils/orders/orderConstants';
import type { OrderProduct } from '@/utils/transform/transformOrderProduct';
import type { EditBannerProps } from '../lines/EditBanner';
import { OrderProductItem } from '../lines';
import type { MenuRow } from './menuRows';

type Id = OrderProduct['id'];

/**
 * The fields of a dish row (`line`, `index`, `parts`, `from`) are joined by the state and
 * callbacks of the list around it.
 */
type DishRowProps = Extract<MenuRow, { kind: 'dish' }> & {
  orderType?: OrderTypeId;
  canEdit: boolean;
  forceEdit: boolean;
  editing: boolean;
  expanded: boolean;
  /**
   * Compared by identity like the other callbacks: a parent that creates it anew at each render
   * makes all its rows render again.
   */
  onToggle: (id: Id, index: number) => void;
  onUpdateData: EditBannerProps['onUpdateData'];
  onDelete: EditBannerProps['onDelete'];
  /**
   * If left out, the item gets no serve handler at all, rather than one that does nothing.
   */
  onServe?: (id: Id) => void;
};

/** Compares a combo's parts by content: their list is created anew with each change of any dish. */
const isSameRow = (one: DishRowProps, other: DishRowProps) =>
  (Object.keys({ ...one, ...other }) as (keyof DishRowProps)[]).every((name) =>
    name === 'parts' ? JSON.stringify(one.parts) === JSON.stringify(other.parts) : one[name] === other[name],
  );

/** One dish of the order. Rerenders only if something about this dish changes. */
export const DishRow = memo(
  ({ line, index, parts, from, canEdit, onToggle, onServe, ...rest }: DishRowProps) => (
    <OrderProductItem
      orderProduct={line}
      index={index}
      orderType={rest.orderType}
      editable={canEdit}
      forceEdit={rest.forceEdit}
      canDelete={canEdit}
      editing={rest.editing}
      expanded={canEdit && rest.expanded}
      onPress={() => onToggle(line.id, index)}
      onUpdateData={rest.onUpdateData}
      onDelete={rest.onDelete}
      onPressServe={onServe && (() => onServe(line.id))}
      comboChildren={parts}
      transferredFromTable={from}
    />
  ),
  isSameRow,
);
// The component given to `memo` is an arrow function without a name, so the developer tools would
// have none to show.
DishRow.displayName = 'DishRow';
