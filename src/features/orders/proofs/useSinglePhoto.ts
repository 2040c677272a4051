import { useState } from 'react';
import type { Photo } from '@/platform/photos';
import { showToast } from '@/platform/toast';
import type { LocalFile } from '@/services/apis/formFields';
import { useBusy } from '@/hooks/useBusy';
import { takeOnePhoto } from './takeOnePhoto';

/** Goes by the file's extension; anything but PNG counts as JPEG. */
export const getMimeType = (uri: string) => (/\.png$/i.test(uri) ? 'image/png' : 'image/jpeg');

type Options = {
  /** What the camera is needed for. */
  purpose: string;
  /** The name of the file if the camera gives it none. */
  name: string;
};

const toFile = ({ uri, fileName }: Photo, name: string): LocalFile => ({
  uri,
  name: fileName || `${name}_${Date.now()}.jpg`,
  type: getMimeType(uri),
});

/** One photo to send with a request. Taking a new one replaces it. */
export function useSinglePhoto({ purpose, name }: Options) {
  const [photo, setPhoto] = useState<LocalFile>();
  const { run } = useBusy();
  const take = () =>
    run(async () => {
      try {
        const taken = await takeOnePhoto(purpose);
        if (taken) setPhoto(toFile(taken, name));
      } catch {
        showToast({ type: 'danger', icon: 'danger', message: 'Không thể mở camera' });
      }
    });
  return { photo, take };
}
