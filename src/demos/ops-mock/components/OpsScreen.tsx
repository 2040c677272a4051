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
  /** Called by the back arrow. By default the arrow leaves the screen. */
  onBack?: () => void;
  children?: ReactNode;
};

/** The frame of every screen except the home, with a header that leads back. */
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

// The space between the header's controls, where toasts appear.
const styles = StyleSheet.create({ titles: { position: 'absolute', top: 0, bottom: 0, left: 56, right: 56 } });

type MissingProps = { title: string; message: string; description?: string; icon?: string };

/** Replaces a screen that the person's roles don't allow or, with another `icon`, whose record doesn't exist. */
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
