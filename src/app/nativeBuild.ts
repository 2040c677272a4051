/** The download site's list of native builds, which also says which build is required. */
export type AppsManifest = { apps?: AppEntry[] };
type AppEntry = { id: string; minBuild?: Record<string, unknown>; builds?: BuildEntry[] };
type BuildEntry = {
  platform?: string;
  kind?: string;
  url?: string;
  buildNumber?: number | string;
  channel?: string;
  hideFromSuggested?: boolean;
};

/**
 * Text such as '110' becomes 110; a missing value or a word becomes 0, which counts as no build
 * number.
 */
const asNumber = (value: unknown) => Number(value) || 0;

const staffEntry = (manifest: AppsManifest | null) => manifest?.apps?.find(({ id }) => id === 'velm-staff');

export const needsNativeUpdate = (installed: number, required: number): boolean =>
  required > 0 && installed > 0 && installed < required;

/** The build for this device: the hidden one of its own channel, or else the first one offered to everybody. */
function targetBuild(manifest: AppsManifest | null, platform: string, channel?: string | null, overTheAir = false) {
  const kind = platform === 'android' ? 'apk' : overTheAir ? 'ota' : 'testflight';
  // A build without a url is dropped here, so it can't raise the required number either.
  const offered = (staffEntry(manifest)?.builds ?? []).filter(
    (build) => build.platform === platform && build.kind === kind && build.url,
  );
  const ownChannel =
    channel && channel !== 'production'
      ? offered.find((build) => build.hideFromSuggested && asNumber(build.buildNumber) && build.channel === channel)
      : undefined;
  // The order of the list decides, not the number: with 110 listed before 130, the result is 110.
  return ownChannel ?? offered.find((build) => !build.hideFromSuggested);
}

type Choice = [manifest: AppsManifest | null, platform: string, channel?: string | null, overTheAir?: boolean];

export function pickRequiredBuild(...[manifest, platform, channel, overTheAir]: Choice): number {
  const target = targetBuild(manifest, platform, channel, overTheAir);
  // With build 110 offered and a minimum of 115 this gives 115, while pickDownloadUrl still
  // returns the address of build 110.
  return Math.max(asNumber(target?.buildNumber), asNumber(staffEntry(manifest)?.minBuild?.[platform]));
}

export function pickDownloadUrl(site: string, ...choice: Choice): string {
  const url = targetBuild(...choice)?.url;
  if (!url) return site;
  // Full addresses stay as they are. Others are appended to the site without a separator, so
  // '/120.apk' has to bring its own slash.
  return /^(https?|itms-services):\/\//.test(url) ? url : `${site}${url}`;
}
