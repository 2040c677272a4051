import type { ComponentProps, ReactNode } from 'react';
import { View } from 'react-native';
import { hrmLayout } from '@/theme/hrmLayout';
import { Text } from './Text';

type Props = ComponentProps<typeof Text> & { note: ReactNode };

/** Two lines in the free width of a row; the other properties are the title's. */
export const TitleAndNote = ({ note, size = 15, narrowSize = Math.min(size, 14), ...title }: Props) => (
  <View style={hrmLayout.fill}>
    <Text weight="semibold" size={size} narrowSize={narrowSize} {...title} />
    <Text size={12} color="on-surface-variant">
      {note}
    </Text>
  </View>
);
