const { readdirSync } = require('node:fs');
const expo = require('eslint-config-expo/flat');
const prettier = require('eslint-config-prettier');

// The layers of src, the lowest first. Each may import from itself and from lower ones.
const layers = [
  ['platform'],
  ['utils', 'theme'],
  ['services', 'stores'],
  ['components'],
  ['features'],
  ['demos'],
  ['app'],
  ['routes'],
];
const names = layers.map((layer) => layer.join(', ')).join(' < ');

const folders = (path) =>
  readdirSync(path, { withFileTypes: true })
    .filter((entry) => entry.isDirectory())
    .map(({ name }) => `${path}/${name}`);
// The folders in HRM are features of their own.
const features = [
  ...folders('src/features').flatMap((path) => (path.endsWith('/hrm') ? folders(path) : path)),
  'src/demos',
];

// Leaves out the list of the browser's 1,000 global names, which TypeScript knows by itself. The search for circular
// imports copies a file's settings at each import: without the list the lint takes half the time.
const quickExpo = expo.flatMap(({ languageOptions, ...rest }) =>
  Object.keys(languageOptions?.globals ?? {}).length > 1000
    ? [rest, { files: ['**/*.{js,mjs}'], languageOptions }]
    : { ...rest, ...(languageOptions && { languageOptions }) },
);

module.exports = [
  { ignores: ['dist*/**', 'android/**', 'ios/**', '.expo/**', '.cache/**', 'expo-env.d.ts'] },
  ...quickExpo,
  prettier,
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
      'import/no-cycle': 'error',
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
  { files: ['backend/**', 'e2e/**', 'script/**', 'bench/**'], rules: { 'import/no-cycle': 'error' } },
  // Playwright requires this pattern as the first parameter, even if it is empty.
  { files: ['e2e/**'], rules: { 'no-empty-pattern': 'off' } },
];
