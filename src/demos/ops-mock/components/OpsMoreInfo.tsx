/*
 * Draws a bordered box whose header toggles its content. The box keeps the open state itself, so a
 * parent can neither open it nor learn that it was opened. The header and its arrow stay on screen
 * in both states, and the content is added below them.
 */
import { type ReactNode, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Icon } from '@/components/design';
import { Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { OC, OPS_BOX, OPS_TEXT } from './opsLooks';

type Props = {
  title?: string;
  icon?: string;
  /** Adds padding around the content. Rows have their own. */
  bodyPadded?: boolean;
  /** Of the header. */
  testID?: string;
  /**
   * Mounted only while the box is open. Closing unmounts it, so state held inside it, such as
   * typed text, is lost unless a parent keeps it.
   */
  children?: ReactNode;
};

/** A box that is closed at first. A press on its header opens and closes it. */
export function OpsMoreInfo({
  title = 'Thông tin thêm',
  icon = 'solar:info-circle-bold-duotone',
  bodyPadded = false,
  testID,
  children,
}: Props) {
  const [isOpen, setIsOpen] = useState(false);
  return (
    <View style={styles.box}>
      <Pressable
        testID={testID}
        accessibilityRole="button"
        aria-expanded={isOpen}
        onPress={() => setIsOpen(!isOpen)}
        style={({ pressed }) => [styles.header, pressed && hrmLayout.pressed]}
      >
        <Icon name={icon} size={17} color={OC.grey.g600} />
        <Text weight="semibold" {...OPS_TEXT.small} color={OC.grey.g700} style={hrmLayout.fill}>
          {title}
        </Text>
        <Icon name={`solar:alt-arrow-${isOpen ? 'left' : 'right'}-bold-duotone`} size={18} color={OC.grey.g500} />
      </Pressable>
      {isOpen && <View style={[styles.body, bodyPadded && styles.padded]}>{children}</View>}
    </View>
  );
}

/**
 * `overflow: 'hidden'` cuts the header and body to the box's rounded corners.
 */
const styles = StyleSheet.create({
  box: { ...OPS_BOX, marginHorizontal: 16, marginBottom: 12, borderRadius: 12, overflow: 'hidden' },
  header: { minHeight: 48, flexDirection: 'row', alignItems: 'center', gap: 8, padding: 12 },
  body: { borderTopWidth: 1, borderTopColor: OC.divider },
  padded: { padding: 16 },
});
