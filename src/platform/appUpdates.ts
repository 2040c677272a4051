import Constants from 'expo-constants';
import * as Updates from 'expo-updates';

/** The update channel of the running build; null in a development build. */
export const updateChannel = (): string | null => Updates.channel;

/**
 * Fetches newer scripts, if the update service has some for this build, and starts the app again with them. Where
 * somebody is at work by then, the next start takes them.
 */
export async function takeNewerScripts(isInUse: () => boolean): Promise<void> {
  if (!Updates.isEnabled) return;
  if (!(await Updates.checkForUpdateAsync()).isAvailable) return;
  await Updates.fetchUpdateAsync();
  if (!isInUse()) await Updates.reloadAsync();
}

/** What the update service says about the running scripts. */
export const runningUpdate = () => {
  const { updateId, createdAt, manifest, isEmbeddedLaunch, isEmergencyLaunch, isEnabled, runtimeVersion, channel } =
    Updates;
  return { updateId, createdAt, manifest, isEmbeddedLaunch, isEmergencyLaunch, isEnabled, runtimeVersion, channel };
};

export const checkForUpdate = () => Updates.checkForUpdateAsync();
export const fetchUpdate = () => Updates.fetchUpdateAsync();
export const restartApp = () => Updates.reloadAsync();

/** Where the build runs, and the configuration that it was made with. */
export const buildConstants = () => ({
  executionEnvironment: Constants.executionEnvironment as string | undefined,
  config: Constants.expoConfig,
});
