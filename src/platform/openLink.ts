import { Linking } from 'react-native';

/** Opens an address in the app that handles it. Does nothing if there is no such app. */
export const openLink = (url: string): void => void Linking.openURL(url).catch(() => {});
