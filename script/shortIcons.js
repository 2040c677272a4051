const { mkdirSync, readdirSync, readFileSync, renameSync, writeFileSync } = require('node:fs');
const { dirname, join } = require('node:path');

const root = dirname(require.resolve('../package.json'));
const fonts = join(root, 'node_modules/@expo/vector-icons/build/vendor/react-native-vector-icons/glyphmaps');
const folder = join(root, '.cache/icons');

/** Returns a function that tells whether a name is in the app's code, in full or in part (`chevron-${direction}`). */
function findNames() {
  const words = new Set();
  const patterns = [];
  for (const file of readdirSync(join(root, 'src'), { recursive: true }).filter((name) => /\.tsx?$/.test(name))) {
    const code = readFileSync(join(root, 'src', file), 'utf8');
    for (const [, word] of code.matchAll(/['"](?:mci:)?([a-z0-9-]+)['"]/g)) words.add(word);
    for (const [, start, end] of code.matchAll(/`([a-z-]*)\$\{[^`{}]*\}([a-z-]*)`/g))
      if (/^[a-z]+-|-[a-z]+$/.test(start + end) && start.length + end.length > 3) patterns.push([start, end]);
  }
  return (name) => words.has(name) || patterns.some(([start, end]) => name.startsWith(start) && name.endsWith(end));
}

// Write the files now: the bundler knows only those that existed when it started. Each is renamed into place, so that
// of two exports at the same time neither reads half a file.
const isWritten = findNames();
mkdirSync(folder, { recursive: true });
for (const font of readdirSync(fonts)) {
  const glyphs = Object.entries(JSON.parse(readFileSync(join(fonts, font), 'utf8')));
  const draft = join(folder, `${font}.${process.pid}`);
  writeFileSync(draft, JSON.stringify(Object.fromEntries(glyphs.filter(([name]) => isWritten(name)))));
  renameSync(draft, join(folder, font));
}

/** The file with an icon font's glyphs, reduced to those that the app uses: the full tables contain 11,000. */
exports.shortIcons = (font) => join(folder, font);
