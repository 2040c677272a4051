/*
 * Lays out a row with the save button on the left, the title in the middle and, if the caller can
 * close the picker, a cross on the right. It keeps no state: the caller decides when saving is
 * possible and what both buttons do.
 */
import Ionicons from '@expo/vector-icons/Ionicons';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { R } from '@/theme/R';
import { CText } from './CText';
import { CTouchable } from './CTouchable';

const { colors, values } = R;

type Props = {
  title: ReactNode;
  onSave: () => void;
  /** For as long as there is no change to save. */
  disabled?: boolean;
  /** Closes the picker without saving. */
  onClose?: () => void;
  /**
   * Goes to the save button, not to the header as a whole.
   */
  testID?: string;
};

/** The header of a picker whose choice takes effect only when it is saved. */
export function PickerHeader({ title, onSave, disabled = false, onClose, testID }: Props) {
  // The right side keeps its width of 48 even without a cross. Otherwise the title would be
  // centred in a wider space and shift to the right.
  return (
    <View style={styles.header}>
      <CTouchable
        testID={testID}
        accessibilityRole="button"
        accessibilityState={{ disabled }}
        disabled={disabled}
        style={styles.side}
        onPress={onSave}
      >
        <CText type="medium" color={disabled ? colors.darkBlue32 : colors.blue}>
          Lưu
        </CText>
      </CTouchable>
      <CText type="medium" size="large" numberOfLines={1} style={styles.title}>
        {title}
      </CText>
      <View style={styles.side}>{onClose && <CloseButton onPress={onClose} />}</View>
    </View>
  );
}

const CloseButton = ({ onPress }: { onPress: () => void }) => (
  <CTouchable accessibilityRole="button" accessibilityLabel="Đóng" style={styles.close} onPress={onPress}>
    <Ionicons name="close" size={24} color={colors.darkBlue64} />
  </CTouchable>
);

/**
 * `title` takes the width that the two sides leave, and a longer text is cut to one line.
 */
const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: values.padding,
    borderBottomWidth: 1,
    borderBottomColor: colors.darkBlue08,
  },
  side: { width: 48, minHeight: 48, justifyContent: 'center' },
  title: { flex: 1, textAlign: 'center' },
  close: { width: 48, height: 48, alignSelf: 'flex-end', alignItems: 'center', justifyContent: 'center' },
});
