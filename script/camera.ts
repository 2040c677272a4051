import { holdBeforeCamera } from '../e2e/camera';

// Shows this code to the browser that script/server names; without one a blank page.
holdBeforeCamera(process.argv[2]);
