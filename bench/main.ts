import { readdirSync } from 'node:fs';
import { join } from 'node:path';

/** `median` of several runs, `was` the median before the code was made faster, `limit` what the project aims at. */
export type Figure = { name: string; unit: string; median: number; was?: number; limit?: number };

// Each other file here measures something. `npm run bench` runs them all, `npm run bench NAME…` only some.
async function main() {
  const chosen = process.argv.slice(2);
  const files = readdirSync(__dirname)
    .filter((file) => file.endsWith('.ts'))
    .map((file) => file.replace(/\.ts$/, ''))
    .filter((name) => name !== 'main' && (chosen.length === 0 || chosen.includes(name)));
  const figures: Figure[] = [];
  for (const file of files) {
    console.error(`${file}…`);
    // eslint-disable-next-line @typescript-eslint/no-require-imports -- the measurements are found by their file names
    const { default: measure } = require(join(__dirname, file)) as { default: () => Promise<Figure[]> };
    figures.push(...(await measure()));
  }
  const short = (value: number | undefined) => value && +value.toPrecision(3);
  console.table(
    figures.map(({ name, median, unit, was = '', limit }) => ({
      name,
      median: short(median),
      unit,
      was,
      limit: short(limit) ?? '',
    })),
  );
}

void main();
