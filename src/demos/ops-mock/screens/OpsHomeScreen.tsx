import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { SegmentedControl } from '@/components/design';
import { Page } from '@/components/layout/Page';
import { RefreshControl } from '@/platform/RefreshControl';
import { showToast } from '@/platform/toast';
import { useCanCoordinate, useOpsMockStore } from '..';
import { OC } from '../components';
import { CoordinationScreen } from './CoordinationScreen';
import { MyShiftScreen } from './MyShiftScreen';
import { OpsRoleBar } from './OpsRoleBar';

const TABS = [
  { key: 'ca-cua-toi', label: 'Ca của tôi' },
  { key: 'dieu-phoi', label: 'Điều phối ca' },
] as const;

/** The first screen of the demo. It stays mounted below all others. */
export function OpsHomeScreen() {
  const canCoordinate = useCanCoordinate();
  const resetDemo = useOpsMockStore((state) => state.resetDemo);
  const [tab, setTab] = useState<(typeof TABS)[number]['key']>('ca-cua-toi');
  if (!canCoordinate && tab === 'dieu-phoi') setTab('ca-cua-toi');
  useMessageToasts();

  return (
    <Page edges={['top', 'bottom']} style={styles.page}>
      <ScrollView
        // An empty list rather than none: in a browser, the role bar would otherwise remount, and close.
        stickyHeaderIndices={canCoordinate ? [1] : []}
        // The reset is done at once, so no spinner is needed.
        refreshControl={<RefreshControl refreshing={false} onRefresh={resetDemo} />}
        contentContainerStyle={styles.content}
      >
        <OpsRoleBar />
        {canCoordinate && (
          <View style={styles.tabs}>
            <SegmentedControl items={TABS} activeKey={tab} onChange={setTab} />
          </View>
        )}
        {tab === 'dieu-phoi' ? <CoordinationScreen /> : <MyShiftScreen />}
      </ScrollView>
    </Page>
  );
}

/** Shows the message of each action as a toast, even for actions on the screens above. */
function useMessageToasts() {
  const message = useOpsMockStore(({ lastMessage }) => lastMessage);
  const clearMessage = useOpsMockStore((state) => state.clearMessage);
  useEffect(() => {
    if (!message) return;
    showToast({ type: 'info', message });
    clearMessage();
  }, [message, clearMessage]);
}

const styles = StyleSheet.create({
  page: { backgroundColor: OC.bg.neutral },
  content: { paddingBottom: 24 },
  tabs: { paddingHorizontal: 16, paddingTop: 4, paddingBottom: 8, backgroundColor: OC.bg.neutral },
});
