import { spawn } from 'node:child_process';
import { readdirSync, readFileSync, statSync } from 'node:fs';
import { join } from 'node:path';
import { chromium, installPackages, main, PlainError, root } from './steps.mjs';

/** A step is a command, or a list of commands that run one after another. */
const steps = {
  format: 'prettier --check --log-level warn .',
  types: 'tsc',
  lint: ['oxlint', 'eslint --max-warnings 0 .'],
  imports: 'knip',
  tests: 'jest --silent --maxWorkers 4',
  // Only the measurements without a browser. This step checks that they still run, not how fast.
  bench: 'npm run bench kitchen orders productDatabase teamDay',
  // The browser build includes the demos of development builds; the phone's build must not.
  web: 'EXPO_PUBLIC_DEVELOPMENT_BUILD=true expo export -p web --output-dir dist',
  // With source maps the bytecode has no debug information, as in the package that Gradle builds.
  android: [
    'UNMATCHED_PATTERNS=dist-android/unmatched.txt expo export -p android --source-maps --output-dir dist-android',
    checkAndroid,
  ],
  project: 'node script/androidProject.mjs',
  journeys: 'playwright test',
};

// The steps in one line run one after another, the lines of a group at the same time, and the groups one after another.
// The journeys run alone: they check what a person sees, and when.
const groups = [
  [['web', 'android', 'project'], ['types', 'lint', 'imports', 'format', 'bench'], ['tests']],
  [['journeys']],
];

/** The most bytes that the whole app may take as Hermes bytecode. */
const androidBudget = 10_000_000;
/** Texts that only the demos contain, which no phone's build may include: the keys of their stored state. */
const demoTexts = ['ops-tasks-mock-storage', 'hrm-recruit-mock-storage', 'PROTOTYPE-SCREEN-'];
/** A name that babel.config.js adds to the router. */
const routerMark = 'keptPatterns';
function checkAndroid() {
  const folder = join(root, 'dist-android/_expo/static/js/android');
  const bytecode = readdirSync(folder).filter((name) => name.endsWith('.hbc'));
  const bytes = bytecode.reduce((sum, name) => sum + statSync(join(folder, name)).size, 0);
  const holds = (text) => bytecode.some((name) => readFileSync(join(folder, name)).includes(text));
  const demo = demoTexts.find(holds);
  if (demo) throw new Error(`The Android bundle holds a demo ("${demo}"): see src/app/developmentScreens.ts.`);
  // An upgrade may rename what the bundler changes in packages. Nothing else would say so.
  const unmatched = readFileSync(join(root, 'dist-android/unmatched.txt'), 'utf8');
  if (unmatched) throw new Error(`These patterns of metro.config.js no longer match any import:\n${unmatched}`);
  if (!holds(routerMark)) throw new Error('keepRoutePatterns of babel.config.js no longer matches the router.');
  const text = `${(bytes / 1e6).toFixed(1)} MB of ${androidBudget / 1e6} MB`;
  if (bytes > androidBudget) throw new Error(`The Android bundle is too large: ${text}.`);
  return text;
}

// The tested app must talk to the local back end, so a developer's own settings are left out.
const environment = Object.fromEntries(
  Object.entries(process.env).filter(([name]) => !/^(EXPO_PUBLIC|BUILD|ANDROID_KEY)/.test(name)),
);
Object.assign(environment, {
  CI: '1',
  EXPO_NO_DOTENV: '1',
  EXPO_OFFLINE: '1',
  EXPO_NO_TELEMETRY: '1',
  FORCE_COLOR: '0',
});
environment.PATH = `${join(root, 'node_modules/.bin')}:${environment.PATH}`;

/** Tests that passed only at a second try, because of a fault that comes and goes, in the app or in the test. */
const flaky = [];
const readFlaky = (output) =>
  [...output.matchAll(/^ +\d+ flaky\n((?: {4}\S.*\n?)+)/gm)].flatMap(([, names]) =>
    names
      .trim()
      .split(/\n\s*/)
      .map((name) => name.replace(/ ─+$/, '')),
  );

const tail = (output) => output.split('\n').slice(-300).join('\n');

function command(line) {
  return new Promise((resolve, reject) => {
    const child = spawn(line, { cwd: root, shell: true, env: environment, stdio: ['ignore', 'pipe', 'pipe'] });
    let output = '';
    child.stdout.on('data', (data) => (output += data));
    child.stderr.on('data', (data) => (output += data));
    child.on('error', reject);
    child.on('close', (code) => {
      flaky.push(...readFlaky(output));
      return code === 0 ? resolve('') : reject(new Error(`${tail(output)}\n${line}: ended with ${code}`));
    });
  });
}

const counts = { passed: 0, failed: 0 };
async function run(name) {
  const start = Date.now();
  const say = (result, more) =>
    console.log(`${result}  ${name}  ${Math.round((Date.now() - start) / 1000)} s  ${more}`);
  try {
    let note = '';
    for (const part of [steps[name]].flat()) note = (await (typeof part === 'string' ? command(part) : part())) || note;
    counts.passed++;
    say('passed', note);
  } catch (error) {
    counts.failed++;
    say('FAILED', `\n${error.message.trim()}\n`);
  }
}

await main(async () => {
  const chosen = process.argv.slice(2);
  const unknown = chosen.find((name) => !(name in steps));
  if (unknown) throw new PlainError(`There is no step "${unknown}": ${Object.keys(steps).join(', ')}.`);
  const wanted = (name) => chosen.length === 0 || chosen.includes(name);
  installPackages();
  if (wanted('journeys')) environment.CHROMIUM = chromium();
  for (const lines of groups)
    await Promise.all(
      lines.map(async (line) => {
        for (const name of line.filter(wanted)) await run(name);
      }),
    );
  if (flaky.length) console.log(['Needed a second try, and wants mending:', ...flaky].join('\n  '));
  console.log(`${counts.passed} passed, ${counts.failed} failed`);
  if (counts.failed) process.exitCode = 1;
});
