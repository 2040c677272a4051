/*
 * Draws a short, left-aligned line of text that works as a button and fades while it is pressed.
 */
import { Pressable, StyleSheet } from 'react-native';
import { NC, Text } from '@/components/vask';

/** A link under a field that clears its choice. */
export const TextLink = ({ label, onPress }: { label: string; onPress: () => void }) => (
  <Pressable
    accessibilityRole="button"
    onPress={onPress}
    style={({ pressed }) => [styles.link, pressed && styles.pressed]}
  >
    <Text weight="medium" size={13} color={NC.primary.dark}>
      {label}
    </Text>
  </Pressable>
);

/**
 * The minimum height keeps the touch area large enough for a finger, though the text itself is
 * small.
 */
const styles = StyleSheet.create({
  link: { minHeight: 48, alignSelf: 'flex-start', justifyContent: 'center', paddingHorizontal: 16 },
  pressed: { opacity: 0.6 },
});
