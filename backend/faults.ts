import { RESPONSE_ALREADY_SENT } from '@hono/node-server/utils/response';
import type { MiddlewareHandler } from 'hono';
import type { ServerResponse } from 'node:http';
import { held } from './held';

/** Makes the next requests whose path begins with `path` go wrong. */
export type Fault = {
  path: string;
  /** Only requests with exactly this path. */
  exact?: boolean;
  method?: string;
  /**
   * `failed` and `refused`: the service does nothing. `lost`: the service does its work, but the answer never arrives.
   * `loginPage`: a public Wi-Fi answers with its sign-in page, and the service does nothing.
   */
  kind: 'slow' | 'failed' | 'refused' | 'lost' | 'loginPage';
  /** How many requests it hits; 1 when absent. */
  times?: number;
  /** Of a slow answer; 3000 when absent. */
  milliseconds?: number;
  /** Of a failed (500) or refused (400) answer. */
  status?: number;
  body?: unknown;
};

export const faults = held<Fault[]>(() => []);

function takeFault(method: string, path: string): Fault | undefined {
  const fault = faults.value.find(
    (each) =>
      (each.exact ? path === each.path : path.startsWith(each.path)) && (!each.method || each.method === method),
  );
  if (!fault) return undefined;
  fault.times = (fault.times ?? 1) - 1;
  if (fault.times <= 0) faults.value = faults.value.filter((each) => each !== fault);
  return fault;
}

const refusal = (path: string) => {
  const message = 'Yêu cầu bị từ chối';
  return /^\/(hrm|vask)-/.test(path) ? { error: { code: 'REFUSED', message } } : { message };
};

const loginPage =
  '<!DOCTYPE html><html lang="vi"><head><title>Wi-Fi miễn phí</title></head><body><form><button>Kết nối</button></form></body></html>';

/** Applies the faults that a test has asked for. */
export const withFaults: MiddlewareHandler = async (c, next) => {
  const { method, path } = c.req;
  // With OPTIONS, a browser only asks whether it may send the request to another origin.
  const isService = !path.startsWith('/local/') && method !== 'OPTIONS';
  const fault = isService ? takeFault(method, path) : undefined;
  if (fault?.kind === 'failed') return c.json(fault.body ?? {}, (fault.status ?? 500) as 500);
  if (fault?.kind === 'refused') return c.json(fault.body ?? refusal(path), (fault.status ?? 400) as 400);
  if (fault?.kind === 'loginPage') return c.html(loginPage);
  if (fault?.kind === 'slow') await new Promise((done) => setTimeout(done, fault.milliseconds ?? 3000));
  await next();
  if (fault?.kind !== 'lost') return;
  // Starts the answer, then breaks off. Without a start, browsers would send the request again by themselves.
  const { outgoing } = c.env as { outgoing: ServerResponse };
  outgoing.writeHead(200, {
    'Content-Type': 'application/json',
    'Access-Control-Allow-Origin': '*',
    'Content-Length': 2,
  });
  outgoing.write('{', () => outgoing.destroy());
  c.res = RESPONSE_ALREADY_SENT;
};
