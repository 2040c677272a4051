/*
 * Shows a sheet for one dish line, which arrives as a route parameter and is read back into an
 * object for the title. Its single row and the sheet's own closing both go through
 * `useSheetRoute`, and no store or service is touched.
 */
import Ionicons from '@expo/vector-icons/Ionicons';
import { useLocalSearchParams } from 'expo-router';
import { StyleSheet } from 'react-native';
import { CommonBottomSheet } from '@/components/CommonBottomSheet';
import { CText } from '@/components/CText';
import { CTouchable } from '@/components/CTouchable';
import { useSheetRoute } from '@/components/useSheetRoute';
import ItemSeparatorComponent from '@/components/widgets/ItemSeparatorComponent';
import { R } from '@/theme/R';
import { fromRouteParam } from '@/utils/routeParams';

/**
 * The part of the line that the title needs. The product's name comes first, then the line's own;
 * if both are missing, or the parameter gave no dish, the title ends after "Món: ".
 */
type Dish = { name?: string; product?: { name?: string } | null };

/** What can be done with a dish line. "Huỷ món" only closes the sheet: nothing here can cancel the dish. */
export function OrderProductMoreActionModal() {
  const dish = fromRouteParam<Dish>(useLocalSearchParams<{ orderProduct?: string }>().orderProduct);
  const { sheet, onClose, closeThen } = useSheetRoute();
  return (
    <CommonBottomSheet
      ref={sheet}
      title={`Món: ${dish?.product?.name ?? dish?.name ?? ''}`}
      fitContent
      showCloseButton
      onClose={onClose}
    >
      <CTouchable accessibilityRole="button" style={styles.row} onPress={() => closeThen()}>
        <Ionicons name="close-circle-outline" size={24} color={R.colors.red} />
        <CText type="medium">Huỷ món</CText>
      </CTouchable>
      <ItemSeparatorComponent />
    </CommonBottomSheet>
  );
}

const styles = StyleSheet.create({
  row: {
    minHeight: 56,
    flexDirection: 'row',
    alignItems: 'center',
    gap: R.values.padding,
    paddingHorizontal: R.values.padding,
  },
});
