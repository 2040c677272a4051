// Prints the path of the journeys' browser. e2e/chromium.ts runs this if the setting CHROMIUM is missing.
import { chromium, main } from './steps.mjs';

await main(() => console.log(chromium()));
