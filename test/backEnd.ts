import type { Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { serve } from '@hono/node-server';
import { createBackEnd } from '../backend/app';
import type { PlacedTask } from '../backend/data/vaskTaskMaking';
import type { Fault } from '../backend/faults';
import { setSession } from '@/services/apis/clientSettings';
import { apiClient, hrmApiClient, vaskApiClient, vaskOpsMonitoringApiClient } from '@/services/apis/httpClients';

let server: Server;
let url: string;

/** A back end of this test file's own, to which the app's clients talk. */
export async function startBackEnd(): Promise<void> {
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

/** Adds a store task in any state around now; answers its id. */
export const placeTask = async (task: PlacedTask): Promise<string> =>
  (
    await fetch(`${url}/local/vask/tasks`, {
      method: 'POST',
      headers: { 'Content-Type': 'application/json' },
      body: JSON.stringify(task),
    })
  ).json();
