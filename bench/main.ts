import { readdirSync } from 'node:fs';
import { join } from 'node:path';

/** One figure: a median of several runs, what it was before anybody made it quicker, and what the project aims at. */
export type Figure = { name: string; unit: string; median: number; was?: number; limit?: number };

// Every other file here measures something: `npm run bench`, or `npm run bench NAME…` for some of them.
async function main() {
  const chosen = process.argv.slice(2);
  const files = readdirSync(__dirname)
    .filter((file) => file.endsWith('.ts'))
    .map((file) => file.replace(/\.ts$/, ''))
    .filter((name) => name !== 'main' && (chosen.length === 0 || chosen.includes(name)));
  const figures: Figure[] = [];
  for (const file of files) {
    console.error(`${file}…`);
    // eslint-disable-next-line @typescript-eslint/no-require-imports -- each file there is a measurement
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
