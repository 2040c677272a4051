/*
 * Runs the project's real linter settings on small made-up source trees, to show that the import
 * and promise rules fire where they should and stay quiet elsewhere. `lint` writes the texts into
 * a temporary folder laid out like the project, runs ESLint and then Oxlint there, and merges both
 * reports into one list of rules per file. The test compares the whole result, so an unexpected
 * rule fails it just as a missing one does.
 */
import { spawnSync } from 'node:child_process';
import { mkdirSync, mkdtempSync, realpathSync, rmSync, symlinkSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { dirname, join } from 'node:path';

const root = join(__dirname, '..');

/** Runs this project's two linters on other source files. Returns the rules that each file breaks. */
function lint(files: Record<string, string>): Record<string, string[]> {
  // The temporary folder can be a symbolic link, as on macOS. With its real path, the file paths
  // that the linters report begin with `folder`, which the slice below relies on.
  const folder = mkdtempSync(join(realpathSync(tmpdir()), 'lint-'));
  try {
    for (const [name, text] of Object.entries(files)) {
      mkdirSync(dirname(join(folder, name)), { recursive: true });
      writeFileSync(join(folder, name), text);
    }
    // Makes `@/utils/money` lead to this folder's own `src`, so that rules about paths and circles
    // can follow the alias.
    writeFileSync(join(folder, 'tsconfig.json'), '{ "compilerOptions": { "paths": { "@/*": ["./src/*"] } } }');
    // Links let the linters find the project's packages from here without copying them.
    for (const name of ['node_modules', 'package.json']) symlinkSync(join(root, name), join(folder, name));
    const run = (linter: string, config: string) => {
      const settings = ['--config', join(root, config), '--format', 'json', 'src'];
      // Linters exit with an error code when they find something. `spawnSync` doesn't throw on
      // that, so the report can still be read.
      return JSON.parse(
        spawnSync(join(root, 'node_modules/.bin', linter), settings, { cwd: folder, encoding: 'utf8' }).stdout,
      );
    };
    const results = run('eslint', 'eslint.config.js') as { filePath: string; messages: { ruleId: string }[] }[];
    const { diagnostics } = run('oxlint', '.oxlintrc.json') as { diagnostics: { filename: string; code: string }[] };
    // The entries come from ESLint's results, which list files without problems too: those get an
    // empty list.
    return Object.fromEntries(
      results.map(({ filePath, messages }) => {
        // With the folder "/tmp/lint-x", "/tmp/lint-x/src/utils/money.ts" becomes
        // "src/utils/money.ts", the form in which Oxlint names files.
        const name = filePath.slice(folder.length + 1);
        const others = diagnostics.filter(({ filename }) => filename === name).map(({ code }) => code);
        return [name, [...messages.map(({ ruleId }) => ruleId), ...others]];
      }),
    );
  } finally {
    // Removes the links themselves, not the project's files that they point to.
    rmSync(folder, { recursive: true });
  }
}

test('the lint refuses forgotten awaits, and imports from a higher layer, of another feature’s screens or in circles', () => {
  const said = lint({
    'src/features/menu.ts': "import { money } from '@/utils/money';\nexport const price = money;\n",
    'src/utils/money.ts': 'export const money = 1;\n',
    'src/utils/upwards.ts': "import { price } from '@/features/menu';\nexport const a = price;\n",
    'src/platform/upwards.ts': "import type { money } from '../utils/money';\nexport type A = typeof money;\n",
    'src/features/kitchen/QueueScreen.tsx': 'export const QueueScreen = 1;\n',
    'src/features/kitchen/rules.ts': "import { QueueScreen } from './QueueScreen';\nexport const rule = QueueScreen;\n",
    'src/features/orders/rules.ts': "import { rule } from '@/features/kitchen/rules';\nexport const a = rule;\n",
    'src/features/orders/sideways.ts': "export { QueueScreen } from '../kitchen/QueueScreen';\n",
    'src/stores/one.ts': "import { two } from './two';\nexport const one = () => two;\n",
    'src/stores/two.ts': "import { one } from '@/stores/one';\nexport const two = () => one;\n",
    'src/stores/three.ts': 'const save = async () => 3;\nexport const three = () => {\n  save();\n};\n',
  });
  // An import of a type counts as much as one of a value. Between features, `rules.ts` may be
  // imported but a screen may not, while a feature's own files may import its screen. Both files
  // of a circle are reported.
  expect(said).toEqual({
    'src/features/menu.ts': [],
    'src/utils/money.ts': [],
    'src/utils/upwards.ts': ['import/no-restricted-paths'],
    'src/platform/upwards.ts': ['import/no-restricted-paths'],
    'src/features/kitchen/QueueScreen.tsx': [],
    'src/features/kitchen/rules.ts': [],
    'src/features/orders/rules.ts': [],
    'src/features/orders/sideways.ts': ['import/no-restricted-paths'],
    'src/stores/one.ts': ['import(no-cycle)'],
    'src/stores/two.ts': ['import(no-cycle)'],
    'src/stores/three.ts': ['typescript(no-floating-promises)'],
  });
}, 60_000);
