/*
 * Draws a labelled form field, and the text input that goes inside one. The label is shown as text
 * and also handed to FieldLabel around the children. When an input gets the focus, it passes its
 * own box to the function in RecruitFocusContext, so that a scrolling form around it can bring the
 * box into view.
 */
import { createContext, type ReactNode, use, useRef } from 'react';
import { type KeyboardTypeOptions, StyleSheet, View } from 'react-native';
import { FieldLabel, Text, TextInput } from '@/components/hrm';
import { RC, RECRUIT_BOX } from './recruitLook';

/** Scrolls to an input. Provided by forms that scroll, called by inputs that get the focus. */
export const RecruitFocusContext = createContext<((input: View) => void) | undefined>(undefined);

type FieldProps = { label: string; helper?: string; children: ReactNode };

export const RecruitField = ({ label, helper, children }: FieldProps) => (
  <View style={styles.field}>
    <Text weight="semibold" size={13} narrowSize={12} color={RC.text.primary}>
      {label}
    </Text>
    <FieldLabel value={label}>{children}</FieldLabel>
    {!!helper && (
      <Text size={13} narrowSize={12} color={RC.grey.g500}>
        {helper}
      </Text>
    )}
  </View>
);

type InputProps = {
  value: string;
  onChange: (text: string) => void;
  placeholder?: string;
  multiline?: boolean;
  editable?: boolean;
  testID?: string;
  keyboardType?: KeyboardTypeOptions;
  autoCapitalize?: 'words';
};

/**
 * The box gets the ref, not the text input, so a form that scrolls measures the whole field with
 * its border. React Native may drop a View that only does layout from the native tree;
 * collapsable={false} keeps this one there to be measured.
 */
export function RecruitInput({ onChange, multiline = false, editable = true, ...input }: InputProps) {
  const box = useRef<View>(null);
  // Undefined in a form without a provider, hence the optional call in onFocus.
  const onFocusIn = use(RecruitFocusContext);
  return (
    <View ref={box} collapsable={false} style={[RECRUIT_BOX, styles.box]}>
      <TextInput
        {...input}
        onChangeText={onChange}
        multiline={multiline}
        editable={editable}
        onFocus={() => box.current && onFocusIn?.(box.current)}
        size={14}
        narrowSize={13}
        color={editable ? RC.text.primary : RC.grey.g600}
        style={multiline ? [styles.lines, editable && styles.typed] : styles.line}
      />
    </View>
  );
}

/**
 * While editable, a multiline input grows from 76 to 160. A read-only one gets no maximum, so its
 * full text shows.
 */
const styles = StyleSheet.create({
  field: { gap: 6 },
  box: { paddingHorizontal: 12 },
  line: { minHeight: 45, paddingVertical: 0 },
  lines: { minHeight: 76, paddingVertical: 10, textAlignVertical: 'top' },
  // A long text scrolls inside the field: on a small phone, the line being typed must stay visible above the keyboard.
  typed: { maxHeight: 160 },
});
