/*
 * Draws the part of the temporary bill for paying by bank transfer. With automatic payment it
 * shows a picture loaded from an address that is built from the order, along with a switch for
 * including the amount. Otherwise it draws the restaurant's fixed code on the device. If both are
 * configured, the automatic way wins.
 */
import { Image } from 'expo-image';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import QRCode from 'react-native-qrcode-svg';
import { CText } from '@/components/CText';
import { CTouchable } from '@/components/CTouchable';
import { Switch } from '@/components/design/Switch';
import { R } from '@/theme/R';
import type { OrderDetail } from '@/utils/transform/transformOrderDetail';
import type { RestaurantConfiguration } from '@/utils/transform/transformRestaurant';
import { BillRule, BillText } from './BillRow';
import { transferQrPicture } from './transferQr';

const { colors } = R;

type Props = {
  order: OrderDetail;
  configuration: RestaurantConfiguration;
  /**
   * Held by the bill screen, which sends the same choice along when it prints.
   */
  withAmount: boolean;
  onChangeWithAmount: (withAmount: boolean) => void;
};

/** How the guests can pay by bank transfer; nothing if the restaurant doesn't offer that. */
export function TransferQr({ order, configuration, withAmount, onChangeWithAmount }: Props) {
  const { transfer_qr_code: fixedCode, bank_account_holder_name, bank_name } = configuration;
  // The service recognises such a transfer by its memo and records it automatically.
  const isAutomatic = configuration.enable_sepay_payment === 1;
  // Past this check a bill that isn't automatic has a fixed code with some text in it. The
  // assertion on fixedCode below relies on that.
  if (!isAutomatic && !fixedCode) return null;
  return (
    <>
      <BillRule isDashed />
      {isAutomatic && (
        <View style={styles.switchRow}>
          <CText size="small" style={styles.shrink}>
            Thêm số tiền vào QR:
          </CText>
          <Switch
            accessibilityLabel="Thêm số tiền vào QR"
            color={colors.primary}
            value={withAmount}
            onValueChange={onChangeWithAmount}
          />
        </View>
      )}
      <BillText type="bold">{isAutomatic ? 'Chuyển khoản tự động' : 'Mã QR thanh toán'}</BillText>
      {isAutomatic && <BillText>{`Mã chuyển khoản đơn hàng ${order.code}`}</BillText>}
      <View style={styles.code}>
        <View style={styles.frame}>
          {isAutomatic ? (
            <Picture uri={transferQrPicture(configuration, order, withAmount)} />
          ) : (
            <QRCode value={fixedCode!} size={108} color="black" backgroundColor="white" />
          )}
        </View>
        <View style={styles.bank}>
          <CText type="medium" size="small">
            {isAutomatic ? 'Mã QR chuyển khoản' : 'Thông tin chuyển khoản'}
          </CText>
          <CText size="small" lineHeight="medium">{`Chủ TK: ${bank_account_holder_name ?? ''}`}</CText>
          <CText size="small" lineHeight="medium">{`Ngân hàng: ${bank_name ?? ''}`}</CText>
        </View>
      </View>
      {isAutomatic && (
        <BillText type="italic" size="tiny">
          Vui lòng không thay đổi nội dung chuyển khoản để đảm bảo chuyển khoản được ghi thành công.
        </BillText>
      )}
      <BillRule isDashed />
    </>
  );
}

/**
 * Loads the picture of the QR code, and offers a retry in its place if that fails. Its address
 * changes with the amount switch, so one mounted Picture can show several codes in turn.
 */
function Picture({ uri }: { uri: string }) {
  // Keeps the address that failed instead of a mere flag. If the switch changes the address, the
  // two differ and the new picture is tried at once, without a tap.
  const [failed, setFailed] = useState<string>();
  // A tap clears the failed address, which mounts the image again and so starts another attempt.
  if (failed === uri)
    return (
      <CTouchable accessibilityRole="button" onPress={() => setFailed(undefined)} style={styles.failed}>
        <CText size="tiny" lineHeight="medium" style={styles.failedText}>
          Chưa tải được mã QR. Chạm để thử lại.
        </CText>
      </CTouchable>
    );
  return (
    <Image
      accessibilityLabel="Mã QR chuyển khoản"
      source={uri}
      contentFit="contain"
      style={styles.picture}
      onError={() => setFailed(uri)}
    />
  );
}

/**
 * The frame has a fixed size, so the layout doesn't jump when the picture arrives or fails. Inside
 * its border of 1 there are 118 points, which leaves the fixed code of 108 a margin of 5 on each
 * side.
 */
const styles = StyleSheet.create({
  shrink: { flexShrink: 1 },
  switchRow: { minHeight: 48, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12 },
  code: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  frame: {
    width: 120,
    height: 120,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: colors.darkBlue16,
  },
  picture: { width: '100%', height: '100%' },
  failed: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 8 },
  failedText: { textAlign: 'center' },
  bank: { flex: 1, gap: 4 },
});
