import { View } from 'react-native';
import { Chip } from '@/components/design';
import { hrmLayout } from '@/theme/hrmLayout';

type Props<Value extends string | number> = {
  items: readonly { value: Value; label: string }[];
  /** A list where several can be chosen. */
  value?: Value | readonly Value[];
  /** Receives every pressed value, also a chosen one. */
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
