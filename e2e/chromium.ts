import { execFileSync } from 'node:child_process';
import { join } from 'node:path';

/** The browser's program; script/steps.mjs knows how to find or install it. */
export const chromium = (process.env.CHROMIUM ||= execFileSync(
  process.execPath,
  [join(__dirname, '../script/chromium.mjs')],
  { encoding: 'utf8' },
).trim());
