import { cutDecimals, roundDecimals } from './decimals';

type DecimalSeparator = '.' | ',';

export type NumbSeparators = [locale: string, thousands: '.' | ',', decimal: DecimalSeparator];

export const numbSeparators = (locale: string): NumbSeparators =>
  locale === 'en_US' ? [locale, ',', '.'] : [locale, '.', ','];

const MAX_PLACES = 10;
const STEPPER_PLACES = 3;

/** Digits and a full stop, never an exponent. */
const plainText = (value: number) =>
  value !== 0 && Math.abs(value) < 1e-6 ? value.toFixed(MAX_PLACES).replace(/\.?0+$/, '') : String(value);

/** A number or numeric text with grouped thousands; "" for anything else. */
export function formatNumber(value: unknown, [, thousands, decimal]: NumbSeparators, places = MAX_PLACES) {
  const isNumeric = typeof value === 'number' || (typeof value === 'string' && value.trim() !== '');
  const number = isNumeric ? Number(value) : NaN;
  if (!Number.isFinite(number)) return '';
  const [whole = '', fraction] = plainText(roundDecimals(number, places)).split('.');
  const grouped = whole.replace(/\B(?=(\d{3})+$)/g, thousands);
  return fraction ? grouped + decimal + fraction : grouped;
}

/** The text in a stepper's field for its number. */
export const fieldText = (value: number, decimal: DecimalSeparator) =>
  plainText(roundDecimals(value, MAX_PLACES)).replace('.', decimal);

export type Reading = { canDecimal: boolean; initValue: number };

/** The number that a typed text stands for; `initValue` if it contains none. */
export function readNumber(text: string, { canDecimal, initValue }: Reading) {
  const typed = text.replace(/\s/g, '').replace(/\.+$/, '');
  const clean = typed.replace(/^\.+/, '').replace(',', '.');
  // A weight may be typed as ".5".
  const number = canDecimal
    ? Number.parseFloat(typed.startsWith('.') ? `.${clean}` : clean)
    : Number.parseInt(clean, 10);
  return Number.isNaN(number) ? initValue : number;
}

export const toStepperValue = (value: number, min: number, max: number) =>
  cutDecimals(Math.min(Math.max(value, min), max), STEPPER_PLACES);

type Typing = Reading & { shown: string; value: number; decimal: DecimalSeparator };

/**
 * What an edit of a stepper's field does. `text` is what the field shows from now on; without it, the field follows the
 * number. `number` is the new number; without it, the text isn't finished. `{}` refuses the edit.
 */
export function typeNumber(typed: string, { shown, value, decimal, ...reading }: Typing) {
  if (typed === '') return { text: '' };

  if (/[.,]$/.test(typed)) {
    const isOnlyOne = typed.match(/[.,]/g)?.length === 1;
    return isOnlyOne ? { text: typed.slice(0, -1) + decimal } : {};
  }

  const [, fraction] = typed.split(decimal);
  if (fraction && fraction.length > 2) return {};

  const number = readNumber(typed, reading);
  const isShownAsTyped = fraction !== undefined || shown.endsWith(decimal) || number === value;
  return isShownAsTyped ? { text: typed, number } : { number };
}
