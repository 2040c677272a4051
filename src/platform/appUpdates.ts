import Constants from 'expo-constants';
import * as Updates from 'expo-updates';

/** The update channel of the running build; null in a development build. */
export const updateChannel = (): string | null => Updates.channel;

/**
 * Fetches newer scripts, if the update service has some for this build, and restarts the app with them. If the app is
 * in use by then, it runs them from its next start.
 */
export async function takeNewerScripts(isInUse: () => boolean): Promise<void> {
  if (!Updates.isEnabled) return;
  if (!(await Updates.checkForUpdateAsync()).isAvailable) return;
  await Updates.fetchUpdateAsync();
  if (!isInUse()) await Updates.reloadAsync();
}

/** What expo-updates knows about the running scripts. */
export const runningUpdate = () => {
  const { updateId, createdAt, manifest, isEmbeddedLaunch, isEmergencyLaunch, isEnabled, runtimeVersion, channel } =
    Updates;
  return { updateId, createdAt, manifest, isEmbeddedLaunch, isEmergencyLaunch, isEnabled, runtimeVersion, channel };
};

export const checkForUpdate = () => Updates.checkForUpdateAsync();
export const fetchUpdate = () => Updates.fetchUpdateAsync();
export const restartApp = () => Updates.reloadAsync();

/** The kind of app that runs the scripts, such as "standalone", and the configuration it was built with. */
export const buildConstants = () => ({
  executionEnvironment: Constants.executionEnvironment as string | undefined,
  config: Constants.expoConfig,
});
