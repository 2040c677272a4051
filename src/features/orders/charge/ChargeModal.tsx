import { type ComponentProps, useState } from 'react';
import { CommonBottomSheet } from '@/components/CommonBottomSheet';
import { useSheetRoute } from '@/components/useSheetRoute';
import { fromRouteParam } from '@/utils/routeParams';
import { useRouteParam } from '@/hooks/useRouteParam';
import type { ChargeOrder } from './billRequest';
import { ChargeModalBody } from './ChargeModalBody';
import { ChargeModalContent, useChargeModal } from './ChargeModalContent';
import { ChargeModalFooter } from './ChargeModalFooter';

/** The sheet that requests the guests' bill, with returned dishes, the VAT invoice and how the bill is split. */
export function ChargeModal() {
  const orderId = useRouteParam('orderId');
  const orderDetail = useRouteParam('orderDetail');
  const isUpdateRefund = useRouteParam('isUpdateRefund') === 'true';
  const [order] = useState(() => fromRouteParam<ChargeOrder>(orderDetail));
  const { sheet, onClose, closeThen } = useSheetRoute();
  if (!order) return null;
  return (
    <ChargeModalContent
      orderId={orderId}
      orderDetail={order}
      isUpdateRefund={isUpdateRefund}
      onClose={() => closeThen()}
      onCloseThen={closeThen}
    >
      <ChargeSheet ref={sheet} onClose={onClose} />
    </ChargeModalContent>
  );
}

const ChargeSheet = (props: Pick<ComponentProps<typeof CommonBottomSheet>, 'ref' | 'onClose'>) => (
  <CommonBottomSheet
    {...props}
    title="Yêu cầu tính tiền"
    snapPoint={70}
    showHandle={false}
    enableScroll
    // Stays open during a press: closing it while the order is being checked would stop the request unnoticed.
    busy={useChargeModal().isBusy}
    renderFooter={() => <ChargeModalFooter />}
  >
    <ChargeModalBody />
  </CommonBottomSheet>
);
