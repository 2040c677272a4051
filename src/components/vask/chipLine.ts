import { StyleSheet } from 'react-native';

/** Chips in one line that scrolls sideways, with room above them for their badges. */
export const chipLine = StyleSheet.create({
  // A long list below must not shrink the line.
  scroll: { flexGrow: 0, flexShrink: 0 },
  content: { gap: 10, paddingHorizontal: 16 },
  // Higher than the chip, for the thumb.
  touch: { minHeight: 52, justifyContent: 'center' },
  pressed: { opacity: 0.7 },
  chip: {
    minHeight: 34,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: 14,
    paddingVertical: 6,
    borderRadius: 17,
  },
});
