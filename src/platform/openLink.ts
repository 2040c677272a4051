import { Linking } from 'react-native';

/** Hands an address to whichever app takes it; where none does, nothing happens. */
export const openLink = (url: string): void => void Linking.openURL(url).catch(() => {});
