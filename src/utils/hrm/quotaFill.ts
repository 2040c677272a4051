type Quota = { used: number; /** Requested but not yet approved. */ pending?: number; limit: number };

/** How full a quota is in percent, including requests that wait for approval, and how serious that is. */
export function quotaFill({ used, pending = 0, limit }: Quota) {
  const share = limit > 0 ? Math.min(100, ((used + pending) / limit) * 100) : 0;
  return { share, level: share > 90 ? 'danger' : share > 75 ? 'warning' : 'safe' } as const;
}
