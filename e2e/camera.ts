import { mkdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import QRCode from 'qrcode';

const folder = join(__dirname, '../.cache');

/**
 * The film that Chromium plays as its camera; the file is read each time the camera opens. Each checkout has one for
 * each test worker, and one for scanning by hand.
 */
export const film = join(folder, `camera-${process.env.TEST_PARALLEL_INDEX ?? 'hand'}.y4m`);

/** Shows a QR code, or nothing, to the next camera that opens. */
export function showToCamera(text?: string, width = 640, height = 480) {
  const frame = Buffer.alloc(width * height * 1.5, 128).fill(235, 0, width * height); // white: full luma, neutral chroma
  if (text) {
    const { modules } = QRCode.create(text, { errorCorrectionLevel: 'M' });
    const scale = Math.floor(Math.min(width, height) / (modules.size + 8));
    const side = modules.size * scale;
    const left = (width - side) >> 1;
    const top = (height - side) >> 1;
    for (let y = 0; y < side; y++)
      for (let x = 0; x < side; x++)
        if (modules.get(Math.floor(y / scale), Math.floor(x / scale))) frame[(top + y) * width + left + x] = 16;
  }
  mkdirSync(folder, { recursive: true });
  const one = Buffer.concat([Buffer.from('FRAME\n'), frame]);
  writeFileSync(
    film,
    Buffer.concat([Buffer.from(`YUV4MPEG2 W${width} H${height} F10:1 Ip A1:1 C420jpeg\n`), one, one]),
  );
}
