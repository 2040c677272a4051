/*
 * Explains in a small sheet why something can't be done, with closing as its one action; the
 * approval and cancel dialogs share it.
 */
import { type ComponentProps, useRef } from 'react';
import { View } from 'react-native';
import { CButton } from '@/components/CButton';
import type { CommonBottomSheetRef } from '@/components/CommonBottomSheet';
import { HrmCallout, HrmSheet } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';

/**
 * Takes its types from the sheet and the callout, so they stay in step with both.
 */
type Props = Pick<ComponentProps<typeof HrmSheet>, 'title' | 'snapPoint' | 'onClose'> &
  Pick<ComponentProps<typeof HrmCallout>, 'icon' | 'children'>;

/** Shown instead of a sheet in which this person may do nothing. */
export function NoticeSheet({ icon, children, ...frame }: Props) {
  // Lets the button close the sheet itself, which then reports through `onClose`.
  const sheet = useRef<CommonBottomSheetRef>(null);
  return (
    <HrmSheet
      {...frame}
      ref={sheet}
      footer={<CButton fullWidth variant="outline" title="Đóng" onPress={() => sheet.current?.close()} />}
    >
      <View style={hrmLayout.content}>
        <HrmCallout tone="warning" icon={icon}>
          {children}
        </HrmCallout>
      </View>
    </HrmSheet>
  );
}
