import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { PT } from '@/theme/PT';

/** The strip behind the system's status bar. */
export const StatusBar = ({ variant = 'light' }: { variant?: 'light' | (string & {}) }) => (
  <View
    style={{
      height: Math.max(useSafeAreaInsets().top, 12),
      backgroundColor: variant === 'light' ? PT.color.primary.main : PT.color.bg.paper,
    }}
  />
);
