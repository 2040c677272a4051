/*
 * Shows the list of cancel reasons as radio rows in a dialog, with a text field below them when
 * the chosen reason has to be typed. The card holds no state: the selection and the text live in
 * `choice`, which the caller creates with `useCancelReason`, so each press goes up to the hook and
 * comes back as new props. Confirming only calls `onConfirm`; checking that a reason was given is
 * left to the caller.
 */
import { StyleSheet, View } from 'react-native';
import { CButton } from '@/components/CButton';
import { CIcon } from '@/components/CIcon';
import { CInput } from '@/components/CInput';
import { CText } from '@/components/CText';
import { CTouchable } from '@/components/CTouchable';
import { CANCEL_REASONS } from '@/features/orders/cancel/cancelReasons';
import { R } from '@/theme/R';
import { DialogCard } from '../settings/KitchenDialog';
import type { useCancelReason } from '@/features/orders/cancel/useCancelReason';

const { colors, images } = R;

type Props = {
  productName?: string | null;
  choice: ReturnType<typeof useCancelReason>;
  onBack: () => void;
  onConfirm: () => void;
};

export const CancelReasonCard = ({ productName, choice, onBack, onConfirm }: Props) => (
  <DialogCard
    title="Vui lòng chọn nguyên nhân huỷ món"
    subtitle={productName}
    footer={
      <>
        <CButton title="Quay lại" size="large" variant="outline" flex={1} onPress={onBack} />
        <CButton title="Xác nhận" size="large" variant="danger" flex={1} onPress={onConfirm} />
      </>
    }
  >
    {CANCEL_REASONS.map(({ id, label }) => {
      // Drives the row's background, icon and font weight as well as `aria-checked`, so the
      // picture and what a screen reader announces can't drift apart.
      const isChosen = id === choice.selectedId;
      return (
        <CTouchable
          key={id}
          accessibilityRole="radio"
          aria-checked={isChosen}
          onPress={() => choice.select(id)}
          style={[styles.reason, isChosen && styles.chosen]}
        >
          <CIcon source={isChosen ? images.icRadioTicked : images.icRadioUnticked} size={28} />
          <CText type={isChosen ? 'medium' : 'regular'} size="x-large" style={styles.label}>
            {label}
          </CText>
        </CTouchable>
      );
    })}
    {choice.isTyped && (
      <View style={styles.typed}>
        <CInput
          accessibilityLabel="Nguyên nhân khác"
          placeholder="Nhập nguyên nhân"
          value={choice.typed}
          onChangeText={choice.setTyped}
          autoFocus
          autoComplete="off"
          size="x-large"
          style={styles.field}
        />
      </View>
    )}
  </DialogCard>
);

/**
 * `minHeight` lets a row grow when its label wraps, and `flex: 1` on the label keeps that wrapping
 * within the width beside the icon. The border of the typed reason belongs to the wrapper around
 * the input.
 */
const styles = StyleSheet.create({
  reason: { minHeight: 60, flexDirection: 'row', alignItems: 'center', gap: 16, paddingHorizontal: 24 },
  chosen: { backgroundColor: colors.primary20 },
  label: { flex: 1 },
  typed: {
    marginHorizontal: 24,
    marginVertical: 12,
    paddingHorizontal: 16,
    borderWidth: 1,
    borderColor: colors.primary,
    borderRadius: 8,
  },
  field: { height: 54 },
});
