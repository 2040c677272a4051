import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { EmptyState, NavHeader, StatusBar } from '@/components/design';
import { Page } from '@/components/layout/Page';
import { useToastStrip } from '@/components/toastStrip';
import { goOpsBack } from '../opsNavigation';
import { OC } from './opsLooks';

type Props = {
  title: string;
  right?: ReactNode;
  /** In place of leaving the screen. */
  onBack?: () => void;
  children?: ReactNode;
};

/** The frame of every screen but the home: its header leads back, an `OpsActionBar` ends it. */
export function OpsScreen({ title, right, onBack = goOpsBack, children }: Props) {
  const markStrip = useToastStrip(Math.max(useSafeAreaInsets().top, 12));
  return (
    <Page style={{ backgroundColor: OC.bg.neutral }}>
      <StatusBar variant="dark" />
      <View>
        <NavHeader title={title} rightAction={right} showBack onBack={onBack} />
        <View pointerEvents="none" onLayout={markStrip} style={styles.titles} />
      </View>
      {children}
    </Page>
  );
}

// Between the header's controls.
const styles = StyleSheet.create({ titles: { position: 'absolute', top: 0, bottom: 0, left: 56, right: 56 } });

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
