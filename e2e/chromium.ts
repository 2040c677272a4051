import { execFileSync } from 'node:child_process';
import { join } from 'node:path';

/** The path of the browser, which `script/steps.mjs` finds or installs. */
export const chromium = (process.env.CHROMIUM ||= execFileSync(
  process.execPath,
  [join(__dirname, '../script/chromium.mjs')],
  { encoding: 'utf8' },
).trim());
