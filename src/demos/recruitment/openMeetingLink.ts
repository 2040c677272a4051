import { openLink } from '@/platform/openLink';

const hasScheme = (link: string) => /^https?:\/\//.test(link);

/** Meeting links are often written without their "https://". */
export const openMeetingLink = (link: string) => openLink(hasScheme(link) ? link : `https://${link}`);
