import { router } from 'expo-router';

const PREFIX = 'PROTOTYPE-SCREEN-';

/** Without the prefix of the HTML prototypes, which aren't in this repository. */
export const protoShort = (key: string) => (key.startsWith(PREFIX) ? key.slice(PREFIX.length) : key);

export const protoFile = (short: string) => `prototypes/html/${PREFIX}${short}.html`;

/** Always opens a new screen on top, even for the "back" and "home" buttons of a mock-up. */
export const goProto = (key: string) => router.push(`/(screens)/hrm-proto/${protoShort(key)}`);

export const goProtoHub = () => router.push('/(screens)/hrm-proto');

/** Mock-up screens open each other with this. */
export const useProtoNav = () => goProto;
