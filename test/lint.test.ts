import { spawnSync } from 'node:child_process';
import { mkdirSync, mkdtempSync, realpathSync, rmSync, symlinkSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { dirname, join } from 'node:path';

const root = join(__dirname, '..');

/** Runs this project's lint on other source files. Returns the rules that each file breaks. */
function lint(files: Record<string, string>): Record<string, string[]> {
  const folder = mkdtempSync(join(realpathSync(tmpdir()), 'lint-'));
  try {
    for (const [name, text] of Object.entries(files)) {
      mkdirSync(dirname(join(folder, name)), { recursive: true });
      writeFileSync(join(folder, name), text);
    }
    writeFileSync(join(folder, 'tsconfig.json'), '{ "compilerOptions": { "paths": { "@/*": ["./src/*"] } } }');
    for (const name of ['node_modules', 'package.json']) symlinkSync(join(root, name), join(folder, name));
    const { stdout } = spawnSync(
      join(root, 'node_modules/.bin/eslint'),
      ['--config', join(root, 'eslint.config.js'), '--format', 'json', 'src'],
      { cwd: folder, encoding: 'utf8' },
    );
    const results = JSON.parse(stdout) as { filePath: string; messages: { ruleId: string }[] }[];
    return Object.fromEntries(
      results.map(({ filePath, messages }) => [
        filePath.slice(folder.length + 1),
        messages.map(({ ruleId }) => ruleId),
      ]),
    );
  } finally {
    rmSync(folder, { recursive: true });
  }
}

test('the lint refuses imports from a higher layer, of another feature’s screens, and in circles', () => {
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
  });
  expect(said).toEqual({
    'src/features/menu.ts': [],
    'src/utils/money.ts': [],
    'src/utils/upwards.ts': ['import/no-restricted-paths'],
    'src/platform/upwards.ts': ['import/no-restricted-paths'],
    'src/features/kitchen/QueueScreen.tsx': [],
    'src/features/kitchen/rules.ts': [],
    'src/features/orders/rules.ts': [],
    'src/features/orders/sideways.ts': ['import/no-restricted-paths'],
    'src/stores/one.ts': ['import/no-cycle'],
    'src/stores/two.ts': ['import/no-cycle'],
  });
}, 60_000);
