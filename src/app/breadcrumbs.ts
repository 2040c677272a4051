type Breadcrumb = { category?: string; data?: { [key: string]: unknown } };

const isRequest = ({ category }: Breadcrumb) => category === 'xhr' || category === 'fetch';

/** Candidates' data travels in the query of recruitment requests and must not reach the crash reporter. */
export function stripRecruitQuery<T extends Breadcrumb>(breadcrumb: T): T {
  const url = breadcrumb.data?.url;
  if (!isRequest(breadcrumb) || typeof url !== 'string' || !url.includes('/hrm-recruitment/')) return breadcrumb;
  return { ...breadcrumb, data: { ...breadcrumb.data, url: url.split('?')[0] } };
}

const secretParameters =
  /([?&](?:api_key|key|keyword|phone|input|q|[\w-]*signature|[\w-]*credential|[\w-]*security-token|sig)=)[^&#]*/gi;

/** Also speech and place-search keys, the signatures of upload addresses, and what is searched for: guests and people. */
export function maskSecrets<T extends Breadcrumb>(breadcrumb: T): T {
  const url = breadcrumb.data?.url;
  if (typeof url !== 'string') return breadcrumb;
  const masked = url.replace(secretParameters, '$1***');
  return masked === url ? breadcrumb : { ...breadcrumb, data: { ...breadcrumb.data, url: masked } };
}
