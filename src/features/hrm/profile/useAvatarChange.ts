import { useRef, useState } from 'react';
import { Alert } from 'react-native';
import { ensureDevicePermission } from '@/platform/devicePermission';
import { photoLibraryPermission, pickPhotos, type Photo } from '@/platform/photos';
import { uploadViaPresigned } from '@/services/hrm/uploadViaPresigned';
import { useLatestRequest } from '@/hooks/useLatestRequest';
import { getAvatarUploadUrl } from '../employees/employeesApi';
import { useUpdateMyProfileMutation } from '../employees/useEmployeesQueries';

const upload = ({ uri, fileName, mimeType, fileSize }: Photo) =>
  uploadViaPresigned(getAvatarUploadUrl, {
    uri,
    name: fileName || 'avatar.jpg',
    type: mimeType || 'image/jpeg',
    sizeBytes: fileSize,
  });

/** Changes the person's picture. Cancelling, or leaving the screen during the upload, changes nothing. */
export function useAvatarChange() {
  const [isUploading, setIsUploading] = useState(false);
  const isRunning = useRef(false);
  const begin = useLatestRequest();
  // A scope of its own, so that the picture and the other fields don't wait for each other.
  const { mutateAsync: update } = useUpdateMyProfileMutation({ scope: { id: 'own picture' } });

  async function choose(isNewest: () => boolean) {
    const access = { ...photoLibraryPermission, what: 'thư viện ảnh', purpose: 'đổi ảnh đại diện' };
    if ((await ensureDevicePermission(access)) !== 'granted') return;
    const [photo] = await pickPhotos({ limit: 1, square: true, quality: 0.7 });
    if (!photo || !isNewest()) return;
    setIsUploading(true);
    const avatarS3Key = await upload(photo);
    if (!isNewest()) return;
    // Not awaited: the next picture can be chosen before this one has been saved.
    update({ avatarS3Key }).catch(() =>
      Alert.alert('Cập nhật ảnh thất bại', 'Không thể cập nhật ảnh đại diện. Vui lòng thử lại.'),
    );
  }

  const finish = () => {
    isRunning.current = false;
    setIsUploading(false);
  };
  return {
    isUploading,
    change: async () => {
      if (isRunning.current) return;
      isRunning.current = true;
      const isNewest = begin();
      try {
        await choose(isNewest);
      } catch {
        if (isNewest()) Alert.alert('Tải ảnh thất bại', 'Không thể tải ảnh đại diện lên. Vui lòng thử lại.');
      }
      if (isNewest()) finish();
    },
    cancel: () => {
      begin();
      finish();
    },
  };
}

export type AvatarChange = ReturnType<typeof useAvatarChange>;
