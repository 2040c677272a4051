import { router, useFocusEffect } from 'expo-router';
import { useCallback, useRef, useState } from 'react';
import { Alert } from 'react-native';
import { CHAT_LOGIN_PATH, chatLoginLinkParams } from '@/features/chatLogin/chatLoginLink';
import { classifyScannedQr } from '@/features/chatLogin/classifyScannedQr';
import { useAuthStore } from '@/stores/useAuthStore';
import { ORDER_TYPE } from '@/utils/orders/orderConstants';
import type { TableQrData } from '@/utils/orders/tableQrData';
import { orderPath, PATH } from '@/utils/routePaths';
import { toRouteParam } from '@/utils/routeParams';
import { WALK_IN_NAME } from '@/utils/transform/transformCustomer';
import { createTranslator } from '@/utils/translations';
import { useLatestRequest } from '@/hooks/useLatestRequest';
import { fetchTableDetail } from '../data/useTableQueries';
import { parseTableQr, qrFields } from './parseTableQr';
import { tableStep } from './tableStep';

const t = createTranslator('qr');

/**
 * Opens the screen that a scanned code belongs to. The camera reports a code many times a second, so further
 * ones are ignored until the person has closed the alert or returned to the scanner.
 */
export function useScannedCode() {
  const [isChecking, setIsChecking] = useState(false);
  // True from the start: a code from another screen is handled before this one gets the focus.
  const isArmed = useRef(true);
  const begin = useLatestRequest();

  const arm = () => {
    isArmed.current = true;
    setIsChecking(false);
  };
  useFocusEffect(
    useCallback(() => {
      isArmed.current = true;
      setIsChecking(false);
      return () => {
        isArmed.current = false;
        begin(); // drops the table request in progress: its answer must not open a screen over the one in front
      };
    }, [begin]),
  );

  const complain = (title: string, message: string) =>
    Alert.alert(title, message, [{ text: t('common:ok'), onPress: arm }]);

  async function openTable(code: TableQrData): Promise<void> {
    setIsChecking(true);
    const isNewest = begin();
    let table;
    try {
      table = await fetchTableDetail(code.tableId);
    } catch {
      if (isNewest()) complain(t('error.title'), t('error.processing'));
      return;
    }
    if (!isNewest()) return;
    const step = tableStep(table, code.restaurantId, useAuthStore.getState().restaurantList);
    if (step.kind === 'openOrder') return router.push(orderPath(step.orderId));
    if (step.kind === 'foreign') return complain(t('error.title'), 'Không tìm thấy nhà hàng. Vui lòng thử lại.');
    if (step.kind === 'unavailable')
      return complain(t('table.unavailable.title'), t('table.unavailable.message', { tableName: table.name }));
    router.push({
      pathname: '/(screens)/create-order',
      params: {
        orderType: String(ORDER_TYPE.now),
        qrCodeData: toRouteParam(code),
        table: toRouteParam(table),
        restaurant: toRouteParam(step.restaurant),
        customer: toRouteParam({ id: null, name: WALK_IN_NAME }),
      },
    });
  }

  function handle(text: string): void {
    if (!isArmed.current) return;
    isArmed.current = false;
    const kind = classifyScannedQr(text);
    if (kind === 'chat-login') return router.push({ pathname: CHAT_LOGIN_PATH, params: chatLoginLinkParams(text) });
    if (kind === 'other') return router.push({ pathname: PATH.HRM.CHECKIN, params: { qr: toRouteParam(text) } });
    if (kind === 'handover') {
      const [, session_code] = qrFields(text);
      if (!session_code) return complain('Lỗi', 'Mã QR bàn giao không hợp lệ');
      return router.push({ pathname: '/(screens)/confirm-handover', params: { session_code } });
    }
    const code = parseTableQr(text);
    if (!code) return complain(t('invalid.title'), t('invalid.data'));
    void openTable(code);
  }

  return { isChecking, handle };
}
