import { StyleSheet, View } from 'react-native';
import { Text, TextInput } from '@/components/hrm';
import { PT } from '@/theme/PT';

type Props = {
  value: string;
  onChange: (text: string) => void;
  placeholder: string;
  /** The greatest number of characters, shown after the count. */
  max?: number;
  /** Ignores any change that makes the text too long. By default only the excess characters are cut off. */
  refuses?: boolean;
  /** Follows the "n/max" of the count. */
  unit?: string;
  countColor?: string;
  /** Says what the text still lacks, or that it is long enough. */
  hint?: string;
  hintColor?: string;
  border?: string;
  lines?: number;
};

/** A field of several lines for a reason, with a hint and a character count below. */
export const ReasonField = ({
  value,
  onChange,
  placeholder,
  max,
  refuses,
  unit = '',
  countColor = PT.color.grey.g500,
  hint,
  hintColor = PT.color.grey.g500,
  border = PT.color.grey.g300,
  lines = 4,
}: Props) => (
  <View style={styles.field}>
    <TextInput
      multiline
      accessibilityLabel={placeholder}
      size={14}
      color={PT.color.text.primary}
      placeholder={placeholder}
      placeholderTextColor={PT.color.grey.g500}
      maxLength={refuses ? undefined : max}
      value={value}
      onChangeText={(text) => {
        if (!refuses || !max || text.length <= max) onChange(text);
      }}
      style={[styles.input, { minHeight: 24 + lines * 20, borderColor: border }]}
    />
    {(!!hint || !!max) && (
      <View style={styles.line}>
        <Text size={12} color={hintColor} style={styles.hint}>
          {hint}
        </Text>
        {!!max && (
          <Text size={12} color={countColor}>
            {`${value.length}/${max}${unit}`}
          </Text>
        )}
      </View>
    )}
  </View>
);

const styles = StyleSheet.create({
  field: { gap: 6 },
  input: {
    paddingHorizontal: 12,
    borderWidth: 1.5,
    borderRadius: 12,
    backgroundColor: PT.color.bg.paper,
  },
  line: { flexDirection: 'row', gap: 8 },
  hint: { flex: 1 },
});
