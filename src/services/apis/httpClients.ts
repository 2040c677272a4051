import {
  AxiosError,
  AxiosHeaders,
  create,
  type AxiosInstance,
  type AxiosResponse,
  type CreateAxiosDefaults,
} from 'axios';
import { buildSettings } from '@/platform/buildSettings';
import { dropNulls } from '@/utils/dropNulls';
import { toApiError, toHrmApiError, toVaskApiError, type FailedAnswer } from './apiErrors';
import { clientSettings, isEndedSession, unauthorized } from './clientSettings';
import { isBrokenResponse } from './isBrokenResponse';
import { REQUEST_TIMEOUT } from './requestLimits';
import { reportFailedRequest, scrubHeaders } from './requestReport';

declare module 'axios' {
  interface AxiosRequestConfig {
    /** HRM client: don't report a 403. Lacking a right is no fault. */
    suppressReportOn403?: boolean;
    /** The request or its answer contains personal data: report neither bodies nor query. */
    redactReportBody?: boolean;
  }
}

/** Valid JSON is already parsed here: text that still looks like JSON or HTML isn't from the service. */
const isForeign = ({ data }: AxiosResponse) => typeof data === 'string' && isBrokenResponse(data);

/** Treats a success that isn't from the service as no answer. Removes nulls from the lists in real answers. */
function requireService(answer: AxiosResponse): AxiosResponse {
  const { data, config, request } = answer;
  if (isForeign(answer))
    throw new AxiosError('The answer is not from the service', AxiosError.ERR_BAD_RESPONSE, config, request);
  dropNulls(data);
  return answer;
}

function createClient(
  name: keyof typeof clientSettings,
  toError: (answer?: FailedAnswer) => object,
  settings: CreateAxiosDefaults,
): AxiosInstance {
  const client = create({
    ...settings,
    headers: { Accept: 'application/json', 'Content-Type': 'application/json' },
  });
  const { baseURL = settings.baseURL, headers } = clientSettings[name];
  client.defaults.baseURL = baseURL;
  Object.assign(client.defaults.headers.common, headers.common);
  clientSettings[name] = client.defaults;
  const family = name === 'vaskOpsMonitoring' ? 'vask' : name;

  client.interceptors.response.use(requireService);
  client.interceptors.response.use(undefined, (error: AxiosError) => {
    const { response, config } = error;
    reportFailedRequest(error, family === 'main' ? undefined : family);
    const sent = AxiosHeaders.from(config?.headers).get('Authorization');
    const current = client.defaults.headers.common.Authorization;
    // A late 401 to an earlier session's request must neither sign out the person who has signed in since, nor tell
    // somebody who has just signed out that the session has expired.
    const isNews = current ? sent === current : !isEndedSession(sent);
    if (response?.status === 401 && sent && isNews) unauthorized[family]?.();
    // While a service is being updated, a gateway may refuse in its place, with a web page. That counts as no answer.
    const isPage = response && response.status < 500 && response.status !== 401 && isForeign(response);
    return Promise.reject(
      toError(
        response && !isPage
          ? { status: response.status, headers: scrubHeaders(response.headers), data: response.data }
          : undefined,
      ),
    );
  });
  return client;
}

// The HRM and store-task services expect a list as its name repeated, without brackets.
const others = { timeout: REQUEST_TIMEOUT, paramsSerializer: { indexes: null } };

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
export const vaskOpsMonitoringApiClient = createClient('vaskOpsMonitoring', toVaskApiError, {
  ...others,
  baseURL: `${buildSettings.productionApiHost}/vask-ops-monitoring/`,
});

/** The content of an answer: the body's `data` when it has one, else the body itself. */
export const unwrapData = <T>({ data: body }: { data: unknown }): T =>
  ((body as { data?: unknown } | null)?.data ?? body) as T;
