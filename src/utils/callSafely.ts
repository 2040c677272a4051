import { reportError } from '@/platform/crashReporter';

/** Calls a function whose failure mustn't stop the caller: an error in it is only reported. */
export function callSafely(work: () => void): void {
  try {
    work();
  } catch (error) {
    reportError(error);
  }
}
