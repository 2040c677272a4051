import * as Updates from 'expo-updates';

/** The update channel of the running build; null in a development build. */
export const updateChannel = (): string | null => Updates.channel;

/** Starts the app again with newer scripts, if the update service has some for this build. */
export async function takeNewerScripts(): Promise<void> {
  if (!Updates.isEnabled) return;
  if (!(await Updates.checkForUpdateAsync()).isAvailable) return;
  await Updates.fetchUpdateAsync();
  await Updates.reloadAsync();
}
