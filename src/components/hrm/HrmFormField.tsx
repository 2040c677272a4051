/*
 * Draws the bordered box around an input, with an optional icon, inside the frame that takes the
 * label and error. Its only state is whether the input has focus, which changes the look of the
 * box.
 */
import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { FieldFrame, type FieldFrameProps, fieldStyles } from './FieldFrame';
import { HrmIcon, type HrmIconName } from './HrmIcon';
import { FieldLabel } from './TextInput';

type Props = FieldFrameProps & {
  label: string;
  icon?: HrmIconName;
  /** Usually a `TextInput`. */
  children?: ReactNode;
};

/**
 * The label goes to the frame and also to `FieldLabel` around the input. The style for an error
 * comes after the one for focus, so it wins where both set the same property.
 */
export function HrmFormField({ icon, children, ...frame }: Props) {
  // Focus events rise from the input to the `View` around it, so the children need no handlers for
  // this.
  const [focused, setFocused] = useState(false);
  return (
    <FieldFrame {...frame}>
      <View
        onFocus={() => setFocused(true)}
        onBlur={() => setFocused(false)}
        style={[
          fieldStyles.box,
          styles.box,
          focused && fieldStyles.boxFocused,
          !!frame.error && fieldStyles.boxInvalid,
        ]}
      >
        {icon && (
          <View style={styles.icon}>
            <HrmIcon name={icon} size={18} />
          </View>
        )}
        <View style={styles.input}>
          <FieldLabel value={frame.label}>{children}</FieldLabel>
        </View>
      </View>
    </FieldFrame>
  );
}

const styles = StyleSheet.create({
  box: { paddingHorizontal: 12 },
  // As high as a line, so that it stays beside the first one.
  icon: { alignSelf: 'flex-start', justifyContent: 'center', height: 48, marginRight: 8 },
  input: { flex: 1 },
});
