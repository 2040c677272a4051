import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { CButton } from '@/components/CButton';
import { goBack } from '@/components/goBack';
import { HrmStatusPill, Text } from '@/components/hrm';
import { HrmIcon } from '@/components/hrm/HrmIcon';
import { TONE_ICON_COLOR } from '@/theme/hrmTones';

/** Takes the place of a form whose request has been sent. */
export const SentPanel = ({ buttonLabel, children }: { buttonLabel: string; children?: ReactNode }) => (
  <View style={styles.panel}>
    <HrmIcon name="checkmark-circle" size={80} color={TONE_ICON_COLOR.success} />
    <Text accessibilityRole="header" weight="bold" size={19} style={styles.centered}>
      Đã gửi đơn thành công!
    </Text>
    {children}
    <HrmStatusPill size="md" tone="info" icon="time-outline" label="Đang chờ Quản lý phê duyệt" />
    <CButton title={buttonLabel} onPress={goBack} style={styles.button} />
  </View>
);

const styles = StyleSheet.create({
  panel: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 10, paddingHorizontal: 24 },
  centered: { textAlign: 'center' },
  button: { marginTop: 16, minWidth: 200 },
});
