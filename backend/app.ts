import { existsSync, readdirSync } from 'node:fs';
import { join } from 'node:path';
import { serveStatic } from '@hono/node-server/serve-static';
import { Hono, type MiddlewareHandler } from 'hono';
import { cors } from 'hono/cors';
import { refuse, refuseHrm } from './answers';
import { withNews } from './data/hrmNews';
import { closeShifts } from './data/hrmShifts';
import { withFaults } from './faults';
import { servicePath } from './servicePath';
import { caller } from './session';

/** The secrets that the app's build settings hold by default. */
const clientSecrets = ['local-development-secret', 'local-production-secret'];

// Requests without a token: signing in, and deleting the push registration, which the phone does after signing out.
const withoutToken = /^\/core\/v1\/(auth\/|staff\/device\/delete$)/;

/** Core and F&B services check the client secret and, except for `withoutToken`, a token; the others only a token. */
const guard: MiddlewareHandler = async (c, next) => {
  const path = c.req.path;
  if (/^\/(core|fnb|report)\//.test(path)) {
    if (!clientSecrets.includes(c.req.header('secret-code') ?? '')) return refuse(c, 'Ứng dụng không hợp lệ', 403);
    if (!withoutToken.test(path) && !caller(c)) return refuse(c, 'Phiên đăng nhập không hợp lệ', 401);
  } else if (servicePath.test(path) && /^\/(hrm|vask)-/.test(path) && !caller(c)) {
    return refuseHrm(c, 'UNAUTHORIZED', 'Phiên đăng nhập không hợp lệ', 401);
  }
  return next();
};

/** expo-sqlite's web build needs a cross-origin isolated page. */
export const isolated: MiddlewareHandler = async (c, next) => {
  await next();
  c.header('Cross-Origin-Opener-Policy', 'same-origin');
  c.header('Cross-Origin-Embedder-Policy', 'credentialless');
  c.header('Cross-Origin-Resource-Policy', 'cross-origin');
};

/** The back end with every service of `services/`, and the exported app when there is one. */
export function createBackEnd(more?: Service): Hono {
  const app = new Hono();
  app.use(isolated);
  app.use(cors());
  app.use(withFaults, guard);
  app.use('/:service{hrm-.+}/*', (_c, next) => (closeShifts(), next()), withNews);
  const folder = join(__dirname, 'services');
  for (const file of readdirSync(folder)
    .filter((name) => name.endsWith('.ts'))
    .sort())
    // eslint-disable-next-line @typescript-eslint/no-require-imports -- each file there is a service
    (require(join(folder, file)) as { default: Service }).default(app);
  more?.(app);
  // An unknown path of a service is a mistake in the app and gets a 404; all other paths are pages of the app.
  app.all('*', (c, next) =>
    servicePath.test(c.req.path) ? Promise.resolve(refuse(c, `Không có ${c.req.path}`, 404)) : next(),
  );
  // Without an export, `script/server` serves the app itself.
  if (existsSync('./dist')) {
    app.use(serveStatic({ root: './dist' }));
    app.get('*', serveStatic({ path: './dist/index.html' }));
  }
  return app;
}

/** The default export of each file in `services/`: adds its endpoints. */
export type Service = (app: Hono) => void;
