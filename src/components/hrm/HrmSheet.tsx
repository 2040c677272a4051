import type { ComponentProps, ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { CommonBottomSheet } from '@/components/CommonBottomSheet';
import { HrmSheetOverlay } from './HrmSheetOverlay';
import { useBottomSpace } from './useBottomSpace';

type Props = Pick<
  ComponentProps<typeof CommonBottomSheet>,
  | 'ref'
  | 'snapPoint'
  | 'title'
  | 'showHandle'
  | 'showCloseButton'
  | 'closeButtonTestID'
  | 'busy'
  | 'backdropPressToClose'
  | 'keyboardBehavior'
> & {
  /** Called when the sheet has closed. The caller unmounts it here. */
  onClose: () => void;
  /** Buttons that stay while the content scrolls. */
  footer?: ReactNode;
  children?: ReactNode;
};

/** The frame of the kit's bottom sheets. Mounted at the screen's root, and only while it is open. */
export function HrmSheet({ showHandle = false, footer, children, ...sheet }: Props) {
  const { bottom } = useSafeAreaInsets();
  return (
    <HrmSheetOverlay>
      <CommonBottomSheet
        {...sheet}
        enableScroll
        showHandle={showHandle}
        // Keeps the text below a field visible, such as how many characters are missing.
        room={28}
        renderFooter={footer ? () => <SheetFooter>{footer}</SheetFooter> : undefined}
        contentContainerStyle={footer ? undefined : { paddingBottom: 24 + bottom }}
      >
        {children}
      </CommonBottomSheet>
    </HrmSheetOverlay>
  );
}

function SheetFooter({ children }: { children: ReactNode }) {
  return <View style={[styles.footer, { paddingBottom: useBottomSpace(8) }]}>{children}</View>;
}

const styles = StyleSheet.create({ footer: { paddingTop: 8, paddingHorizontal: 16 } });
