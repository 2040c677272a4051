/*
 * Shows photos of a paper sheet as thumbnails and lets the person take, pick or remove them. The
 * list belongs to the parent: each change goes out through onChange as a complete new list and
 * comes back as `photos`. Adding is asynchronous and disables both add buttons through useBusy,
 * while removing works at once, even during an addition. A file is deleted here only when its
 * photo is removed, not on unmount, so the parent looks after the files of the photos it keeps.
 */
import { Image } from 'expo-image';
import { useEffect, useRef } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Button, Icon } from '@/components/design';
import { HrmIcon, Text } from '@/components/hrm';
import { photoName, takeOrPickPhoto } from '@/components/takeOrPickPhoto';
import { hrmLayout } from '@/theme/hrmLayout';
import { useBusy } from '@/hooks/useBusy';
import { RC } from '../kit/recruitLook';
import { deleteTempFile, type SheetPhoto } from './uploadFiles';

/** Invented photos of the demo have a `uri` that begins with "demo:", and no file. */
export type PaperFormPhoto = SheetPhoto;

const isInvented = ({ uri }: PaperFormPhoto) => uri.startsWith('demo:');

type Props = {
  photos: readonly PaperFormPhoto[];
  /**
   * When false, the buttons for adding and removing are gone, and an empty list shows a short text
   * instead.
   */
  editable: boolean;
  /** Photos that a saved record still shows: removing them here keeps their files. */
  spared?: readonly Pick<PaperFormPhoto, 'uri'>[];
  /** Called with the whole new list. The file of a removed photo has been deleted by then, unless it is in `spared`. */
  onChange: (photos: PaperFormPhoto[]) => void;
};

/** Photos of a paper evaluation sheet. */
export function PaperFormCapture({ photos, editable, spared = [], onChange }: Props) {
  const { isBusy, run } = useBusy();
  // `add` needs the latest list: another photo may have been removed while this one was being taken.
  const latest = useRef({ photos, onChange });
  // Runs after every render, so the ref holds the newest props. `void` makes the effect return
  // undefined; without it React would take the assigned object for a cleanup function.
  useEffect(() => void (latest.current = { photos, onChange }));

  const add = (from: 'camera' | 'library') =>
    run(async () => {
      const photo = await takeOrPickPhoto({ from, refusal: 'Cần quyền truy cập thư viện ảnh để đính kèm phiếu.' });
      // Without a photo, for example when access to the library is refused, the parent hears
      // nothing and the list stays as it is.
      if (!photo) return;
      const { uri, fileSize, mimeType } = photo;
      const added = { uri, name: photoName(photo, 'phieu-danh-gia'), sizeBytes: fileSize, mimeType };
      // Example: the list is [A, B], the camera opens, B is removed, then C is taken. The ref
      // holds [A], so the parent gets [A, C]. With the `photos` of the render in which the button
      // was pressed it would get [A, B, C], and B would return although its file is gone.
      latest.current.onChange([...latest.current.photos, added]);
    });
  // The file goes first and the shorter list is reported after it, as onChange promises. Spared
  // photos are compared by `uri`, because a saved record holds objects of its own; the list is
  // filtered by the object itself.
  const remove = (photo: PaperFormPhoto) => {
    if (!isInvented(photo) && !spared.some(({ uri }) => uri === photo.uri)) deleteTempFile(photo.uri);
    onChange(photos.filter((each) => each !== photo));
  };

  return (
    <View style={hrmLayout.stack}>
      {photos.length > 0 && (
        <View style={styles.photos}>
          {photos.map((photo, index) => (
            <View key={`${index} ${photo.uri}`}>
              <Thumbnail photo={photo} />
              {editable && (
                <Pressable
                  testID={`paper-remove-${index}`}
                  accessibilityRole="button"
                  accessibilityLabel={`Bỏ ảnh ${photo.name}`}
                  hitSlop={12}
                  onPress={() => remove(photo)}
                  style={styles.remove}
                >
                  <HrmIcon name="close" size={14} color={RC.primary.contrast} />
                </Pressable>
              )}
            </View>
          ))}
        </View>
      )}
      {editable && (
        <View style={hrmLayout.wrap}>
          <Button
            testID="paper-camera"
            variant="soft"
            color="info"
            disabled={isBusy}
            startIcon={<Icon name="solar:camera-bold-duotone" size={18} color={RC.info.dark} />}
            onPress={() => add('camera')}
          >
            Chụp phiếu giấy
          </Button>
          <Button
            testID="paper-library"
            variant="soft"
            color="info"
            disabled={isBusy}
            startIcon={<Icon name="solar:paperclip-bold-duotone" size={18} color={RC.info.dark} />}
            onPress={() => add('library')}
          >
            Từ thư viện
          </Button>
        </View>
      )}
      {!editable && !photos.length && (
        <Text size={13} color={RC.grey.g600}>
          Không có ảnh phiếu.
        </Text>
      )}
    </View>
  );
}

/**
 * An invented photo has nothing for Image to load, so it gets an icon and its name in a tile of
 * the same 76 by 76 size.
 */
const Thumbnail = ({ photo }: { photo: PaperFormPhoto }) =>
  isInvented(photo) ? (
    <View style={[styles.thumbnail, styles.invented]}>
      <Icon name="solar:document-text-bold-duotone" size={24} color={RC.grey.g500} />
      <Text size={10} color={RC.grey.g600} numberOfLines={2} style={hrmLayout.textCenter}>
        {photo.name}
      </Text>
    </View>
  ) : (
    <Image accessibilityLabel={photo.name} source={photo.uri} contentFit="cover" style={styles.thumbnail} />
  );

/**
 * The remove button sticks out 8 beyond the corner of its thumbnail. The gap of 12 leaves 4
 * between it and the next photo, so a smaller gap could make them overlap.
 */
const styles = StyleSheet.create({
  photos: { flexDirection: 'row', flexWrap: 'wrap', gap: 12 },
  thumbnail: { width: 76, height: 76, borderRadius: 10, backgroundColor: RC.grey.g200 },
  invented: { alignItems: 'center', justifyContent: 'center', gap: 2, padding: 4 },
  remove: {
    ...hrmLayout.center,
    position: 'absolute',
    top: -8,
    right: -8,
    width: 24,
    height: 24,
    borderRadius: 12,
    backgroundColor: RC.grey.g700,
  },
});
