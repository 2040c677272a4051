/*
 * Draws the choice of a verification result and, depending on it, inputs for the amount received
 * and a reason. It holds no state: the form comes in as a prop, and each action reports just the
 * field that changed, for the owner to merge. Whether the form is complete is not checked here.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { CText } from '@/components/CText';
import { LabelledInput } from '@/components/LabelledInput';
import { R } from '@/theme/R';
import { VERIFICATION_RESULTS, type VerificationForm } from './verification';

const { colors, values } = R;
const LONGEST_REASON = 500;

type Props = {
  form: VerificationForm;
  isCorrection: boolean;
  /**
   * Receives a partial form. Choosing another result sends `result` alone, so an amount or reason
   * already typed isn't cleared by this component.
   */
  onChange: (changes: Partial<VerificationForm>) => void;
};

/** The result of the check on the bank account, with amount and reason where they are needed. */
export function VerificationFields({ form: { result, amount, reason }, isCorrection, onChange }: Props) {
  // Also used in the placeholder, in lower case: a correction shows "Nhập lý do sửa".
  const reasonLabel = isCorrection ? 'Lý do sửa' : 'Lý do';
  // Only result 2 asks for an amount; its input drops everything but digits, so a pasted
  // "1.500.000" becomes "1500000". Results 2 and 3 ask for a reason, and a correction does so for
  // any chosen result. A first check with another result needs neither.
  return (
    <View style={styles.fields}>
      <CText type="semiBold" size="small">
        Kết quả đối chiếu tài khoản
      </CText>
      <View accessibilityRole="radiogroup" style={styles.fields}>
        {VERIFICATION_RESULTS.map(({ value, title, subtitle }) => (
          <Pressable
            key={value}
            accessibilityRole="radio"
            aria-checked={result === value}
            onPress={() => onChange({ result: value })}
            style={[styles.option, result === value && styles.chosen]}
          >
            <View style={[styles.ring, result === value && styles.chosen]}>
              {result === value && <View style={styles.dot} />}
            </View>
            <View style={styles.texts}>
              <CText type="semiBold" size="small">
                {title}
              </CText>
              <CText size="tiny" lineHeight="medium" color={colors.slate600}>
                {subtitle}
              </CText>
            </View>
          </Pressable>
        ))}
      </View>
      {result === 2 && (
        <LabelledInput
          label="Số thực nhận"
          placeholder="Nhập số thực nhận"
          keyboardType="number-pad"
          maxLength={15}
          value={amount}
          onChangeText={(text) => onChange({ amount: text.replace(/\D/g, '') })}
        />
      )}
      {(result === 2 || result === 3 || (isCorrection && result !== null)) && (
        <LabelledInput
          label={reasonLabel}
          placeholder={`Nhập ${reasonLabel.toLowerCase()}`}
          maxLength={LONGEST_REASON}
          value={reason}
          onChangeText={(text) => onChange({ reason: text })}
        />
      )}
    </View>
  );
}

/**
 * `chosen` changes just the border colour and is listed after `option` and `ring`, because the
 * later style wins.
 */
const styles = StyleSheet.create({
  fields: { gap: 8 },
  option: {
    minHeight: 56,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    padding: 10,
    borderWidth: 1,
    borderColor: colors.slate300,
    borderRadius: values.borderRadiusLarge,
  },
  chosen: { borderColor: colors.primary },
  ring: {
    width: 22,
    height: 22,
    borderWidth: 2,
    borderColor: colors.slate400,
    borderRadius: 11,
    alignItems: 'center',
    justifyContent: 'center',
  },
  dot: { width: 12, height: 12, borderRadius: 6, backgroundColor: colors.primary },
  texts: { flex: 1, gap: 2 },
});
