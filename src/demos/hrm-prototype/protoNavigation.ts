import { router } from 'expo-router';

const PREFIX = 'PROTOTYPE-SCREEN-';

/** The key without the prefix of its drawing's file. */
export const protoShort = (key: string) => (key.startsWith(PREFIX) ? key.slice(PREFIX.length) : key);

export const protoFile = (short: string) => `prototypes/html/${PREFIX}${short}.html`;

/** Always a push, also behind "back" and "home" buttons of a drawn screen. */
export const goProto = (key: string) => router.push(`/(screens)/hrm-proto/${protoShort(key)}`);

export const goProtoHub = () => router.push('/(screens)/hrm-proto');

/** How a drawn screen opens another. */
export const useProtoNav = () => goProto;
