import type { ReactNode } from 'react';
import { FormScrollView } from '@/components/FormScrollView';
import { KeyboardArea } from '@/components/KeyboardArea';
import { hrmLayout } from '@/theme/hrmLayout';

type Props = {
  /** The `OpsActionBar`. It doesn't scroll with the rest. */
  bar?: ReactNode;
  children?: ReactNode;
};

/** The scrolling part of a screen. The field with the focus stays above the keyboard. */
export const OpsBody = ({ bar, children }: Props) => (
  <KeyboardArea>
    <FormScrollView contentContainerStyle={hrmLayout.form}>{children}</FormScrollView>
    {bar}
  </KeyboardArea>
);
