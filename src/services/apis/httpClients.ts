import { AxiosHeaders, create, type AxiosError, type AxiosInstance, type CreateAxiosDefaults } from 'axios';
import { buildSettings } from '@/platform/buildSettings';
import { toApiError, toHrmApiError, toVaskApiError, type FailedAnswer } from './apiErrors';
import { reportFailedRequest, scrubHeaders } from './requestReport';

declare module 'axios' {
  interface AxiosRequestConfig {
    /** HRM client: a refusal for lack of rights is no fault worth a report. */
    suppressReportOn403?: boolean;
    /** HRM client: the request or its answer tells about people; report neither bodies nor query. */
    redactReportBody?: boolean;
  }
}

type Token = string | null | undefined;
type Callback = (() => void) | undefined;
const unauthorized: { main?: Callback; hrm?: Callback; vask?: Callback } = {};

/** The header of the last session that the app itself has ended. */
let endedSession: unknown;

const bearer = (token: string) => `Bearer ${token}`;

function createClient(
  family: keyof typeof unauthorized,
  toError: (answer?: FailedAnswer) => object,
  settings: CreateAxiosDefaults,
): AxiosInstance {
  const client = create({
    ...settings,
    headers: { Accept: 'application/json', 'Content-Type': 'application/json' },
  });

  client.interceptors.response.use(undefined, (error: AxiosError) => {
    const { response, config } = error;
    reportFailedRequest(error, family === 'main' ? undefined : family);
    const sent = AxiosHeaders.from(config?.headers).get('Authorization');
    const current = client.defaults.headers.common.Authorization;
    // A late answer to the last person's request neither signs out the one who has signed in since, nor tells someone
    // who has just signed out that the session has expired.
    const isNews = current ? sent === current : sent !== endedSession;
    if (response?.status === 401 && sent && isNews) unauthorized[family]?.();
    return Promise.reject(
      toError(response && { status: response.status, headers: scrubHeaders(response.headers), data: response.data }),
    );
  });
  return client;
}

// The HRM and store-task services read a list as the bare key repeated.
const others = { timeout: 30_000, paramsSerializer: { indexes: null } };

/** Core, F&B and report service; the environment sets its host and client secret. */
export const apiClient = createClient('main', toApiError, {});

/** HRM services; the environment sets the host. */
export const hrmApiClient = createClient('hrm', toHrmApiError, others);

/** Store tasks: execution; always the production host. */
export const vaskApiClient = createClient('vask', toVaskApiError, {
  ...others,
  baseURL: `${buildSettings.productionApiHost}/vask-task-execution/`,
});

/** Store tasks: monitoring; always the production host. */
export const vaskOpsMonitoringApiClient = createClient('vask', toVaskApiError, {
  ...others,
  baseURL: `${buildSettings.productionApiHost}/vask-ops-monitoring/`,
});

function setToken(client: AxiosInstance, token: Token) {
  if (token) client.defaults.headers.common.Authorization = bearer(token);
  else delete client.defaults.headers.common.Authorization;
}

export const setHrmSession = (token?: Token) => setToken(hrmApiClient, token);

export function setVaskSession(token?: Token) {
  setToken(vaskApiClient, token);
  setToken(vaskOpsMonitoringApiClient, token);
}

/** Puts the bearer token on all clients, or takes it off. Only the session store calls it. */
export function setSession(token?: Token) {
  endedSession = apiClient.defaults.headers.common.Authorization ?? endedSession;
  setToken(apiClient, token);
  setHrmSession(token);
  setVaskSession(token);
}

/** What the main client calls when a request with a token is answered with 401. */
export const setUnauthorizedCallback = (callback: Callback) => void (unauthorized.main = callback);
export const setHrmUnauthorizedCallback = (callback: Callback) => void (unauthorized.hrm = callback);
export const setVaskUnauthorizedCallback = (callback: Callback) => void (unauthorized.vask = callback);

/** The content of an answer: the body's `data` when it has one, else the body itself. */
export const answerContent = <T>({ data: body }: { data: unknown }): T =>
  ((body as { data?: T } | null)?.data ?? body) as T;
