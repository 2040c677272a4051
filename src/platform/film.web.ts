/** An MP4 file without a picture, since expo-camera can't record videos in a browser. */
const SHORT_FILM = '\0\0\0\x18ftypmp42\0\0\0\0mp42isom\0\0\0\x08mdat';

let stop = () => {};

export async function recordFilm(_camera: unknown, seconds: number): Promise<string> {
  await new Promise<void>((done) => {
    stop = done;
    setTimeout(done, seconds * 1000);
  });
  return URL.createObjectURL(new Blob([SHORT_FILM], { type: 'video/mp4' }));
}

export const stopFilm = (_camera: unknown): void => stop();
