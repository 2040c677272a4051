import { type ComponentProps, useRef } from 'react';
import { View } from 'react-native';
import { CButton } from '@/components/CButton';
import type { CommonBottomSheetRef } from '@/components/CommonBottomSheet';
import { HrmSheet } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';

type Props = Pick<ComponentProps<typeof HrmSheet>, 'title' | 'snapPoint' | 'busy' | 'onClose' | 'children'> & {
  confirm: Pick<ComponentProps<typeof CButton>, 'title' | 'variant' | 'loading' | 'disabled' | 'onPress' | 'testID'>;
  /** Of "Đóng". */
  closeTestID?: string;
};

/** A sheet that asks for something: "Đóng", and beside it, twice as wide, the button that does it. */
export function VaskActionSheet({ confirm, closeTestID, ...frame }: Props) {
  const sheet = useRef<CommonBottomSheetRef>(null);
  return (
    <HrmSheet
      {...frame}
      ref={sheet}
      footer={
        <View style={hrmLayout.row}>
          <CButton
            flex={1}
            variant="outline"
            title="Đóng"
            disabled={frame.busy}
            onPress={() => sheet.current?.close()}
            testID={closeTestID}
          />
          <CButton {...confirm} flex={2} />
        </View>
      }
    />
  );
}
