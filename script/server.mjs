/*
 * Runs the back end and the web app together and prints what is needed to sign in and scan.
 * Packages and ports come first, because both programs depend on them. The back end must then
 * answer with its people and codes before Expo starts, and the app's page must load before
 * anything is printed. All processes share one life: when either program exits, this script exits
 * and stops the other.
 */
import { spawn } from 'node:child_process';
import { createServer } from 'node:net';
import { join } from 'node:path';
import { installPackages, main, PlainError, root } from './steps.mjs';

const backEndPort = process.env.BACKEND_PORT ?? '8112';
const webPort = process.env.WEB_PORT ?? '8081';

/**
 * Listens on the port for a moment to learn whether it is free, and waits until it is closed
 * again, so that the real server can take it.
 */
async function claim(port, setting, host) {
  const probe = createServer();
  await new Promise((free, taken) => probe.once('error', taken).listen(Number(port), host, free)).catch((error) => {
    if (error.code !== 'EADDRINUSE') throw error;
    throw new PlainError(`Port ${port} is in use. Choose another: ${setting}=${Number(port) + 10} script/server`);
  });
  await new Promise((closed) => probe.close(closed));
}

/** Starts a program that ends with this script. If the program itself ends, so does this script. */
function start(program, args, more = {}) {
  const child = spawn(join(root, 'node_modules/.bin', program), args, {
    cwd: root,
    stdio: 'inherit',
    env: { ...process.env, BACKEND_PORT: backEndPort, EXPO_NO_TELEMETRY: '1', ...more },
  });
  child.on('exit', () => process.exit());
  process.on('exit', () => child.kill());
}

async function answers(url) {
  // Tries without limit, as a refused connection or an error status may just mean that the server
  // is still starting. If its program ends instead, `start` ends the script and with it this loop.
  for (;;) {
    const response = await fetch(url).catch(() => undefined);
    if (response?.ok) return response;
    await new Promise((done) => setTimeout(done, 300));
  }
}

await main(async () => {
  installPackages();
  await claim(backEndPort, 'BACKEND_PORT', '127.0.0.1');
  await claim(webPort, 'WEB_PORT');
  // A signal's default action would skip the exit handlers that stop the children.
  for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP']) process.on(signal, () => process.exit());
  start('tsx', ['watch', '--clear-screen=false', 'backend/main.ts'], { PORT: backEndPort });
  const backEnd = `http://127.0.0.1:${backEndPort}/local`;
  const people = await (await answers(`${backEnd}/people`)).json();
  const codes = await (await answers(`${backEnd}/codes`)).json();
  start('expo', ['start', '--web', '--port', webPort]);
  const app = `http://127.0.0.1:${webPort}/`;
  const page = await (await answers(app)).text();
  // The first request for the scripts waits until they are built: send it now, so that nobody has to wait.
  const scripts = /<script src="([^"]+)"/.exec(page)?.[1].replaceAll('&amp;', '&');
  if (scripts) await (await fetch(new URL(scripts, app))).arrayBuffer();
  console.log(`\nThe app: http://localhost:${webPort}\n\nSign in as`);
  for (const { phone, password, title, name } of people) console.log(`  ${phone}  ${password}  ${title}, ${name}`);
  console.log(`
To scan, open the app in a Chrome whose camera shows a code of your choice:
  google-chrome --user-data-dir=${join(root, '.cache/chrome')} --use-fake-device-for-media-stream \\
    --use-file-for-fake-video-capture=${join(root, '.cache/camera-hand.y4m')} http://localhost:${webPort}`);
  for (const { code, what } of codes) console.log(`  npm run camera ${code}  ${what}`);
  console.log('\nCtrl+C ends the app and its back end.\n');
});
