import type { Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { serve } from '@hono/node-server';
import { createBackEnd } from '../backend/app';
import type { Person } from '../backend/data/people';
import type { PlacedTask } from '../backend/data/vaskTaskMaking';
import type { Fault } from '../backend/faults';
import { setSession } from '@/services/apis/clientSettings';
import { apiClient, hrmApiClient, vaskApiClient, vaskOpsMonitoringApiClient } from '@/services/apis/httpClients';

const clients = [apiClient, hrmApiClient, vaskApiClient, vaskOpsMonitoringApiClient];
let server: Server;
let url: string;

/** Component tests have a fetch without network, and keep Node's own beside it. */
function reachNetwork(): void {
  const { nodeFetch } = globalThis as { nodeFetch?: typeof fetch };
  if (!nodeFetch) return;
  globalThis.fetch = nodeFetch;
  // Answers come when they come, not within an `act()`.
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: false });
  for (const { defaults } of clients) defaults.adapter = 'fetch';
}

/** A back end of this test file's own, to which the app's clients talk. */
export async function startBackEnd(): Promise<void> {
  reachNetwork();
  server = serve({ fetch: createBackEnd().fetch, port: 0 }) as Server;
  await new Promise((done) => server.once('listening', done));
  url = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
  apiClient.defaults.baseURL = url;
  apiClient.defaults.headers.common['Secret-Code'] = 'local-development-secret';
  hrmApiClient.defaults.baseURL = url;
  vaskApiClient.defaults.baseURL = `${url}/vask-task-execution/`;
  vaskOpsMonitoringApiClient.defaults.baseURL = `${url}/vask-ops-monitoring/`;
}

export const stopBackEnd = () => new Promise((done) => server.close(done));

/** Everything as it was at the start. */
export const resetBackEnd = () => fetch(`${url}/local/reset`, { method: 'POST' });

/** From now on the clients' requests are this person's. */
export const signInAs = async (personId: number) =>
  setSession(await (await fetch(`${url}/local/token/${personId}`)).text());

export const failNext = (fault: Fault) => fetch(`${url}/local/faults`, { method: 'POST', body: JSON.stringify(fault) });

const tell = async (method: string, path: string, body: unknown) =>
  fetch(url + path, { method, headers: { 'Content-Type': 'application/json' }, body: JSON.stringify(body) });

/** Changes a person's record, such as `permission`. */
export const changePerson = (personId: number, record: Partial<Person>) =>
  tell('PATCH', `/local/people/${personId}`, record);

/** Adds a store task in any state around now; answers its id. */
export const placeTask = async (task: PlacedTask) =>
  (await (await tell('POST', '/local/vask/tasks', task)).json()) as string;
