import * as Sentry from '@sentry/react-native';

/** Hands an error to the crash reporter; the caller has removed what must not leave the device. */
export const reportError = (error: unknown, extra: Record<string, unknown> = {}) => {
  Sentry.captureException(error, { extra });
};
