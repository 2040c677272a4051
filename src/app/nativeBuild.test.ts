/*
 * Checks which native build the download list demands, which address offers it, and when an
 * installed build counts as too old. Each row of the first table goes through both pick functions
 * with the same list and channel, for android. Number and address are checked separately because
 * they can come from different places: the number from a minimum, the address from a build or from
 * the site.
 */
import { needsNativeUpdate, pickDownloadUrl, pickRequiredBuild, type AppsManifest } from './nativeBuild';

const apk = { platform: 'android', kind: 'apk' };
const site = 'https://tai.example';
const manifest = (entry: object): AppsManifest => ({ apps: [{ id: 'velm-staff', ...entry }] });
const offered = { ...apk, url: 'https://tai.example/110.apk', buildNumber: '110' };
/**
 * The relative url has to get the site in front, and the number is a real number here but text in
 * the build above, so both forms are covered.
 */
const hidden = { ...apk, url: '/120.apk', buildNumber: 120, channel: 'thu-nghiem', hideFromSuggested: true };

test.each<[string, AppsManifest | null, string | null, number, string]>([
  [
    'the offered build if it is above the minimum',
    manifest({ minBuild: { android: 100 }, builds: [offered] }),
    null,
    110,
    offered.url,
  ],
  [
    'the first build of the list, not the newest',
    manifest({ builds: [offered, { ...offered, buildNumber: 130 }] }),
    null,
    110,
    offered.url,
  ],
  [
    'a higher minimum, with the address of the offered build',
    manifest({ minBuild: { android: '115' }, builds: [offered] }),
    null,
    115,
    offered.url,
  ],
  [
    'a minimum without any build, with the address of the site',
    manifest({ minBuild: { android: 120 } }),
    null,
    120,
    site,
  ],
  [
    'the hidden build of the phone’s own channel',
    manifest({ builds: [offered, hidden] }),
    'thu-nghiem',
    120,
    `${site}/120.apk`,
  ],
  ['never a hidden build in production', manifest({ builds: [hidden, offered] }), 'production', 110, offered.url],
  [
    'no build, and the address of the site, if only another app is listed',
    { apps: [{ id: 'velm-chat', minBuild: { android: 999 } }] },
    null,
    0,
    site,
  ],
  [
    'no build, but its address, if the build number is not a number',
    manifest({ builds: [{ ...offered, buildNumber: 'mới' }] }),
    null,
    0,
    offered.url,
  ],
  ['no build, and the address of the site, without a list', null, null, 0, site],
])('the required build and its address: %s', (_case, given, channel, required, url) => {
  expect(pickRequiredBuild(given, 'android', channel)).toBe(required);
  expect(pickDownloadUrl(site, given, 'android', channel)).toBe(url);
});

// A zero on either side never asks for an update, and equal builds don't either; only 105 below
// 110 does.
test.each([
  [105, 110, true],
  [110, 110, false],
  [0, 110, false],
  [105, 0, false],
])('with build %d installed and %d required, an update is needed: %s', (installed, required, needed) =>
  expect(needsNativeUpdate(installed, required)).toBe(needed),
);
