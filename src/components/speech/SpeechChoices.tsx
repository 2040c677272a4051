/*
 * Lists the voices and speeds on offer and binds each list to a `SegmentedChoice`.
 */
import { SegmentedChoice } from './SegmentedChoice';

const voices = [
  [
    { id: 'vi-VN-Standard-A', label: 'Nữ 1' },
    { id: 'vi-VN-Standard-C', label: 'Nữ 2' },
  ],
  [
    { id: 'vi-VN-Standard-B', label: 'Nam 1' },
    { id: 'vi-VN-Standard-D', label: 'Nam 2' },
  ],
] as const;

/**
 * Choice ids are strings, so the numbers stand here as text; the settings panel converts them,
 * '-1' to -1.
 */
const speeds = [
  [
    { id: '-1', label: 'Chậm' },
    { id: '0', label: 'Thường' },
    { id: '1', label: 'Nhanh' },
  ],
] as const;

/**
 * Must be one of the ids above, or no voice is highlighted by default.
 */
export const DEFAULT_VOICE = 'vi-VN-Standard-A';

/**
 * Derived from the table as '-1' | '0' | '1', which works only because of its `as const`.
 */
type SpeedCode = (typeof speeds)[0][number]['id'];

export const VoiceChoice = (props: { selected: string; onSelect: (voice: string) => void }) => (
  <SegmentedChoice label="Giọng đọc" rows={voices} {...props} />
);

export const SpeedChoice = (props: { selected: string; onSelect: (speed: SpeedCode) => void }) => (
  <SegmentedChoice label="Tốc độ đọc" rows={speeds} {...props} />
);
