import { LinearGradient } from 'expo-linear-gradient';
import type { ComponentProps } from 'react';

type Props = Pick<ComponentProps<typeof LinearGradient>, 'colors' | 'style' | 'children'>;

/** A background whose colour changes from its top left to its bottom right. */
export const Gradient = (props: Props) => <LinearGradient {...props} start={{ x: 0, y: 0 }} end={{ x: 1, y: 1 }} />;
