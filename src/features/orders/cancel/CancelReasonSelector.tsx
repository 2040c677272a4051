/*
 * Shows the `CANCEL_REASONS` as radio buttons, with a text field for a typed reason. It keeps no
 * state of its own: `choice` supplies the selected id and the typed text and receives the changes,
 * so the sheet that owns `choice` reads the same reason when it confirms.
 */
import { StyleSheet, View } from 'react-native';
import { CIcon } from '@/components/CIcon';
import { CInput } from '@/components/CInput';
import { CText } from '@/components/CText';
import { CTouchable } from '@/components/CTouchable';
import { R } from '@/theme/R';
import { CANCEL_REASONS } from './cancelReasons';
import type { useCancelReason } from './useCancelReason';

const { colors, images, values } = R;

type Props = { label?: string; choice: ReturnType<typeof useCancelReason> };

/**
 * `label` is both the visible heading and the group's name for screen readers; the default applies
 * when a caller leaves it out. The text field exists only while `choice.isTyped` holds.
 */
export const CancelReasonSelector = ({ label = 'Chọn lý do hủy:', choice }: Props) => (
  <View accessibilityRole="radiogroup" accessibilityLabel={label}>
    <CText type="medium" style={styles.label}>
      {label}
    </CText>
    {CANCEL_REASONS.map(({ id, label: reason }) => {
      // Icon, text weight, colour and the checked state for screen readers all follow from this
      // one comparison, so they can't disagree.
      const isChosen = id === choice.selectedId;
      return (
        <CTouchable
          key={id}
          accessibilityRole="radio"
          aria-checked={isChosen}
          style={styles.reason}
          onPress={() => choice.select(id)}
        >
          <CIcon source={isChosen ? images.icRadioTicked : images.icRadioUnticked} size={20} />
          <CText type={isChosen ? 'medium' : 'regular'} color={isChosen ? colors.darkText : colors.darkBlue64}>
            {reason}
          </CText>
        </CTouchable>
      );
    })}
    {choice.isTyped && (
      <CInput
        accessibilityLabel="Nguyên nhân khác"
        placeholder="Nhập lý do..."
        value={choice.typed}
        onChangeText={choice.setTyped}
        multiline
        numberOfLines={3}
        autoFocus
        style={styles.typed}
      />
    )}
  </View>
);

const styles = StyleSheet.create({
  label: { marginBottom: values.paddingMicro },
  reason: { minHeight: 48, flexDirection: 'row', alignItems: 'center', gap: values.paddingNormal },
  typed: {
    minHeight: 80,
    maxHeight: 120,
    padding: values.paddingNormal,
    borderWidth: 1,
    borderColor: colors.darkBlue16,
    borderRadius: values.borderRadiusLarge,
  },
});
