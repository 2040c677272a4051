import { CameraView } from 'expo-camera';
import { type Ref, useEffect, useImperativeHandle, useRef } from 'react';
import { StyleSheet } from 'react-native';
import { recordFilm, stopFilm } from '@/platform/film';

export type QrCameraRef = {
  /** A JPEG still; `quality` from 0 to 1. Waits for a camera that is still starting; undefined when it fails. */
  takeStill: (quality: number) => Promise<{ uri: string; width: number; height: number } | undefined>;
  /** Films until `stopFilm`, or for so many seconds; undefined when it fails. For a camera that `films`. */
  film: (seconds: number) => Promise<string | undefined>;
  stopFilm: () => void;
};

type Props = {
  ref?: Ref<QrCameraRef>;
  lens?: 'back' | 'front';
  torch?: boolean;
  /** For films with sound, which need the microphone, in place of stills. */
  films?: boolean;
  /** Told of the QR code in sight, many times a second; without it the camera reads none. */
  onCode?: (text: string) => void;
  onReady?: (lens: 'back' | 'front') => void;
  onStartFailed?: () => void;
};

/** Bits a second: a minute of it gets through a weak connection within the time that an upload has. */
const FILM_BITRATE = 1_000_000;
/** Slow phones say that their camera is ready well before its first picture. */
const LONGEST_START = 5000;
const TRY_AGAIN_AFTER = 200;
const onlyQr = { barcodeTypes: ['qr' as const] };

/** Fills its parent with the camera's picture. Draw it only while its screen is in front: it holds the camera. */
export function QrCamera({ ref, lens = 'back', torch = false, films = false, onCode, onReady, onStartFailed }: Props) {
  const camera = useRef<CameraView>(null);
  const isReady = useRef(false);

  // The browser's reader keeps the function that it began with.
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
