import { CameraView } from 'expo-camera';
import { type Ref, useEffect, useImperativeHandle, useRef } from 'react';
import { StyleSheet } from 'react-native';
import { recordFilm, stopFilm } from '@/platform/film';

export type QrCameraRef = {
  /** Takes a JPEG photo, `quality` from 0 to 1, once the camera has started. Resolves to undefined if it fails. */
  takeStill: (quality: number) => Promise<{ uri: string; width: number; height: number } | undefined>;
  /** Films until `stopFilm`, for `seconds` at most. Resolves to undefined if it fails. Needs the prop `films`. */
  film: (seconds: number) => Promise<string | undefined>;
  stopFilm: () => void;
};

type Props = {
  ref?: Ref<QrCameraRef>;
  lens?: 'back' | 'front';
  torch?: boolean;
  /** Prepares the camera for films instead of photos. They have sound, so the app needs the microphone, too. */
  films?: boolean;
  /** Called many times a second with the QR code in view. Without it, the camera reads no codes. */
  onCode?: (text: string) => void;
  onReady?: (lens: 'back' | 'front') => void;
  onStartFailed?: () => void;
};

/** Bits per second: low enough to upload a film of one minute over a weak connection before the request times out. */
const FILM_BITRATE = 1_000_000;
/** How long to keep trying for a photo: slow phones report that the camera is ready long before it can take one. */
const LONGEST_START = 5000;
const TRY_AGAIN_AFTER = 200;
const onlyQr = { barcodeTypes: ['qr' as const] };

/** Fills its parent with the camera's picture. Mount it only while its screen is in front: it occupies the camera. */
export function QrCamera({ ref, lens = 'back', torch = false, films = false, onCode, onReady, onStartFailed }: Props) {
  const camera = useRef<CameraView>(null);
  const isReady = useRef(false);

  // In a browser, the code reader keeps calling the function it got first, so that one reads the latest from a ref.
  const latestOnCode = useRef(onCode);
  useEffect(() => {
    latestOnCode.current = onCode;
  });

  useImperativeHandle(ref, () => ({
    takeStill: async (quality) => {
      const end = performance.now() + LONGEST_START;
      while (camera.current && performance.now() < end) {
        const options = { quality, imageType: 'jpg', shutterSound: false } as const;
        const still = isReady.current && (await camera.current.takePictureAsync(options).catch(() => undefined));
        if (still) return still;
        await new Promise((done) => setTimeout(done, TRY_AGAIN_AFTER));
      }
      return undefined;
    },
    film: async (seconds) =>
      isReady.current && camera.current ? recordFilm(camera.current, seconds).catch(() => undefined) : undefined,
    stopFilm: () => camera.current && stopFilm(camera.current),
  }));

  return (
    <CameraView
      ref={camera}
      style={StyleSheet.absoluteFill}
      facing={lens}
      mode={films ? 'video' : 'picture'}
      videoQuality="480p"
      videoBitrate={FILM_BITRATE}
      enableTorch={torch && lens === 'back'}
      animateShutter={false}
      barcodeScannerSettings={onlyQr}
      onBarcodeScanned={onCode && (({ data }) => latestOnCode.current?.(data))}
      onCameraReady={() => {
        isReady.current = true;
        onReady?.(lens);
      }}
      onMountError={onStartFailed}
    />
  );
}
