import { CText } from '@/components/CText';
import { R } from '@/theme/R';
import type { ProductSetItem } from '@/utils/transform/transformProduct';

/** The dishes of a set, one a line. */
export const SetItems = ({ items }: { items: readonly ProductSetItem[] }) =>
  items.map(({ id, name, quantity }) => (
    <CText key={id} size="small" lineHeight="medium" color={R.colors.darkBlue64}>
      {`• ${name}${quantity > 1 ? ` x${quantity}` : ''}`}
    </CText>
  ));
