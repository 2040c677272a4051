/** Returns the payload of an access token, or null. Only the server checks the signature. */
export function jwtDecode(token: string | null | undefined): Record<string, unknown> | null {
  try {
    const parts = token!.split('.');
    if (parts.length !== 3) return null;
    const base64 = parts[1]!.replace(/-/g, '+').replace(/_/g, '/');
    const bytes = Uint8Array.from(atob(base64.padEnd(Math.ceil(base64.length / 4) * 4, '=')), (c) => c.charCodeAt(0));
    return JSON.parse(new TextDecoder().decode(bytes)) as Record<string, unknown>;
  } catch {
    return null;
  }
}

/** Whether the token is readable and not yet expired. If not, the server would refuse the request anyway. */
export function isValidToken(token: string | null | undefined): boolean {
  const expiry = token ? jwtDecode(token)?.exp : undefined;
  return expiry !== undefined && Number(expiry) > Date.now() / 1000;
}
