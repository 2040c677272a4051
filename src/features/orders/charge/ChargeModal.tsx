import { useLocalSearchParams } from 'expo-router';
import { useState } from 'react';
import { CommonBottomSheet } from '@/components/CommonBottomSheet';
import { useSheetRoute } from '@/components/useSheetRoute';
import { fromRouteParam } from '@/utils/routeParams';
import type { ChargeOrder } from './billRequest';
import { ChargeModalBody } from './ChargeModalBody';
import { ChargeModalContent } from './ChargeModalContent';
import { ChargeModalFooter } from './ChargeModalFooter';

type Params = { orderId?: string; orderDetail?: string; isUpdateRefund?: string };

/** The last stop before the guests' bill: returned dishes, the VAT invoice, and how the bill is split. */
export function ChargeModal() {
  const { orderId = '', orderDetail, isUpdateRefund } = useLocalSearchParams<Params>();
  const [order] = useState(() => fromRouteParam<ChargeOrder>(orderDetail));
  const { sheet, onClose, closeThen } = useSheetRoute();
  if (!order) return null;
  return (
    <ChargeModalContent
      orderId={orderId}
      orderDetail={order}
      isUpdateRefund={isUpdateRefund === 'true'}
      onClose={() => closeThen()}
      onCloseThen={closeThen}
    >
      <CommonBottomSheet
        ref={sheet}
        title="Yêu cầu tính tiền"
        snapPoint={70}
        showHandle={false}
        enableScroll
        onClose={onClose}
        renderFooter={() => <ChargeModalFooter />}
      >
        <ChargeModalBody />
      </CommonBottomSheet>
    </ChargeModalContent>
  );
}
