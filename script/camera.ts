import { showToCamera } from '../e2e/camera';

// Shows this code to the camera of the browser that script/server names; without an argument, a blank page.
showToCamera(process.argv[2]);
