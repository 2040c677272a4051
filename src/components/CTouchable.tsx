/*
 * Wraps `TouchableOpacity` with a mild press fade of 0.75, which a caller's prop can override.
 */
import type { Ref } from 'react';
import { TouchableOpacity, type TouchableOpacityProps, type View } from 'react-native';

type CTouchableProps = TouchableOpacityProps & { ref?: Ref<View> };

export const CTouchable = (props: CTouchableProps) => <TouchableOpacity activeOpacity={0.75} {...props} />;
