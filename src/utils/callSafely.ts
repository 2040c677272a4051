import { reportError } from '@/platform/crashReporter';

/** Calls what another screen has left to be called. A fault in it is reported, and stops nothing here. */
export function callSafely(work: () => void): void {
  try {
    work();
  } catch (error) {
    reportError(error);
  }
}
