import { type ComponentProps, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { CButton } from '@/components/CButton';
import type { CommonBottomSheetRef } from '@/components/CommonBottomSheet';
import { HrmSheet, Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { NC } from '@/theme/NC';

type Props = Pick<ComponentProps<typeof HrmSheet>, 'title' | 'snapPoint' | 'busy' | 'onClose' | 'children'> & {
  confirm: Pick<ComponentProps<typeof CButton>, 'title' | 'variant' | 'loading' | 'disabled' | 'onPress' | 'testID'>;
  closeTitle?: string;
  closeTestID?: string;
};

/** A sheet with "Đóng" at its bottom and beside it, twice as wide, the button that does what the sheet is for. */
export function VaskActionSheet({ confirm, closeTitle = 'Đóng', closeTestID, ...frame }: Props) {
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
            title={closeTitle}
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

/** Explains the action, above the fields of such a sheet. */
export const VaskSheetNote = ({ children }: { children: string }) => (
  <Text size={14} color={NC.text.secondary} style={styles.note}>
    {children}
  </Text>
);

const styles = StyleSheet.create({ note: { marginHorizontal: 16, marginVertical: 12 } });
