import { CameraView } from 'expo-camera';
import { type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';

export type QrCameraRef = {
  /** A JPEG still; `quality` from 0 to 1. Undefined while the camera is not ready or when it fails. */
  takeStill: (quality: number) => Promise<{ uri: string; width: number; height: number } | undefined>;
};

type Props = {
  ref?: Ref<QrCameraRef>;
  lens?: 'back' | 'front';
  torch?: boolean;
  /** Told of the QR code in sight, many times a second; without it the camera reads none. */
  onCode?: (text: string) => void;
  onReady?: (lens: 'back' | 'front') => void;
  onStartFailed?: () => void;
};

const FIRST_PICTURE = 400;
const onlyQr = { barcodeTypes: ['qr' as const] };

/** Fills its parent with the camera's picture. Draw it only while its screen is in front: it holds the camera. */
export function QrCamera({ ref, lens = 'back', torch = false, onCode, onReady, onStartFailed }: Props) {
  const camera = useRef<CameraView>(null);
  const [isReady, setIsReady] = useState(false);

  // The browser's reader keeps the function that it began with.
  const latestOnCode = useRef(onCode);
  useEffect(() => {
    latestOnCode.current = onCode;
  });

  useImperativeHandle(ref, () => ({
    takeStill: async (quality) => {
      const take = () => camera.current?.takePictureAsync({ quality, imageType: 'jpg', shutterSound: false });
      if (!isReady) return undefined;
      try {
        return await take();
      } catch {
        // Some cameras say that they are ready a moment before their first picture.
        await new Promise((done) => setTimeout(done, FIRST_PICTURE));
        return take()?.catch(() => undefined);
      }
    },
  }));

  return (
    <CameraView
      ref={camera}
      style={StyleSheet.absoluteFill}
      facing={lens}
      enableTorch={torch && lens === 'back'}
      animateShutter={false}
      barcodeScannerSettings={onlyQr}
      onBarcodeScanned={onCode && (({ data }) => latestOnCode.current?.(data))}
      onCameraReady={() => {
        setIsReady(true);
        onReady?.(lens);
      }}
      onMountError={onStartFailed}
    />
  );
}
