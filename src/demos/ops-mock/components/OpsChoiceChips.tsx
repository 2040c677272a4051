import { View } from 'react-native';
import { Chip } from '@/components/design';
import { hrmLayout } from '@/theme/hrmLayout';

type Props<Value extends string | number> = {
  items: readonly { value: Value; label: string }[];
  /** A list if several can be chosen. */
  value?: Value | readonly Value[];
  /** Called with every value that is pressed, even if it is chosen already. */
  onChange: (value: Value) => void;
};

export const OpsChoiceChips = <Value extends string | number>({ items, value, onChange }: Props<Value>) => (
  <View style={hrmLayout.wrap}>
    {items.map((item) => (
      <Chip
        key={item.value}
        label={item.label}
        selected={Array.isArray(value) ? value.includes(item.value) : value === item.value}
        onPress={() => onChange(item.value)}
      />
    ))}
  </View>
);
