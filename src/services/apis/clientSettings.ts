/**
 * What session and environment set on the HTTP clients. It has a file of its own because the start and the sign-in
 * screen load it without the HTTP library.
 */
type ClientSettings = { baseURL?: string; headers: { common: Record<string, unknown> } };

type Token = string | null | undefined;
type Callback = (() => void) | undefined;

const unset = (): ClientSettings => ({ headers: { common: {} } });

/** Once a client exists, its entry here is the client's own `defaults`. */
export const clientSettings = { main: unset(), hrm: unset(), vask: unset(), vaskOpsMonitoring: unset() };

/** Called when a request with the current token is answered with 401. */
export const unauthorized: { main?: Callback; hrm?: Callback; vask?: Callback } = {};

/** The `Authorization` header of the last session that the app itself has ended. */
let endedSession: unknown;
export const isEndedSession = (header: unknown): boolean => header === endedSession;

function setToken({ headers }: ClientSettings, token: Token) {
  if (token) headers.common.Authorization = `Bearer ${token}`;
  else delete headers.common.Authorization;
}

export const setHrmSession = (token?: Token) => setToken(clientSettings.hrm, token);

export function setVaskSession(token?: Token) {
  setToken(clientSettings.vask, token);
  setToken(clientSettings.vaskOpsMonitoring, token);
}

/** Sets the bearer token on all clients, or removes it. Only the session store calls this. */
export function setSession(token?: Token) {
  endedSession = clientSettings.main.headers.common.Authorization ?? endedSession;
  setToken(clientSettings.main, token);
  setHrmSession(token);
  setVaskSession(token);
}

export const setUnauthorizedCallback = (callback: Callback) => void (unauthorized.main = callback);
export const setHrmUnauthorizedCallback = (callback: Callback) => void (unauthorized.hrm = callback);
export const setVaskUnauthorizedCallback = (callback: Callback) => void (unauthorized.vask = callback);
