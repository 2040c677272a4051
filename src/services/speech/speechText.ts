/** The longest text that one request may carry, in bytes of UTF-8. */
const CHUNK_BYTES = 4200;

/** The voices offered: female, male, female, male. */
export const GOOGLE_TTS_VOICES = [
  'vi-VN-Standard-A',
  'vi-VN-Standard-B',
  'vi-VN-Standard-C',
  'vi-VN-Standard-D',
] as const;
type GoogleTtsVoice = (typeof GOOGLE_TTS_VOICES)[number];

/** Names that older settings may hold. */
const legacyVoices = new Map<string, GoogleTtsVoice>([
  ['female-1', 'vi-VN-Standard-A'],
  ['female-2', 'vi-VN-Standard-C'],
  ['male-1', 'vi-VN-Standard-B'],
  ['male-2', 'vi-VN-Standard-D'],
]);

export const normalizeVoice = (voice?: string | null): GoogleTtsVoice =>
  GOOGLE_TTS_VOICES.find((known) => known === voice) ?? legacyVoices.get(voice ?? '') ?? 'vi-VN-Standard-A';

/** From a speed step (-1 slow, 0 normal, 1 fast) to the service's rate. */
export function toSpeakingRate(speed: unknown): number {
  const step = Number(speed) || 0;
  return Math.min(4, Math.max(0.25, Number((1 + 0.25 * step).toFixed(2))));
}

export function utf8ByteLength(text: string): number {
  let bytes = 0;
  for (let i = 0; i < text.length; i++) {
    const unit = text.charCodeAt(i);
    if (unit < 128) bytes += 1;
    else if (unit < 2048) bytes += 2;
    else if (unit >= 0xd800 && unit <= 0xdbff) {
      bytes += 4;
      i++;
    } else bytes += 3;
  }
  return bytes;
}

const fits = (text: string) => utf8ByteLength(text) <= CHUNK_BYTES;
const joined = (before: string, next: string) => (before ? `${before} ${next}` : next);

/** Cuts a long text where a speaker would pause: after sentences, else after commas, else between words. */
export function splitIntoChunks(text: string): string[] {
  if (fits(text)) return [text];
  const chunks: string[] = [];
  let current = '';
  const close = () => {
    if (current.trim()) chunks.push(current.trim());
    current = '';
  };
  const add = (piece: string) => {
    if (fits(joined(current, piece))) {
      current = joined(current, piece);
      return;
    }
    close();
    if (fits(piece)) {
      current = piece;
      return;
    }
    for (const word of piece.split(/\s+/).filter(Boolean)) {
      if (!fits(joined(current, word))) close();
      current = joined(current, word);
    }
  };
  for (const sentence of text.split(/(?<=[.!?;\n])\s+/)) {
    const pieces = fits(sentence) ? [sentence] : sentence.split(/(?<=,)\s*/);
    pieces.filter((piece) => piece.trim()).forEach(add);
  }
  close();
  return chunks.length > 0 ? chunks : [text];
}

const hex = (hash: number) => (hash >>> 0).toString(16).padStart(8, '0');

/** Returns a file name for a text: two hashes of its 16-bit units, and the number of units. */
export function hashKey(text: string): string {
  let fnv = 2166136261;
  let djb = 5381;
  for (let i = 0; i < text.length; i++) {
    const unit = text.charCodeAt(i);
    fnv = Math.imul(fnv ^ unit, 16777619);
    djb = Math.imul(djb, 33) ^ unit;
  }
  return hex(fnv) + hex(djb) + text.length.toString(16);
}
