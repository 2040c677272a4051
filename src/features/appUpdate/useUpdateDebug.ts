/*
 * Keeps the state of the running update and runs the steps check, download and restart. Each step
 * sets its own busy flag and reports failures in an alert. The steps are chained by alerts: a
 * check that finds an update offers the download, and a new download offers the restart. The
 * handlers can also be called alone, as the screen's buttons do.
 */
import { useEffect, useState } from 'react';
import { Alert } from 'react-native';
import { buildConstants, checkForUpdate, fetchUpdate, restartApp, runningUpdate } from '@/platform/appUpdates';
import { buildTypeOf, channelOfManifest, checkFailureText } from './updateInfo';

type UpdateInfo = {
  isEnabled: boolean;
  buildType: string;
  channel?: string;
  runtimeVersion?: string;
  updateId?: string;
  createdAt?: Date;
  manifest?: object;
  isEmbeddedLaunch?: boolean;
  isEmergencyLaunch?: boolean;
};

/**
 * Stands in when the first reading fails. With isEnabled false, the screen keeps the update steps
 * disabled.
 */
const unread: UpdateInfo = { isEnabled: false, buildType: 'unknown' };

/**
 * Collects the platform's values into one object and turns null into undefined. It may throw, so
 * both callers catch. The channel falls back to the manifest when the platform reports none or an
 * empty one.
 */
function readUpdateInfo(): UpdateInfo {
  const running = runningUpdate();
  // Without an update the manifest is an empty object.
  const manifest = Object.keys(running.manifest ?? {}).length > 0 ? running.manifest : undefined;
  return {
    isEnabled: running.isEnabled,
    buildType: buildTypeOf(running.isEmbeddedLaunch, buildConstants().executionEnvironment),
    channel: running.channel || channelOfManifest(manifest),
    runtimeVersion: running.runtimeVersion || undefined,
    updateId: running.updateId ?? undefined,
    createdAt: running.createdAt ?? undefined,
    manifest,
    isEmbeddedLaunch: running.isEmbeddedLaunch,
    isEmergencyLaunch: running.isEmergencyLaunch,
  };
}

const sayError = (text: string) => Alert.alert('Lỗi', text);
const sayUnreadable = (error: unknown) => sayError(`Không thể tải thông tin update: ${error}`);

/**
 * Returns the error beside the fallback instead of throwing, because it runs during the first
 * render, where an alert would be a side effect.
 */
function firstReading(): { info: UpdateInfo; error?: unknown } {
  try {
    return { info: readUpdateInfo() };
  } catch (error) {
    return { info: unread, error };
  }
}

/** The state of the over-the-air updates, and the steps to check for one, download it and restart. */
export function useUpdateDebug() {
  // Passing the function itself makes React read once on mount, so the first render already has
  // the values. The state never changes, which lets the effect below report a failure once per
  // mount.
  const [first] = useState(firstReading);
  const [info, setInfo] = useState(first.info);
  const [checked, setChecked] = useState<{ isAvailable: boolean; manifest?: object }>();
  const [isChecking, setIsChecking] = useState(false);
  const [isFetching, setIsFetching] = useState(false);
  const [isReloading, setIsReloading] = useState(false);
  useEffect(() => {
    if (first.error) sayUnreadable(first.error);
  }, [first]);

  // A failed reading leaves the former values on screen. A successful one replaces them all,
  // including a channel taken over from a check.
  const loadUpdateInfo = () => {
    try {
      setInfo(readUpdateInfo());
    } catch (error) {
      sayUnreadable(error);
    }
  };

  const handleReload = () => {
    // Cleared only on failure, since a successful restart ends this state together with the
    // running app.
    setIsReloading(true);
    restartApp().catch((error: unknown) => {
      setIsReloading(false);
      sayError(`Không thể khởi động lại: ${error}`);
    });
  };

  // The alert does not hold up the promise, so the busy flag is cleared while the question about
  // restarting is still open.
  const handleFetchUpdate = () => {
    setIsFetching(true);
    fetchUpdate()
      .then(({ isNew }) => {
        if (!isNew) return Alert.alert('Thông báo', 'Không có bản cập nhật mới để tải xuống');
        Alert.alert(
          'Tải xuống thành công',
          'Bản cập nhật đã được tải xuống. Bạn có muốn khởi động lại ứng dụng để áp dụng không?',
          [
            { text: 'Hủy', style: 'cancel' },
            { text: 'Khởi động lại', onPress: handleReload },
          ],
        );
      })
      .catch((error: unknown) => sayError(`Không thể tải update: ${error}`))
      .finally(() => setIsFetching(false));
  };

  // The catch also covers errors thrown while handling the result. Its text uses the info from the
  // render in which the handler was created.
  const handleCheckForUpdate = () => {
    setIsChecking(true);
    checkForUpdate()
      .then(({ isAvailable, manifest }) => {
        // Stored for a negative result too, so the screen can show it and keep the download button
        // disabled.
        setChecked({ isAvailable, manifest });
        // Only the channel is merged into the shown info. If the manifest names none, the shown
        // channel stays. The updater form works on the latest info, even if it was read again
        // during the check.
        setInfo((shown) => ({ ...shown, channel: channelOfManifest(manifest) || shown.channel }));
        if (!isAvailable) return Alert.alert('Thông báo', 'Không có bản cập nhật mới');
        Alert.alert('Có bản cập nhật', 'Đã tìm thấy bản cập nhật mới. Bạn có muốn tải xuống không?', [
          { text: 'Hủy', style: 'cancel' },
          { text: 'Tải xuống', onPress: handleFetchUpdate },
        ]);
      })
      .catch((error: unknown) => sayError(checkFailureText(error, info)))
      .finally(() => setIsChecking(false));
  };

  return {
    info,
    checked,
    isChecking,
    isFetching,
    isReloading,
    loadUpdateInfo,
    handleCheckForUpdate,
    handleFetchUpdate,
    handleReload,
  };
}
