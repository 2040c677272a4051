import { isAxiosError, type AxiosError, type AxiosRequestConfig } from 'axios';
import { reportError } from '@/platform/crashReporter';
import { isRecord } from '@/utils/isRecord';
import { API_LAMBDA_ENDPOINTS } from './endpoints';

const secretHeaders = new Set([
  'authorization',
  'proxy-authorization',
  'cookie',
  'set-cookie',
  'x-api-key',
  'secret-code',
]);
/** Their bodies hold a password or a one-time code. */
const secretBodies = [API_LAMBDA_ENDPOINTS.signIn(), API_LAMBDA_ENDPOINTS.forgotPassword()];

/** Returns the headers without secrets, also inside the per-method groups of a client's defaults. */
export function scrubHeaders(headers: unknown): unknown {
  if (!isRecord(headers)) return headers;
  const plain = typeof headers.toJSON === 'function' ? (headers.toJSON() as object) : headers;
  return Object.fromEntries(
    Object.entries(plain)
      .filter(([name]) => !secretHeaders.has(name.toLowerCase()))
      .map(([name, value]) => [name, isRecord(value) ? scrubHeaders(value) : value]),
  );
}

export function scrubRequestConfig(config: unknown): unknown {
  if (!isRecord(config)) return config;
  const { auth: _auth, ...rest } = config;
  return 'headers' in rest ? { ...rest, headers: scrubHeaders(rest.headers) } : rest;
}

/** The HTTP client's error holds the whole request with its token, so a bare copy is reported. */
function bareError({ name, code, message, stack }: AxiosError, suffix = ''): Error {
  return Object.assign(new Error(message + suffix), { name, code, stack });
}

const withoutQuery = (url: string | undefined) => url?.split('?')[0];

function withoutBody<T extends AxiosRequestConfig>({ data: _data, ...config }: T) {
  return config;
}

/** Reports a failed request; `scope` names the service family. */
export function reportFailedRequest(error: AxiosError, scope?: 'hrm' | 'vask'): void {
  if (!isAxiosError(error)) return reportError(error, scope && { scope });
  const { response, config = {} as AxiosRequestConfig } = error;
  if (config.suppressReportOn403 && response?.status === 403) return;
  const extra = { ...(scope && { scope }), status: response?.status, headers: scrubHeaders(response?.headers) };
  if (config.redactReportBody) {
    const { params: _params, ...rest } = withoutBody(config);
    const url = withoutQuery(config.url);
    reportError(bareError(error, ` (${config.method?.toUpperCase()} ${url})`), {
      ...extra,
      config: scrubRequestConfig({ ...rest, url }),
    });
    return;
  }
  const secret = secretBodies.includes(withoutQuery(config.url) ?? '');
  reportError(bareError(error), {
    ...extra,
    data: response?.data,
    config: scrubRequestConfig(secret ? withoutBody(config) : config),
  });
}
