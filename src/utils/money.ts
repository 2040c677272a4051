type Amount = number | null | undefined;

/** 1234567 with "đ" gives "1.234.567 đ". The blank stays with an empty currency: screens write it into sentences. */
export function formatMoney({ num, currency }: { num?: Amount; currency: string }): string {
  const amount = Number.isFinite(num) ? num! : 0;
  // Math.round takes halves upwards; money goes away from zero.
  const whole = Math.sign(amount) * Math.round(Math.abs(amount));
  return `${String(whole).replace(/\B(?=(\d{3})+$)/g, '.')} ${currency}`;
}

/** 1234567 gives "1.234.567". */
export const formatAmount = (num?: Amount): string => formatMoney({ num, currency: '' }).trim();

/** Round millions and thousands of millions in short ("2.5 triệu ₫"), every other amount in full. */
export function formatMoneyCompact({ num, currency = '₫' }: { num?: Amount; currency?: string }): string {
  const amount = num || 0;
  const [unit, word] = amount >= 1e9 ? ([1e9, 'tỷ'] as const) : ([1e6, 'triệu'] as const);
  if (amount < unit || amount % (unit / 10) !== 0) return formatMoney({ num, currency });
  return `${(amount / unit).toFixed(amount % unit === 0 ? 0 : 1)} ${word} ${currency}`;
}

const DECIMAL = /^[+-]?(\d+\.?\d*|\.\d+)(e[+-]?\d+)?$/i;

/** A whole number out of a number or a numeric text, 0 for anything else. Halves go upwards: -2.5 gives -2. */
export function toMoneyNumber(value: unknown): number {
  const text = typeof value === 'string' ? value.trim() : '';
  const number = typeof value === 'number' ? value : DECIMAL.test(text) ? Number(text) : 0;
  return Number.isFinite(number) ? Math.round(number) + 0 : 0; // "+ 0" turns -0 into 0
}
