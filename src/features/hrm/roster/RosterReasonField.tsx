import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { FieldFrame, type FieldFrameProps, fieldStyles, Text, TextInput } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { HRM_REASON_MIN, isHrmReasonValid } from '@/utils/hrm/hrmReasonRules';
import { useFocusFlag } from '@/hooks/useFocusFlag';

type Props = Pick<FieldFrameProps, 'style'> & {
  label: string;
  value: string;
  onChange: (reason: string) => void;
  placeholder: string;
  max?: number;
  /** The text below the field: while it is empty, while the reason is too short, and once it is long enough. */
  hints?: { empty?: string; short: string; enough: string };
  autoFocus?: boolean;
  testID?: string;
  /** Shown between the label and the input, such as suggestions. */
  children?: ReactNode;
};

const HINTS = {
  empty: `Tối thiểu ${HRM_REASON_MIN} ký tự`,
  short: `Cần ít nhất ${HRM_REASON_MIN} ký tự`,
  enough: `Tối thiểu ${HRM_REASON_MIN} ký tự`,
};

/** Asks why a shift is planned, changed or cancelled. A hint and a character count stand below the input. */
export function RosterReasonField({
  label,
  value,
  onChange,
  placeholder,
  max = 500,
  hints = HINTS,
  autoFocus,
  testID,
  style,
  children,
}: Props) {
  const { focused, listeners } = useFocusFlag();
  const isEmpty = !value.trim() && !!hints.empty;
  const isShort = !isHrmReasonValid(value) && !isEmpty;
  return (
    <FieldFrame label={label} required style={style}>
      {children}
      <View
        style={[
          fieldStyles.box,
          styles.box,
          focused && fieldStyles.boxFocused,
          isShort && !!value && fieldStyles.boxInvalid,
        ]}
      >
        <TextInput
          {...listeners}
          testID={testID}
          accessibilityLabel={label}
          multiline
          autoFocus={autoFocus}
          value={value}
          onChangeText={(text) => onChange(text.slice(0, max))}
          placeholder={placeholder}
          style={hrmLayout.fill}
        />
      </View>
      <View style={styles.notes}>
        <Text size={12} color={isShort ? 'error-strong' : 'on-surface-variant'} style={hrmLayout.fill}>
          {isEmpty ? hints.empty : isShort ? hints.short : hints.enough}
        </Text>
        <Text size={12} color="on-surface-variant">
          {`${value.length}/${max}`}
        </Text>
      </View>
    </FieldFrame>
  );
}

const styles = StyleSheet.create({
  box: { paddingHorizontal: 12 },
  notes: { flexDirection: 'row', justifyContent: 'space-between', gap: 12, marginTop: 4 },
});
