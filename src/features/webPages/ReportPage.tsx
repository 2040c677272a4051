import { WebPage } from './WebPage';

/** The hosted report pages are made for desktop browsers. */
const WEB_PAGE_USER_AGENT =
  'Mozilla/5.0 (Windows NT 10.0; Win64; x64) AppleWebKit/537.36 (KHTML, like Gecko) Chrome/114.0.0.0 Safari/537.36';

export const ReportPage = (page: { title: string; address: string }) => (
  <WebPage key={page.address} {...page} sharedCookiesEnabled userAgent={WEB_PAGE_USER_AGENT} />
);
