import type { CameraView } from 'expo-camera';

/** Records a video until `stopFilm` is called or this many seconds have passed. Resolves to its address. */
export const recordFilm = async (camera: CameraView, seconds: number): Promise<string | undefined> =>
  (await camera.recordAsync({ maxDuration: seconds }))?.uri;

export const stopFilm = (camera: CameraView): void => camera.stopRecording();
