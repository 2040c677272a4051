/*
 * Passes its props on to VMAuthInput, with the lock icon and hidden text set last so that callers
 * can't override them.
 */
import type { ComponentProps } from 'react';
import { VMAuthInput } from '@/components/widgets/VMAuthInput';
import { R } from '@/theme/R';

export const PasswordInput = (props: ComponentProps<typeof VMAuthInput>) => (
  <VMAuthInput {...props} leftIcon={R.images.icLock} secureTextEntry />
);
