/*
 * Decides whether a chosen dish is added at once, refused or added after a question. Ordinary
 * dishes go straight in; for a combo, an applied voucher is checked first, then whether the order
 * already has one.
 */
import { useState } from 'react';
import { Alert } from 'react-native';
import { useOrderEditStore } from '@/stores/useOrderEditStore';
import { isObjectEmpty } from '@/utils/validators';
import type { PickerProduct } from '../data/localProducts';
import { hasCombo, newOrderLine } from './pickerLines';
import type { PickerLines } from './usePickerLines';

/** Returns a function that adds a dish. A combo rules out promotions, so the first one asks for confirmation. */
export function useChooseProduct(picker: PickerLines, isNewOrder: boolean, onAdded: (index: number) => void) {
  // Read once, on the first render, so a voucher that changes while the picker is open isn't
  // noticed. New orders skip the check.
  const [hasVoucher] = useState(() => {
    const voucher = useOrderEditStore.getState().orderDetail?.voucher_issue;
    return !isNewOrder && !!voucher && !isObjectEmpty(voucher);
  });

  return (product: PickerProduct, index: number) => {
    // The line is created when this runs, so after a question its id dates from the confirmation.
    const add = () => {
      picker.add(newOrderLine(product));
      onAdded(index);
    };
    if (!product.isProductSet) return add();
    if (hasVoucher)
      return Alert.alert('Cảnh báo', 'Không thể thêm combo vào đơn hàng đã được áp dụng ưu đãi', [
        { text: 'Tôi đã hiểu' },
      ]);
    if (hasCombo(picker.lines())) return add();
    Alert.alert(
      'Cảnh báo',
      'Đơn hàng đã có combo sẽ không thể áp dụng mã ưu đãi, bạn chắc chắn muốn tiếp tục thêm combo vào đơn hàng?',
      [
        { text: 'Quay lại', style: 'cancel' },
        { text: 'Tiếp tục thêm', onPress: add },
      ],
    );
  };
}
