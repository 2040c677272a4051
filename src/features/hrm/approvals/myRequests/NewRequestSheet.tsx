/*
 * Offers the kinds of request that can be created and opens the form of the one picked. Navigation
 * waits for the sheet: a press notes the route and asks the sheet to close, and the sheet's
 * `onClose` then tells the parent and goes to the noted route.
 */
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import type { CommonBottomSheetRef } from '@/components/CommonBottomSheet';
import { HrmIcon, HrmIconChip, HrmSheet, PressableView, Text } from '@/components/hrm';
import { goHrm } from '@/components/layout/navigation';
import { hrmLayout } from '@/theme/hrmLayout';
import { HRM_NEUTRAL_ICON, HRM_OVERTIME_CHIP_BG, HRM_OVERTIME_NAVY } from '@/theme/hrmTones';
import { PATH } from '@/utils/routePaths';

/**
 * A `look` takes one of two forms, a `tone` or an explicit `color` with `background`, and is
 * spread into `HrmIconChip` as it is. Labels must differ, since they serve as React keys.
 */
const NEW_REQUEST_KINDS = [
  {
    label: 'Xin nghỉ phép',
    subtitle: 'Phép năm, ốm, thai sản...',
    look: { icon: 'sunny-outline', tone: 'purple' },
    route: PATH.HRM.LEAVE_CREATE,
  },
  {
    label: 'Đăng ký tăng ca',
    subtitle: 'Trước ca / Sau ca / Ngày nghỉ',
    look: { icon: 'trending-up-outline', color: HRM_OVERTIME_NAVY, background: HRM_OVERTIME_CHIP_BG },
    route: PATH.HRM.OT_CREATE,
  },
  {
    label: 'Chỉnh công',
    subtitle: 'Sửa giờ vào/ra',
    look: { icon: 'create-outline', tone: 'neutral' },
    route: PATH.HRM.CORRECTION_CREATE,
  },
] as const;

export function NewRequestSheet({ onClose }: { onClose: () => void }) {
  const sheet = useRef<CommonBottomSheetRef>(null);
  // A ref, since nothing drawn depends on it and `onClose` must read the value just written,
  // without waiting for a render. It stays `undefined` when the sheet is dismissed without a
  // choice, and then there is no navigation.
  const picked = useRef<(typeof NEW_REQUEST_KINDS)[number]['route']>(undefined);
  return (
    <HrmSheet
      ref={sheet}
      title="Tạo đơn mới"
      snapPoint="45%"
      onClose={() => {
        // Runs for a dismissal and a choice alike. The parent is told first so that it drops the
        // sheet before the next screen opens; otherwise the sheet would still be mounted on
        // return.
        onClose();
        if (picked.current) goHrm(picked.current);
      }}
    >
      {NEW_REQUEST_KINDS.map(({ label, subtitle, look, route }) => (
        <PressableView
          key={label}
          style={styles.row}
          pressedStyle={hrmLayout.pressedRow}
          onPress={() => {
            // Must be set before `close()`, because the close handler reads it to decide whether
            // to navigate.
            picked.current = route;
            sheet.current?.close();
          }}
        >
          <HrmIconChip {...look} size={44} />
          <View style={hrmLayout.fill}>
            <Text weight="semibold" size={15}>
              {label}
            </Text>
            <Text size={13} narrowSize={12} color="on-surface-variant">
              {subtitle}
            </Text>
          </View>
          <HrmIcon name="chevron-forward" size={18} color={HRM_NEUTRAL_ICON} />
        </PressableView>
      ))}
    </HrmSheet>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 16, paddingVertical: 10 },
});
