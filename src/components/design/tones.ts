import { alpha, PT } from '@/theme/PT';

const { primary, secondary, success, warning, error, info, grey } = PT.color;

const TONES = { primary, secondary, success, warning, error, info, default: { main: grey.g600, dark: grey.g700 } };

export type ToneWithGrey = keyof typeof TONES;
export type Tone = Exclude<ToneWithGrey, 'default'>;

/** The colours of a tone, or of `otherwise` if the component doesn't have the tone. */
export const toneOf = (name: string, otherwise: ToneWithGrey) =>
  Object.hasOwn(TONES, name) && (name !== 'default' || otherwise === 'default')
    ? TONES[name as ToneWithGrey]
    : TONES[otherwise];

export const softTint = (color: string) => alpha(color, '1A');
export const outlineTint = (color: string) => alpha(color, '7A');
