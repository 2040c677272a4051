import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { CText } from '@/components/CText';
import { R } from '@/theme/R';
import { EditBanner, type EditBannerProps } from './EditBanner';
import { canOpenLine, isDeletedLine } from './lineGates';
import { OrderProductInfo, type OrderProductInfoProps } from './OrderProductInfo';

const { colors, values } = R;

type Props = Omit<OrderProductInfoProps, 'deleted'> &
  Partial<Omit<EditBannerProps, 'orderProduct'>> & {
    /** Dishes that the kitchen already has can be opened, too. */
    forceEdit?: boolean;
    /** This row is the open one. */
    expanded?: boolean;
    /** Where the dish was moved from. */
    transferredFromTable?: string;
  };

const ignore = () => {};

/**
 * One dish line of an order and, while it is open, its controls. Pass handlers that stay the same: the line rerenders
 * only when a prop changes.
 */
export const OrderProductItem = memo(
  ({
    editable,
    forceEdit,
    expanded = false,
    canDelete,
    onUpdateData = ignore,
    onDelete = ignore,
    onSaveNote,
    transferredFromTable,
    ...info
  }: Props) => {
    const line = info.orderProduct;
    const canOpen = canOpenLine(line, { editable, forceEdit });
    return (
      <View style={!!line.parentId && styles.child}>
        <OrderProductInfo {...info} editable={canOpen} deleted={isDeletedLine(line)} />
        {!!transferredFromTable && (
          <View style={styles.origin}>
            <CText size="tiny" color={colors.blue}>{`↙ Từ bàn ${transferredFromTable}`}</CText>
          </View>
        )}
        {canOpen && expanded && (
          <EditBanner
            orderProduct={line}
            canDelete={canDelete}
            onUpdateData={onUpdateData}
            onDelete={onDelete}
            onSaveNote={onSaveNote}
          />
        )}
      </View>
    );
  },
);
OrderProductItem.displayName = 'OrderProductItem';

const styles = StyleSheet.create({
  child: { paddingLeft: values.paddingBig },
  origin: {
    alignSelf: 'flex-start',
    marginLeft: 32 + values.padding + values.paddingSmall,
    marginBottom: values.paddingSmall,
    paddingHorizontal: 6,
    paddingVertical: 2,
    borderRadius: 4,
    backgroundColor: colors.darkBlue08,
  },
});
