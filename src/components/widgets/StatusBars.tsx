import { StatusBar } from 'react-native';
import { R } from '@/theme/R';

/** Dark icons on a transparent status bar, for as long as this is mounted. */
export const DarkStatusBar = () => (
  <StatusBar barStyle="dark-content" translucent backgroundColor={R.colors.transparent} />
);

export const LightStatusBar = () => (
  <StatusBar barStyle="light-content" translucent backgroundColor={R.colors.transparent} />
);
