import type { ReactNode } from 'react';
import { Button } from '@/components/design';
import { OpsActionBar } from './OpsActionBar';
import { OpsBody } from './OpsBody';
import { OpsNote } from './OpsNote';

type Action = { label: string; onPress: () => void; disabled?: boolean; testID?: string };
type Props = {
  secondary: Action;
  /** Disabled while there are `blockers`. */
  primary: Action;
  /** What is still missing. Shown from the start, not only after a press. */
  blockers: readonly string[];
  blockedTitle: string;
  children?: ReactNode;
};

/** A form that scrolls, with two buttons that stay at the bottom. */
export const OpsForm = ({ secondary, primary, blockers, blockedTitle, children }: Props) => (
  <OpsBody
    bar={
      <OpsActionBar>
        <Button fullWidth variant="soft" color="info" onPress={secondary.onPress}>
          {secondary.label}
        </Button>
        <Button
          testID={primary.testID}
          fullWidth
          disabled={primary.disabled || blockers.length > 0}
          onPress={primary.onPress}
        >
          {primary.label}
        </Button>
      </OpsActionBar>
    }
  >
    {children}
    {blockers.length > 0 && (
      <OpsNote tone="warning" title={blockedTitle}>
        {blockers.join(' · ')}
      </OpsNote>
    )}
  </OpsBody>
);
