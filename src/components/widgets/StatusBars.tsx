import { StatusBar } from 'react-native';
import { R } from '@/theme/R';

/** Dark signs on a see-through bar; holds while it is shown. */
export const DarkStatusBar = () => (
  <StatusBar barStyle="dark-content" translucent backgroundColor={R.colors.transparent} />
);

export const LightStatusBar = () => (
  <StatusBar barStyle="light-content" translucent backgroundColor={R.colors.transparent} />
);
