/*
 * Collects an optional restaurant and version, asks for confirmation and sends the update command
 * to kitchen devices. The button calls `confirm`, which checks the input and opens an alert; only
 * that alert's second button calls `send`. The answer's devices go into state and appear as a card
 * below the form. The selected environment is shown beforehand and decides how strongly the screen
 * warns.
 */
import { router } from 'expo-router';
import { useState } from 'react';
import { Alert, StyleSheet, View } from 'react-native';
import { CButton } from '@/components/CButton';
import { CaptionedCard } from '@/components/CaptionedCard';
import { FormScrollView } from '@/components/FormScrollView';
import { KeyboardArea } from '@/components/KeyboardArea';
import { LabelledInput } from '@/components/LabelledInput';
import { CText } from '@/components/CText';
import { Header } from '@/components/layout/Header';
import { Page } from '@/components/layout/Page';
import { DarkStatusBar } from '@/components/widgets/StatusBars';
import { buildSettings } from '@/platform/buildSettings';
import { getEnvLambdaConfig } from '@/services/apis/environment';
import { useEnvStore } from '@/stores/useEnvStore';
import { R } from '@/theme/R';
import {
  describeDevice,
  isRestaurantIdValid,
  toPushOtaUpdateRequest,
  type UpdatedDevice,
  usePushOtaUpdateMutation,
} from './kitchenUpdate';

const { colors, values } = R;

/** For developers: makes the kitchens' devices download the newest version and restart. */
export function PushOtaUpdateScreen() {
  const env = useEnvStore((state) => state.env);
  // Changes the wording, the button styles and the red edge; the request body is the same in
  // either case.
  const isProduction = env === 'PRODUCTION';
  const [restaurantId, setRestaurantId] = useState('');
  const [version, setVersion] = useState('');
  // Undefined until a command has succeeded, which hides the result card. An empty array does show
  // the card, with the text that there is no device.
  const [devices, setDevices] = useState<UpdatedDevice[]>();
  const { mutate, isPending } = usePushOtaUpdateMutation();
  // Computed on each render, so the field's error follows the typing. The empty field at the start
  // counts as valid and shows none.
  const isValid = isRestaurantIdValid(restaurantId);

  function send(): void {
    // Removes the previous result first, or it would stay on screen while the new command runs,
    // and after it if that fails.
    setDevices(undefined);
    // `send` belongs to the render in which the alert was opened, so it uses the same typed values
    // that the alert's text was built from.
    mutate(toPushOtaUpdateRequest(restaurantId, version), {
      // Refused answers are thrown by the mutation function and don't get here. A missing or null
      // device list becomes an empty one. As a callback of `mutate`, it isn't called once the
      // screen has unmounted.
      onSuccess: (answer) => setDevices(answer?.data?.devices ?? []),
    });
  }

  function confirm(): void {
    // In other builds the press ends here, without an alert or a request.
    if (!buildSettings.isDevelopment) return;
    // Checked again on press, because the field's error alone doesn't disable the button.
    if (!isValid) return Alert.alert('Sai định dạng', 'Mã nhà hàng phải là số nguyên dương.');
    // Shows the id as typed apart from outer spaces: " 007 " appears as #007, while the request
    // carries the number 7. A blank field is spelled out as all restaurants, since that has the
    // widest effect.
    const scope = restaurantId.trim() ? `nhà hàng #${restaurantId.trim()}` : 'TOÀN BỘ nhà hàng';
    // Cancelling or dismissing the alert sends nothing, as only the second button has a handler.
    Alert.alert(
      isProduction ? '⚠️ Bắn trên PRODUCTION' : 'Xác nhận',
      `Bắn lệnh cập nhật OTA cho ${scope} trên môi trường ${env}.\n\nMáy bếp nhận được sẽ tự tải bản mới và khởi động lại ngay lập tức.`,
      [
        { text: 'Huỷ', style: 'cancel' },
        { text: 'Bắn', style: isProduction ? 'destructive' : 'default', onPress: send },
      ],
      { cancelable: true },
    );
  }

  return (
    <Page style={styles.page}>
      <DarkStatusBar />
      <Header
        title="Bắn cập nhật OTA cho Bếp"
        centerTitle={false}
        backgroundColor={colors.darkBlue04}
        tintColor={colors.black()}
      />
      <KeyboardArea>
        <FormScrollView contentContainerStyle={styles.content}>
          <CaptionedCard title="Môi trường">
            <View style={isProduction && styles.production}>
              <Row label="Đang chọn" value={isProduction ? '⚠️ PRODUCTION' : 'DEV'} />
            </View>
            <Row label="API" value={getEnvLambdaConfig(env).baseURL} />
            <CText size="small" color={colors.darkBlue64}>
              Lệnh bắn đi theo đúng môi trường đang đăng nhập. Muốn bắn cho môi trường khác thì đổi môi trường rồi đăng
              nhập lại vào đó.
            </CText>
            <CButton variant="outline" title="Đổi môi trường" onPress={() => router.push('/(modals)/env-picker')} />
          </CaptionedCard>

          <CaptionedCard title="Phạm vi">
            <LabelledInput
              label="Mã nhà hàng"
              value={restaurantId}
              onChangeText={setRestaurantId}
              keyboardType="number-pad"
              maxLength={10}
              placeholder="Bỏ trống = bắn toàn bộ nhà hàng"
              error={isValid ? undefined : 'Phải là số nguyên dương.'}
            />
            <LabelledInput
              label="Phiên bản (tuỳ chọn)"
              value={version}
              onChangeText={setVersion}
              maxLength={50}
              placeholder="VD: 1.4.2 — chỉ để ghi log, app không so sánh"
            />
          </CaptionedCard>

          <CButton
            variant={isProduction ? 'danger' : 'primary'}
            title="Bắn thông báo cập nhật"
            loading={isPending}
            onPress={confirm}
          />

          {devices && (
            <CaptionedCard title={`Đã bắn tới ${devices.length} máy`}>
              {devices.map((device) => (
                <View key={device.id}>
                  <CText type="medium">{device.device_name || `Thiết bị #${device.id}`}</CText>
                  <CText size="small" color={colors.darkBlue64}>
                    {describeDevice(device)}
                  </CText>
                </View>
              ))}
              {!devices.length && <CText>Không có máy nào.</CText>}
            </CaptionedCard>
          )}
        </FormScrollView>
      </KeyboardArea>
    </Page>
  );
}

/**
 * The value takes the remaining width and is aligned right, so that a long one such as the API
 * address wraps instead of pushing the label away.
 */
const Row = ({ label, value }: { label: string; value: string }) => (
  <View style={styles.row}>
    <CText color={colors.darkBlue64}>{label}</CText>
    <CText type="medium" style={styles.value}>
      {value}
    </CText>
  </View>
);

/**
 * `production` adds its red left edge only in that environment; otherwise the style passed is
 * `false`, which React Native ignores.
 */
const styles = StyleSheet.create({
  page: { backgroundColor: colors.darkBlue08 },
  content: { padding: values.padding, gap: values.paddingBig },
  production: { paddingLeft: values.paddingSmall, borderLeftWidth: 4, borderLeftColor: colors.red },
  row: { flexDirection: 'row', gap: values.paddingSmall },
  value: { flex: 1, textAlign: 'right' },
});
