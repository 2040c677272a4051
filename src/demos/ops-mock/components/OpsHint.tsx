/*
 * Fixes the size and grey of explanatory text, so callers pass only a string and, if needed, a
 * style.
 */
import { type StyleProp, type TextStyle } from 'react-native';
import { Text } from '@/components/hrm';
import { OC, OPS_TEXT } from './opsLooks';

type Props = { children: string; style?: StyleProp<TextStyle> };

/** A short explanation in small text. */
export const OpsHint = ({ children, style }: Props) => (
  <Text {...OPS_TEXT.small} color={OC.grey.g600} style={style}>
    {children}
  </Text>
);
