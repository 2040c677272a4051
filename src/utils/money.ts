type Amount = number | null | undefined;

/** 1234567 with "đ" gives "1.234.567 đ". With an empty currency the blank at the end stays: screens rely on it. */
export function formatMoney({ num, currency }: { num?: Amount; currency: string }): string {
  const amount = Number.isFinite(num) ? num! : 0;
  // Math.round rounds -2.5 up to -2; money is rounded away from zero, to -3.
  const whole = Math.sign(amount) * Math.round(Math.abs(amount));
  return `${String(whole).replace(/\B(?=(\d{3})+$)/g, '.')} ${currency}`;
}

/** 1234567 gives "1.234.567". */
export const formatAmount = (num?: Amount): string => formatMoney({ num, currency: '' }).trim();

/** Millions and billions in short if one decimal is enough ("2.5 triệu ₫"), every other amount in full. */
export function formatMoneyCompact({ num, currency = '₫' }: { num?: Amount; currency?: string }): string {
  const amount = num || 0;
  const [unit, word] = amount >= 1e9 ? ([1e9, 'tỷ'] as const) : ([1e6, 'triệu'] as const);
  if (amount < unit || amount % (unit / 10) !== 0) return formatMoney({ num, currency });
  return `${(amount / unit).toFixed(amount % unit === 0 ? 0 : 1)} ${word} ${currency}`;
}

const DECIMAL = /^[+-]?(\d+\.?\d*|\.\d+)(e[+-]?\d+)?$/i;

/** Reads a number or a numeric text as a whole number; anything else is 0. Halves are rounded up: -2.5 gives -2. */
export function toMoneyNumber(value: unknown): number {
  const text = typeof value === 'string' ? value.trim() : '';
  const number = typeof value === 'number' ? value : DECIMAL.test(text) ? Number(text) : 0;
  return Number.isFinite(number) ? Math.round(number) + 0 : 0; // "+ 0" turns -0 into 0
}
