import type { CameraView } from 'expo-camera';

/** Films until `stopFilm`, or for so many seconds; answers where the film is. */
export const recordFilm = async (camera: CameraView, seconds: number): Promise<string | undefined> =>
  (await camera.recordAsync({ maxDuration: seconds }))?.uri;

export const stopFilm = (camera: CameraView): void => camera.stopRecording();
