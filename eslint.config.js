const { readdirSync } = require('node:fs');
const expo = require('eslint-config-expo/flat');
const prettier = require('eslint-config-prettier');

// Each floor may import from itself and from those below it.
const floors = [
  ['platform'],
  ['utils', 'theme'],
  ['services', 'stores'],
  ['components'],
  ['features'],
  ['demos'],
  ['app'],
  ['routes'],
];
const names = floors.map((floor) => floor.join(', ')).join(' < ');

const folders = (path) =>
  readdirSync(path, { withFileTypes: true })
    .filter((entry) => entry.isDirectory())
    .map(({ name }) => `${path}/${name}`);
// The rooms of HRM are features of their own.
const features = [
  ...folders('src/features').flatMap((path) => (path.endsWith('/hrm') ? folders(path) : path)),
  'src/demos',
];

// The search for circles writes a file's settings out at each import. TypeScript knows the browser's 1,000 names by
// itself, and without them the lint takes half the time.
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
            ...floors.slice(0, -1).flatMap((floor, i) =>
              floor.map((target) => ({
                target: `./src/${target}`,
                from: floors.slice(i + 1).flatMap((higher) => higher.map((name) => `./src/${name}`)),
                message: `src/${target} must not import from a higher floor (${names}).`,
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
  // Playwright wants the pattern, empty or not.
  { files: ['e2e/**'], rules: { 'no-empty-pattern': 'off' } },
];
