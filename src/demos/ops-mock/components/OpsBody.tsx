import type { ReactNode } from 'react';
import { FormScrollView } from '@/components/FormScrollView';
import { KeyboardArea } from '@/components/KeyboardArea';
import { hrmLayout } from '@/theme/hrmLayout';

type Props = {
  /** The `OpsActionBar`, which stays while the rest scrolls. */
  bar?: ReactNode;
  children?: ReactNode;
};

/** What scrolls on a screen; the field being typed into stays in sight. */
export const OpsBody = ({ bar, children }: Props) => (
  <KeyboardArea>
    <FormScrollView contentContainerStyle={hrmLayout.form}>{children}</FormScrollView>
    {bar}
  </KeyboardArea>
);
