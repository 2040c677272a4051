import { router } from 'expo-router';
import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CText } from '@/components/CText';
import { CTouchable } from '@/components/CTouchable';
import type { OrderAmountPreview } from '@/services/apis/orderApi';
import { useCreateOrderStore } from '@/stores/useCreateOrderStore';
import { R } from '@/theme/R';
import { formatMoney, toMoneyNumber } from '@/utils/money';
import { toRouteParam } from '@/utils/routeParams';
import { useLatestRequest } from '@/hooks/useLatestRequest';
import { isObjectEmpty } from '@/utils/validators';
import { usePreviewOrderAmountMutation } from '../data/useOrderQueries';
import { cartLines } from './createOrderRequest';

const { colors, values } = R;

/** Opens the prices of all dishes. The service's answer lacks the dishes of combos, so they are added here. */
function openBill(preview: OrderAmountPreview) {
  const lines = Object.values(useCreateOrderStore.getState().orderProducts);
  const products = preview.products?.map((priced) => ({
    ...priced,
    product_set_items:
      lines.filter(({ productId }) => productId === priced.product_id).at(-1)?.product.productSetItems ?? null,
  }));
  router.push({ pathname: '/(modals)/preview-bill-modal', params: { data: toRouteParam({ ...preview, products }) } });
}

/** Waits this many milliseconds, so that several quick taps on quantities lead to a single request. */
const WAIT = 400;

/** Asks the service for the price of the new order's dishes whenever they change. */
function useAmountPreview() {
  const lines = useCreateOrderStore((state) => state.orderProducts);
  const { mutateAsync, isPending } = usePreviewOrderAmountMutation();
  const [preview, setPreview] = useState<OrderAmountPreview | null>(null);
  const begin = useLatestRequest();
  const hasLines = !isObjectEmpty(lines);
  if (!hasLines && preview) setPreview(null);

  const ask = useEffectEvent(async () => {
    const isNewest = begin();
    // If the request fails, the mutation shows the error, and the last amounts stay.
    const answer = await mutateAsync({ product: cartLines(lines) }).catch(() => undefined);
    if (answer && isNewest()) setPreview(answer.data.data ?? null);
  });
  useEffect(() => {
    if (!hasLines) return void begin();
    const timer = setTimeout(() => void ask(), WAIT);
    return () => clearTimeout(timer);
  }, [lines, hasLines, begin]);

  return { hasLines, preview, isAsking: isPending };
}

/** The total of the new order, while it has dishes. */
export function TotalBar() {
  const { hasLines, preview, isAsking } = useAmountPreview();
  if (!hasLines) return null;
  return (
    <CTouchable
      accessibilityRole="button"
      disabled={!preview}
      onPress={() => preview && openBill(preview)}
      style={styles.bar}
    >
      <View>
        <CText size="tiny" color={colors.darkBlue64}>
          {isAsking ? 'Đang tính…' : 'Tổng tạm tính'}
        </CText>
        <CText type="bold" size="x-large">
          {preview ? formatMoney({ num: toMoneyNumber(preview.total_price), currency: 'đ' }) : '—'}
        </CText>
      </View>
      {preview && (
        <CText type="medium" size="small" color={colors.primary}>
          Chi tiết ›
        </CText>
      )}
    </CTouchable>
  );
}

const styles = StyleSheet.create({
  bar: {
    minHeight: 56,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: values.padding,
    borderTopWidth: 1,
    borderTopColor: colors.darkBlue08,
    backgroundColor: colors.white(),
  },
});
