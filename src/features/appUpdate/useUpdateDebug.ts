import { useEffect, useEffectEvent, useState } from 'react';
import { Alert } from 'react-native';
import { buildConstants, checkForUpdate, fetchUpdate, restartApp, runningUpdate } from '@/platform/appUpdates';
import { buildTypeOf, channelOfManifest, checkFailureText } from './updateInfo';

type Loaded = {
  updateId?: string;
  createdAt?: Date;
  manifest?: object;
  isEmbeddedLaunch: boolean;
  isEmergencyLaunch: boolean;
};
type Checked = { isAvailable: boolean; manifest?: object };

const fullManifest = (manifest?: object) => (manifest && Object.keys(manifest).length > 0 ? manifest : undefined);
const sayError = (text: string) => Alert.alert('Lỗi', text);

/** What the update service knows, and its three operations one at a time. */
export function useUpdateDebug() {
  const [info, setInfo] = useState<Loaded>();
  const [isEnabled, setIsEnabled] = useState(false);
  const [channel, setChannel] = useState<string>();
  const [runtimeVersion, setRuntimeVersion] = useState<string>();
  const [buildType, setBuildType] = useState('unknown');
  const [checked, setChecked] = useState<Checked>();
  const [isChecking, setIsChecking] = useState(false);
  const [isFetching, setIsFetching] = useState(false);
  const [isReloading, setIsReloading] = useState(false);

  const loadUpdateInfo = () => {
    try {
      const running = runningUpdate();
      const manifest = fullManifest(running.manifest);
      setInfo({
        updateId: running.updateId ?? undefined,
        createdAt: running.createdAt ?? undefined,
        manifest,
        isEmbeddedLaunch: running.isEmbeddedLaunch,
        isEmergencyLaunch: running.isEmergencyLaunch,
      });
      setIsEnabled(running.isEnabled);
      setChannel(running.channel || channelOfManifest(manifest));
      setRuntimeVersion(running.runtimeVersion || undefined);
      setBuildType(buildTypeOf(running.isEmbeddedLaunch, buildConstants().executionEnvironment));
    } catch (error) {
      sayError(`Không thể tải thông tin update: ${error}`);
    }
  };
  const onMount = useEffectEvent(loadUpdateInfo);
  useEffect(() => onMount(), []);

  const handleReload = () => {
    setIsReloading(true);
    restartApp().catch((error: unknown) => {
      setIsReloading(false);
      sayError(`Không thể khởi động lại: ${error}`);
    });
  };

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

  const handleCheckForUpdate = () => {
    setIsChecking(true);
    checkForUpdate()
      .then(({ isAvailable, manifest }) => {
        setChecked({ isAvailable, manifest });
        setChannel((shown) => channelOfManifest(manifest) || shown);
        if (!isAvailable) return Alert.alert('Thông báo', 'Không có bản cập nhật mới');
        Alert.alert('Có bản cập nhật', 'Đã tìm thấy bản cập nhật mới. Bạn có muốn tải xuống không?', [
          { text: 'Hủy', style: 'cancel' },
          { text: 'Tải xuống', onPress: handleFetchUpdate },
        ]);
      })
      .catch((error: unknown) =>
        sayError(checkFailureText(error, { channel, runtimeVersion, isEmbeddedLaunch: info?.isEmbeddedLaunch })),
      )
      .finally(() => setIsChecking(false));
  };

  return {
    info,
    isEnabled,
    channel,
    runtimeVersion,
    buildType,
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
