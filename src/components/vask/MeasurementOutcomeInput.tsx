import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CButton } from '@/components/CButton';
import { Icon } from '@/components/design';
import { Text, TextInput } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { NC, VASK_BOX } from '@/theme/NC';
import { useFormFields } from '@/hooks/useFormFields';
import { formatAcceptableRange, isWithinAcceptableRange } from '@/utils/vask/acceptableRange';
import { measurementOutcomeSchema } from '@/utils/vask/taskForms';
import type { VaskAcceptableRange } from '@/utils/vask/taskRecords';

type Props = {
  editable: boolean;
  acceptableRange?: VaskAcceptableRange | null;
  /** Missing while nothing is recorded. */
  recordedValue?: number | null;
  /** The recorded number hasn't reached the service yet, which may still refuse it. */
  isPending?: boolean;
  onRecord: (value: number) => void;
  testIDPrefix: string;
  /** Whether to say if a recorded number is within the acceptable range. */
  showVerdict?: boolean;
};

export function MeasurementOutcomeInput({
  editable,
  acceptableRange,
  recordedValue,
  isPending = false,
  onRecord,
  testIDPrefix,
  showVerdict = true,
}: Props) {
  const { values, errors, accepted, change, check } = useFormFields(measurementOutcomeSchema, {
    measuredValue: String(recordedValue ?? ''),
  });
  const [isRecorded, setIsRecorded] = useState(recordedValue != null);
  const [shown, setShown] = useState(recordedValue);
  const [lastSent, setLastSent] = useState(recordedValue);
  if (!isPending && recordedValue !== lastSent) setLastSent(recordedValue);
  if (recordedValue !== shown) {
    setShown(recordedValue);
    // A refusal brings the earlier number back, but not into the field: the next press would record it again.
    const isRefused = recordedValue === lastSent;
    // A number recorded by a colleague replaces the last recorded one, but not what is being typed.
    const isTyping = values.measuredValue.trim() ? accepted?.measuredValue !== shown : shown != null;
    if (recordedValue != null && !isTyping && !isRefused) {
      change({ measuredValue: String(recordedValue) });
      setIsRecorded(true);
    }
  }
  const label = acceptableRange?.unit ? `Số đo (${acceptableRange.unit})` : 'Số đo';
  const record = () => {
    if (!check() || !accepted) return;
    setIsRecorded(true);
    onRecord(accepted.measuredValue);
  };
  return (
    <View style={styles.input}>
      <Text weight="semibold" size={13} color={NC.text.primary}>
        {label}
      </Text>
      <Text size={12} color={NC.grey.g600}>
        {formatAcceptableRange(acceptableRange) || ' '}
      </Text>
      <View style={hrmLayout.row}>
        <TextInput
          testID={`${testIDPrefix}-input`}
          accessibilityLabel={label}
          keyboardType="numeric"
          editable={editable}
          placeholder="Nhập số đo"
          size={15}
          value={values.measuredValue}
          onChangeText={(measuredValue) => change({ measuredValue })}
          style={styles.field}
        />
        <CButton title="Ghi" testID={`${testIDPrefix}-submit`} disabled={!editable} onPress={record} />
      </View>
      {errors.measuredValue && (
        <Text accessibilityLiveRegion="polite" size={12} color={NC.error.main}>
          {errors.measuredValue}
        </Text>
      )}
      {showVerdict && isRecorded && accepted && (
        <Verdict isWithin={isWithinAcceptableRange(accepted.measuredValue, acceptableRange)} />
      )}
    </View>
  );
}

function Verdict({ isWithin }: { isWithin: boolean }) {
  const color = isWithin ? NC.status.approved : NC.status.rejected;
  return (
    <View accessibilityLiveRegion="polite" style={hrmLayout.row}>
      <Icon name={`solar:${isWithin ? 'check-circle' : 'danger-triangle'}-bold-duotone`} size={16} color={color} />
      <Text weight="semibold" size={13} color={color}>
        {isWithin ? 'Trong vùng đạt' : 'Ngoài vùng đạt'}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  input: { gap: 4 },
  // In browsers, an input's default minimum width would push the button out of a narrow card.
  field: { ...VASK_BOX, flex: 1, minWidth: 0, paddingHorizontal: 12 },
});
