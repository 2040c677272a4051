import { useEffect, useState } from 'react';
import { WebView } from '@/platform/WebView';
import { storageAsync, STORAGE_KEYS } from '@/services/storage';
import { useAuthStore } from '@/stores/useAuthStore';
import { WebPage } from './WebPage';

/** The hosted report pages are made for desktop browsers. */
const WEB_PAGE_USER_AGENT =
  'Mozilla/5.0 (Windows NT 10.0; Win64; x64) AppleWebKit/537.36 (KHTML, like Gecko) Chrome/114.0.0.0 Safari/537.36';

/** A hosted page keeps its visitor signed in by cookies. They are deleted before another person opens such a page. */
export function ReportPage(page: { title: string; address: string }) {
  const person = useAuthStore((state) => String(state.user?.id));
  const [owner, setOwner] = useState<string | null>();
  useEffect(() => void storageAsync.get<string>(STORAGE_KEYS.WEB_COOKIES_OWNER).then(setOwner), []);

  const takeOver = async () => {
    await storageAsync.set(STORAGE_KEYS.WEB_COOKIES_OWNER, person);
    setOwner(person);
  };
  if (owner === undefined) return null;
  if (owner !== person)
    // An incognito web view deletes the cookies of all web views.
    return <WebView incognito source={{ html: '<html></html>' }} onLoadEnd={() => void takeOver()} />;
  return <WebPage key={page.address} {...page} sharedCookiesEnabled userAgent={WEB_PAGE_USER_AGENT} />;
}
