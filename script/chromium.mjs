// Prints the browser's program, for tools that are started by hand.
import { chromium, main } from './steps.mjs';

await main(() => console.log(chromium()));
