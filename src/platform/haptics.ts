import * as Haptics from 'expo-haptics';

// On a phone without a vibration motor these calls reject. That doesn't matter.
const ignore = () => {};

/** A very short vibration, for a changed choice. */
export const tickHaptic = () => void Haptics.selectionAsync().catch(ignore);

/** A light vibration, for a pressed button. */
export const knockHaptic = () => void Haptics.impactAsync(Haptics.ImpactFeedbackStyle.Light).catch(ignore);
