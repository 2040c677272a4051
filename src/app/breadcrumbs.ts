type Breadcrumb = { category?: string; data?: { [key: string]: unknown } };

const isRequest = ({ category }: Breadcrumb) => category === 'xhr' || category === 'fetch';

/** Removes the query from recruitment requests: it contains candidates' data, which crash reports must not include. */
export function stripRecruitQuery<T extends Breadcrumb>(breadcrumb: T): T {
  const url = breadcrumb.data?.url;
  if (!isRequest(breadcrumb) || typeof url !== 'string' || !url.includes('/hrm-recruitment/')) return breadcrumb;
  return { ...breadcrumb, data: { ...breadcrumb.data, url: url.split('?')[0] } };
}

const secretParameters =
  /([?&](?:api_key|key|keyword|phone|input|q|[\w-]*signature|[\w-]*credential|[\w-]*security-token|sig)=)[^&#]*/gi;

/**
 * Masks the keys of speech and place search, the signatures of upload addresses, and what people have searched for,
 * such as guests.
 */
export function maskSecrets<T extends Breadcrumb>(breadcrumb: T): T {
  const url = breadcrumb.data?.url;
  if (typeof url !== 'string') return breadcrumb;
  const masked = url.replace(secretParameters, '$1***');
  return masked === url ? breadcrumb : { ...breadcrumb, data: { ...breadcrumb.data, url: masked } };
}
