/*
 * Draws the button that starts a capture and reports the press through `onPress`; the caller does
 * the rest. Video has its own icon and every other type gets the camera. The label is looked up by
 * the same type code, so a type without an entry there shows the icon alone.
 */
import { Pressable, StyleSheet } from 'react-native';
import { Icon } from '@/components/design';
import { NC, Text } from '@/components/vask';
import { hrmLayout } from '@/theme/hrmLayout';
import { EVIDENCE_TYPE } from '@/utils/vask/taskCodes';
import { EVIDENCE_ACTION_LABEL } from '@/utils/vask/taskLabels';

type Props = { type: string; onPress: () => void; testID: string };

/** Opens the camera for one kind of evidence. */
export const CaptureButton = ({ type, onPress, testID }: Props) => (
  <Pressable
    testID={testID}
    accessibilityRole="button"
    onPress={onPress}
    style={({ pressed }) => [styles.button, pressed && hrmLayout.pressedLight]}
  >
    <Icon
      name={`solar:${type === EVIDENCE_TYPE.VIDEO ? 'videocamera-record' : 'camera'}-bold-duotone`}
      size={20}
      color="#FFFFFF"
    />
    <Text weight="bold" size={14} color="#FFFFFF">
      {EVIDENCE_ACTION_LABEL[type]}
    </Text>
  </Pressable>
);

const styles = StyleSheet.create({
  button: { ...hrmLayout.button, backgroundColor: NC.primary.main },
});
