import { LogLevel, OneSignal } from '@/platform/push';
import { getEnvOneSignalConfig, type AppEnv } from '@/services/apis/environment';
import { oneSignalService, type PushListeners } from '@/services/push/oneSignalService';

function initOneSignal(environment: AppEnv): void {
  OneSignal.initialize(getEnvOneSignalConfig(environment));
}

/** Starts the push service. If that fails, resolves to false, and no push arrives until the app is restarted. */
export async function initializeOneSignalComplete(environment: AppEnv, callbacks?: PushListeners): Promise<boolean> {
  try {
    initOneSignal(environment);
    OneSignal.Debug.setLogLevel(LogLevel.None);
    OneSignal.setConsentRequired(false);
    OneSignal.InAppMessages.setPaused(true);
    await oneSignalService.requestPermission();
    if (callbacks) oneSignalService.setupEventListeners(callbacks);
    return true;
  } catch {
    return false;
  }
}
