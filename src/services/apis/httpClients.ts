import {
  AxiosError,
  AxiosHeaders,
  create,
  type AxiosInstance,
  type AxiosResponse,
  type CreateAxiosDefaults,
} from 'axios';
import { buildSettings } from '@/platform/buildSettings';
import { withoutNulls } from '@/utils/withoutNulls';
import { toApiError, toHrmApiError, toVaskApiError, type FailedAnswer } from './apiErrors';
import { clientSettings, isEndedSession, unauthorized } from './clientSettings';
import { REQUEST_LIMIT } from './requestLimits';
import { reportFailedRequest, scrubHeaders } from './requestReport';

declare module 'axios' {
  interface AxiosRequestConfig {
    /** HRM client: a refusal for lack of rights is no fault worth a report. */
    suppressReportOn403?: boolean;
    /** The request or its answer tells about people: report neither bodies nor query. */
    redactReportBody?: boolean;
  }
}

/**
 * Whether a text that can't be read as JSON is no service's: the login page of a Wi-Fi, or JSON that was cut off on its
 * way. Nothing and a plain word can be answers.
 */
export const isForeignText = (text: string): boolean => /^\s*[<{["]/.test(text);

/** A success that isn't the service's is no answer at all. */
function requireService(answer: AxiosResponse): AxiosResponse {
  const { data, config, request } = answer;
  // The client has read what is JSON and leaves the rest as text.
  if (typeof data === 'string' && isForeignText(data))
    throw new AxiosError('The answer is not from the service', AxiosError.ERR_BAD_RESPONSE, config, request);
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
    // A late answer to the last person's request neither signs out the one who has signed in since, nor tells someone
    // who has just signed out that the session has expired.
    const isNews = current ? sent === current : !isEndedSession(sent);
    if (response?.status === 401 && sent && isNews) unauthorized[family]?.();
    return Promise.reject(
      toError(response && { status: response.status, headers: scrubHeaders(response.headers), data: response.data }),
    );
  });
  return client;
}

// The HRM and store-task services read a list as the bare key repeated.
const others = { timeout: REQUEST_LIMIT, paramsSerializer: { indexes: null } };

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

/** The content of an answer: the body's `data` when it has one, else the body itself. A list comes without nulls. */
export function answerContent<T>({ data: body }: { data: unknown }): T {
  const content = (body as { data?: unknown } | null)?.data ?? body;
  return (Array.isArray(content) ? withoutNulls(content) : content) as T;
}
