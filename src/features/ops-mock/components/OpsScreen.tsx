import type { ReactNode } from 'react';
import { EmptyState, NavHeader, StatusBar } from '@/components/design';
import { Page } from '@/components/layout/Page';
import { goOpsBack } from '../opsNavigation';
import { OC } from './opsLooks';

type Props = {
  title: string;
  subtitle?: string;
  right?: ReactNode;
  /** In place of leaving the screen. */
  onBack?: () => void;
  children?: ReactNode;
};

/** The frame of every screen but the home: its header leads back, an `OpsActionBar` ends it. */
export const OpsScreen = ({ title, subtitle, right, onBack = goOpsBack, children }: Props) => (
  <Page style={{ backgroundColor: OC.bg.neutral }}>
    <StatusBar variant="dark" />
    <NavHeader title={title} subtitle={subtitle} rightAction={right} showBack onBack={onBack} />
    {children}
  </Page>
);

type MissingProps = { title: string; message: string; description?: string; icon?: string };

/** In place of a screen whose role isn't held, or whose record doesn't exist (with an icon of its own). */
export const OpsMissingScreen = ({
  title,
  message,
  description,
  icon = 'solar:shield-warning-bold-duotone',
}: MissingProps) => (
  <OpsScreen title={title}>
    <EmptyState title={message} description={description} iconName={icon} />
  </OpsScreen>
);
