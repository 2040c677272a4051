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

/** In component tests `fetch` has no network: puts Node's own in its place, which test/setup.ts has kept. */
function reachNetwork(): void {
  const { nodeFetch } = globalThis as { nodeFetch?: typeof fetch };
  if (!nodeFetch) return;
  globalThis.fetch = nodeFetch;
  // Responses arrive at any time, not within an `act()`.
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: false });
  for (const { defaults } of clients) defaults.adapter = 'fetch';
}

/** Starts a back end for this test file alone, and lets the app's clients talk to it. */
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

/** Restores the data that the back end started with. */
export const resetBackEnd = () => fetch(`${url}/local/reset`, { method: 'POST' });

/** From now on the clients send their requests as this person. */
export const signInAs = async (personId: number) =>
  setSession(await (await fetch(`${url}/local/token/${personId}`)).text());

export const failNext = (fault: Fault) => fetch(`${url}/local/faults`, { method: 'POST', body: JSON.stringify(fault) });

const tell = async (method: string, path: string, body: unknown) =>
  fetch(url + path, { method, headers: { 'Content-Type': 'application/json' }, body: JSON.stringify(body) });

/** Changes a person's record, such as `permission`. */
export const changePerson = (personId: number, record: Partial<Person>) =>
  tell('PATCH', `/local/people/${personId}`, record);

/** Adds a store task in any state, with times around now; resolves to its id. */
export const placeTask = async (task: PlacedTask) =>
  (await (await tell('POST', '/local/vask/tasks', task)).json()) as string;
