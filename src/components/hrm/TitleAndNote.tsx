import type { ComponentProps, ReactNode } from 'react';
import { View } from 'react-native';
import { hrmLayout } from '@/theme/hrmLayout';
import { Text } from './Text';

type Props = ComponentProps<typeof Text> & { note: ReactNode };

/** A title and a line below it, in the free width of a row. The other props go to the title. */
export const TitleAndNote = ({ note, size = 15, narrowSize = Math.min(size, 14), ...title }: Props) => (
  <View style={hrmLayout.fill}>
    <Text weight="semibold" size={size} narrowSize={narrowSize} {...title} />
    <Text size={12} color="on-surface-variant">
      {note}
    </Text>
  </View>
);
