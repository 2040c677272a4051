import type { ReactNode } from 'react';
import { formatNumber } from '@/utils/numberTexts';
import { createTranslator } from '@/utils/translations';
import { useNumbSeparator } from './useNumbSeparator';

type Props = {
  /** A number or a numeric text. */
  value?: number | string | null;
  /** No decimals, and the currency behind the amount. */
  isMoney?: boolean;
  /** For what depends on the text; by itself the text stands in the `CText` around it. */
  renderText?: (text: string) => ReactNode;
};

const currency = createTranslator('common')('currency');

/** A number in the device's own way of writing; without a number the text is empty. */
export default function NumberFormat({ value, isMoney = false, renderText = (text) => text }: Props) {
  const separators = useNumbSeparator();
  const text = formatNumber(value, separators, isMoney ? 0 : undefined);
  return renderText(isMoney && text ? `${text} ${currency}` : text);
}
