/*
 * Puts content into an outlined card without padding, so the content brings its own. Without a
 * title the whole heading is left out, and `right` with it.
 */
import type { ReactNode } from 'react';
import { Card } from '@/components/design';
import { hrmLayout } from '@/theme/hrmLayout';
import { OpsGroupLabel } from './OpsGroupLabel';

type Props = { title?: string; right?: ReactNode; children?: ReactNode };

/** A card with its heading above it. */
export const OpsSection = ({ title, right, children }: Props) => (
  <>
    {!!title && <OpsGroupLabel title={title} right={right} />}
    <Card variant="outlined" padding="none" style={hrmLayout.inset}>
      {children}
    </Card>
  </>
);
