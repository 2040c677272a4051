import * as Haptics from 'expo-haptics';

// A phone without a vibration motor rejects: nobody waits for these.
const ignore = () => {};

/** The tick of a changed choice. */
export const tickHaptic = () => void Haptics.selectionAsync().catch(ignore);

/** The light knock of a pressed button. */
export const knockHaptic = () => void Haptics.impactAsync(Haptics.ImpactFeedbackStyle.Light).catch(ignore);
