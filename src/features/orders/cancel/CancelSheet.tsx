/*
 * Lays out the bottom sheet that cancelling a dish and cancelling an order share: the caller's
 * content, then the reasons, then a footer to keep or cancel. The caller owns the reason, the busy
 * state and both handlers, and closes the sheet through `ref`. While `isBusy` is true, the keep
 * button is disabled and the confirm button shows that it is loading.
 */
import type { ReactNode, Ref } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { CButton } from '@/components/CButton';
import { CommonBottomSheet, type CommonBottomSheetRef } from '@/components/CommonBottomSheet';
import { CText } from '@/components/CText';
import { R } from '@/theme/R';
import { CancelReasonSelector } from './CancelReasonSelector';
import type { useCancelReason } from './useCancelReason';

const { colors, values } = R;

type Props = {
  /**
   * Callers hold the ref because closing depends on an outcome that only they know.
   */
  ref: Ref<CommonBottomSheetRef>;
  title: string;
  /** Percent of the screen. */
  height: number;
  /** What is cancelled, and the consequences. */
  children?: ReactNode;
  label?: string;
  /**
   * The selector writes to this object, and the caller reads the reason from it on confirming.
   */
  choice: ReturnType<typeof useCancelReason>;
  confirmLabel: string;
  isBusy: boolean;
  onKeep: () => void;
  onConfirm: () => void;
};

/** Asks for the reason before an order or a dish is cancelled. */
export function CancelSheet({
  ref,
  title,
  height,
  children,
  label,
  choice,
  confirmLabel,
  isBusy,
  onKeep,
  onConfirm,
}: Props) {
  // The footer's bottom padding is the larger of the inset and the normal padding: with a padding
  // of 12, an inset of 34 gives 34 and an inset of 0 gives 12.
  const { bottom } = useSafeAreaInsets();
  return (
    <CommonBottomSheet
      ref={ref}
      title={title}
      snapPoint={height}
      showHandle={false}
      enableScroll
      busy={isBusy}
      contentContainerStyle={styles.content}
      renderFooter={() => (
        <View style={[styles.actions, { paddingBottom: Math.max(bottom, values.paddingNormal) }]}>
          <CButton title="Giữ lại" variant="secondary" flex={1} disabled={isBusy} onPress={onKeep} />
          <CButton title={confirmLabel} variant="danger" flex={1} loading={isBusy} onPress={onConfirm} />
        </View>
      )}
    >
      {children}
      <CancelReasonSelector label={label} choice={choice} />
    </CommonBottomSheet>
  );
}

export const CancelWarning = ({ title, children }: { title: string; children: ReactNode }) => (
  <View style={styles.warning}>
    <CText type="semiBold" size="small">
      {title}
    </CText>
    {children}
  </View>
);

const styles = StyleSheet.create({
  content: { gap: values.padding, padding: values.padding },
  actions: { flexDirection: 'row', gap: values.paddingNormal, padding: values.paddingNormal },
  warning: {
    gap: values.paddingMicro,
    padding: values.paddingNormal,
    borderWidth: 1,
    borderColor: colors.primary600,
    borderRadius: values.borderRadiusLarge,
    backgroundColor: colors.primary50,
  },
});
