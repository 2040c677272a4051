/**
 * Sets up linting, above all the rules on which folder may import from which. The zones are
 * computed from the list of layers and from the feature folders found on disk when the
 * configuration loads, so a new feature is covered without a change here. For example, services
 * may import from stores, its own layer, and from hooks, but not from components.
 */
const { readdirSync } = require('node:fs');
const expo = require('eslint-config-expo/flat');
const prettier = require('eslint-config-prettier');

// The layers of src, the lowest first. Each may import from itself and from lower ones.
const layers = [
  ['platform'],
  ['utils', 'theme'],
  ['hooks'],
  ['services', 'stores'],
  ['components'],
  ['features'],
  ['demos'],
  ['app'],
  ['routes'],
];
/**
 * Spelled out in the error message, as "platform < utils, theme < hooks" and so on.
 */
const names = layers.map((layer) => layer.join(', ')).join(' < ');

/**
 * Lists direct subfolders, not deeper ones. The path is relative to the working directory, and a
 * missing folder makes the configuration fail to load.
 */
const folders = (path) =>
  readdirSync(path, { withFileTypes: true })
    .filter((entry) => entry.isDirectory())
    .map(({ name }) => `${path}/${name}`);
// The folders in HRM are features of their own.
const features = [
  ...folders('src/features').flatMap((path) => (path.endsWith('/hrm') ? folders(path) : path)),
  'src/demos',
];

// Later entries override earlier ones, so whatever switches off a rule of expo must come after it.
module.exports = [
  { ignores: ['dist*/**', 'android/**', 'ios/**', '.expo/**', '.cache/**', 'expo-env.d.ts'] },
  ...expo,
  prettier,
  // Slow, and TypeScript checks the same.
  { rules: { 'import/namespace': 'off' } },
  {
    files: ['src/**'],
    rules: {
      'no-restricted-properties': [
        'error',
        { property: 'toSorted', message: "The phone's engine has none: [...list].sort()." },
      ],
      'no-restricted-imports': [
        'error',
        {
          name: 'react-native',
          importNames: ['Modal'],
          message: 'ModalWindow keeps hurried taps from what lies beneath.',
        },
      ],
      'import/no-restricted-paths': [
        'error',
        {
          zones: [
            ...layers.slice(0, -1).flatMap((layer, i) =>
              layer.map((target) => ({
                target: `./src/${target}`,
                from: layers.slice(i + 1).flatMap((higher) => higher.map((name) => `./src/${name}`)),
                message: `src/${target} must not import from a higher layer (${names}).`,
              })),
            ),
            ...features.map((path) => ({
              target: `./${path}`,
              from: './src/features/**/*Screen.tsx',
              except: [`**/${path}/**`],
              message:
                "A feature uses another one's data, rules and texts, never its screens: see docs/conventions.md.",
            })),
            { target: './src', from: './backend', message: 'The local back end is never part of the app.' },
          ],
        },
      ],
    },
  },
  // Playwright requires this pattern as the first parameter, even if it is empty.
  { files: ['e2e/**'], rules: { 'no-empty-pattern': 'off' } },
];
