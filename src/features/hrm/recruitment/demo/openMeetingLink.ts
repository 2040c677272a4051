import { Linking } from 'react-native';

const hasScheme = (link: string) => /^https?:\/\//.test(link);

/** Meeting links are often written without their "https://". */
export const openMeetingLink = (link: string) =>
  void Linking.openURL(hasScheme(link) ? link : `https://${link}`).catch(() => {});
