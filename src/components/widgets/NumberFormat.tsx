import type { ReactNode } from 'react';
import { formatNumber } from '@/utils/numberTexts';
import { createTranslator } from '@/utils/translations';
import { useNumbSeparator } from './useNumbSeparator';

type Props = {
  /** A number or a numeric text. */
  value?: number | string | null;
  /** No decimals, and the currency after the amount. */
  isMoney?: boolean;
  /** For elements around the text. By default the text is returned by itself, for use inside a `CText`. */
  renderText?: (text: string) => ReactNode;
};

const currency = createTranslator('common')('currency');

/** Formats a number as the device's locale does. If `value` is not a number, the text is empty. */
export default function NumberFormat({ value, isMoney = false, renderText = (text) => text }: Props) {
  const separators = useNumbSeparator();
  const text = formatNumber(value, separators, isMoney ? 0 : undefined);
  return renderText(isMoney && text ? `${text} ${currency}` : text);
}
