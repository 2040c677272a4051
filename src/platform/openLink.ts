import { Linking } from 'react-native';

/** Opens an address in the app that handles it; without one nothing happens. */
export const openLink = (url: string): void => void Linking.openURL(url).catch(() => {});
