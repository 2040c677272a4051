/*
 * Draws a search field whose text is held by the caller. What is typed goes out through onChange
 * and must come back as value. The clear button is there only while there is text, and sends an
 * empty string along the same path.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { Icon } from '@/components/design';
import { TextInput } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { RC } from './recruitLook';

type Props = { value: string; onChange: (text: string) => void; placeholder: string; testID?: string };

/**
 * No label is drawn, so the placeholder also serves as the name for screen readers.
 */
export const RecruitSearch = ({ value, onChange, placeholder, testID }: Props) => (
  <View style={styles.field}>
    <Icon name="solar:magnifer-bold-duotone" size={17} color={RC.grey.g500} />
    <TextInput
      testID={testID}
      accessibilityLabel={placeholder}
      placeholder={placeholder}
      value={value}
      onChangeText={onChange}
      autoCorrect={false}
      size={14}
      narrowSize={13}
      style={styles.input}
    />
    {!!value && (
      <Pressable accessibilityRole="button" accessibilityLabel="Xoá chữ đã gõ" hitSlop={8} onPress={() => onChange('')}>
        <Icon name="solar:close-circle-bold-duotone" size={18} color={RC.grey.g400} />
      </Pressable>
    )}
  </View>
);

/**
 * With flex 1 the input takes the free width, which keeps the clear button at the right edge.
 */
const styles = StyleSheet.create({
  field: { ...hrmLayout.row, height: 40, paddingHorizontal: 12, borderRadius: 20, backgroundColor: RC.grey.g200 },
  input: { flex: 1, minHeight: 40, paddingVertical: 0 },
});
