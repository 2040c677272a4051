import { reportError } from '@/platform/crashReporter';

/** Calls a function that another screen has left in a store. An error in it is reported, and the caller goes on. */
export function callSafely(work: () => void): void {
  try {
    work();
  } catch (error) {
    reportError(error);
  }
}
