import { nativeBuildVersion } from 'expo-application';
import { useEffect } from 'react';
import { alertAnybody } from '@/platform/alertQueue';
import { updateChannel } from '@/platform/appUpdates';
import { buildSettings } from '@/platform/buildSettings';
import { openLink } from '@/platform/openLink';
import { needsNativeUpdate, pickDownloadUrl, pickRequiredBuild, type AppsManifest } from './nativeBuild';

const DOWNLOAD_SITE_URL = buildSettings.appsManifestHost;
const APPS_MANIFEST_URL = `${DOWNLOAD_SITE_URL}/public/apps.json`;

/** Shows an alert that can't be closed: its button opens the download page, and the alert appears again. */
function askForNewBuild(url: string): void {
  alertAnybody(
    'Cần cài bản mới',
    'VELM Zuzer trên máy đã cũ, cần cài bản mới để tiếp tục sử dụng. Bấm Tải bản mới để mở trang tải.',
    [
      {
        text: 'Tải bản mới',
        onPress: () => {
          openLink(url);
          askForNewBuild(url);
        },
      },
    ],
    { cancelable: false },
  );
}

/** Blocks the app if its native build is older than the download site requires. */
export function useNativeUpdateGate(): void {
  useEffect(() => {
    const installed = Number(nativeBuildVersion);
    if (!(installed > 0)) return;
    const request = new AbortController();
    const timer = setTimeout(() => request.abort(), 8000);
    fetch(APPS_MANIFEST_URL, { signal: request.signal })
      .then((answer) => answer.json() as Promise<AppsManifest>)
      .then((manifest) => {
        const choice = [manifest, 'android', updateChannel()] as const;
        if (needsNativeUpdate(installed, pickRequiredBuild(...choice)))
          askForNewBuild(pickDownloadUrl(DOWNLOAD_SITE_URL, ...choice));
      })
      .catch(() => {}) // without a list of builds, none is required
      .finally(() => clearTimeout(timer));
    return () => {
      clearTimeout(timer);
      request.abort();
    };
  }, []);
}
