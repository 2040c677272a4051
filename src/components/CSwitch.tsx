import { Switch, type SwitchProps } from 'react-native';
import { R } from '@/theme/R';

const { colors } = R;

// Browsers have a name of their own for the thumb of a switch that is on.
const inBrowsers = { activeThumbColor: colors.white() };

export const CSwitch = (props: SwitchProps) => (
  <Switch
    trackColor={{ true: colors.primary, false: colors.slate300 }}
    thumbColor={colors.white()}
    {...inBrowsers}
    {...props}
  />
);
