// The first steps of both script/test and script/server. Uses only Node's own modules: nothing may be installed yet.
import { execFileSync, spawnSync } from 'node:child_process';
import { accessSync, constants, existsSync, readFileSync } from 'node:fs';
import { delimiter, join } from 'node:path';
import { fileURLToPath } from 'node:url';

export const root = fileURLToPath(new URL('..', import.meta.url));

/** React Native needs it. */
const OLDEST_NODE = '20.19.4';

export class PlainError extends Error {}

const readJson = (path) => JSON.parse(readFileSync(join(root, path), 'utf8'));

function packagesAreInstalled() {
  try {
    const wanted = Object.entries(readJson('package-lock.json').packages);
    const installed = readJson('node_modules/.package-lock.json').packages;
    return wanted.every(([path, { version, optional, peer, extraneous }]) => {
      if (path === '') return true;
      return installed[path] ? installed[path].version === version : optional || peer || extraneous;
    });
  } catch {
    return false;
  }
}

/** Installs exactly the packages of package-lock.json, if any is missing or has another version. */
export function installPackages() {
  if (process.versions.node.localeCompare(OLDEST_NODE, 'en', { numeric: true }) < 0)
    throw new PlainError(`Node.js ${OLDEST_NODE} or newer is needed; this is ${process.version}.`);
  if (packagesAreInstalled()) return;
  console.log('Installing packages…');
  // "npm ci" first deletes all packages. If there are some, only fetch what differs.
  const how = existsSync(join(root, 'node_modules')) ? ['install', '--no-save'] : ['ci'];
  const { status } = spawnSync('npm', [...how, '--no-audit', '--no-fund'], { cwd: root, stdio: 'inherit' });
  if (status !== 0) throw new PlainError('The packages could not be installed: see npm’s message above.');
}

function findProgram(...names) {
  const folders = (process.env.PATH ?? '').split(delimiter);
  return names
    .flatMap((name) => (name.startsWith('/') ? name : folders.map((folder) => join(folder, name))))
    .find((path) => {
      try {
        accessSync(path, constants.X_OK);
        return true;
      } catch {
        return false;
      }
    });
}

const findChromium = () =>
  findProgram(
    'chromium-headless-shell',
    'chromium',
    'chromium-browser',
    'google-chrome',
    'google-chrome-stable',
    '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
    '/Applications/Chromium.app/Contents/MacOS/Chromium',
  );

/** The browser for the journeys: named by CHROMIUM, already installed, or on Debian installed now. */
export function chromium() {
  const found = process.env.CHROMIUM || findChromium();
  if (found) return found;
  const isRoot = process.getuid?.() === 0;
  const sudo = !isRoot && findProgram('sudo') && spawnSync('sudo', ['-n', 'true']).status === 0;
  if (findProgram('apt-get') && (isRoot || sudo)) {
    console.error('Installing Chromium…');
    const apt = (...args) =>
      execFileSync(isRoot ? 'apt-get' : 'sudo', [...(isRoot ? [] : ['apt-get']), ...args], {
        stdio: ['ignore', 'ignore', 'inherit'],
        env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' },
      });
    try {
      apt('update', '-q');
      apt('install', '-qy', 'chromium-headless-shell', 'fonts-dejavu-core');
    } catch {
      // Distributions based on Debian may lack the smaller package.
      try {
        apt('install', '-qy', 'chromium', 'fonts-dejavu-core');
      } catch {}
    }
  }
  const installed = findChromium();
  if (installed) return installed;
  throw new PlainError(
    'The browser journeys need Chromium or Chrome: install one, or name its program in the setting CHROMIUM.',
  );
}

/** Runs a script's work. A `PlainError` ends it with only its message. */
export async function main(work) {
  try {
    await work();
  } catch (error) {
    if (!(error instanceof PlainError)) throw error;
    console.error(error.message);
    process.exitCode = 1;
  }
}
