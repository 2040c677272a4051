/*
 * Puts the kitchen's screen together: it fetches the queues, derives the tabs from them, runs the
 * automatic transfer and locks the orientation. The dishes in preparation are queried twice, once
 * as the board groups them and once as the speech reads them. The tabs and the header sit inside
 * the provider of the actions; the notice and the settings dialog sit outside it, so they can't
 * use those actions. Nothing is fetched until the user is signed in, authorized and allowed to
 * work in the kitchen.
 */
import { useNavigation } from 'expo-router';
import { useDeferredValue, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Page } from '@/components/layout/Page';
import { DarkStatusBar } from '@/components/widgets/StatusBars';
import TabBarPagerView from '@/components/widgets/TabBarPagerView';
import { useToastStrip } from '@/components/toastStrip';
import { lockOrientation } from '@/platform/orientation';
import { GoogleTTS } from '@/services/speech/GoogleTTS';
import { useAuthStore } from '@/stores/useAuthStore';
import { useProcessAssistantSettingsStore } from '@/stores/useProcessAssistantSettingsStore';
import { PROCESS_PRODUCT_CATEGORY, PROCESS_PRODUCT_GROUPBY } from '@/utils/orders/orderConstants';
import { useIsKitchenEnabled } from '../data/kitchenMode';
import { PreparationHeader } from './PreparationHeader';
import { PreparationSettingsModal } from '../settings/PreparationSettingsModal';
import { ProcessProductContextProvider } from './ProcessProductContext';
import { ProcessProductPagerView } from './ProcessProductPagerView';
import { QueueNotice } from './QueueNotice';
import { useAutoTransfer } from '../autoTransfer/useAutoTransfer';
import { useIsLowScreen } from './useIsLowScreen';
import { type PreparationTab, usePreparationBadges } from './usePreparationBadges';
import { useProcessProductList } from '../data/useProcessProductQueries';

/**
 * `new` is a reserved word and can't name a variable, hence `booked`.
 */
const { new: booked, waiting, processing } = PROCESS_PRODUCT_CATEGORY;
const { byOrder, byProduct } = PROCESS_PRODUCT_GROUPBY;

/** The speech client stores a voice and speed of its own. On this screen the kitchen's settings replace them. */
async function loadSettings() {
  // The settings have to be loaded first. The state is read again after the wait, since a copy
  // taken before it would still hold the old values.
  await useProcessAssistantSettingsStore.getState().load();
  const { ttsSpeed, ttsVoice } = useProcessAssistantSettingsStore.getState();
  // Spreading an unset value adds nothing, so a missing speed or voice is left out of the update
  // instead of being sent as empty.
  await GoogleTTS.updateSettings({
    ...(ttsSpeed && { speed: Number(ttsSpeed) }),
    ...(ttsVoice && { voice: ttsVoice }),
  });
}

/**
 * Defined outside the component so that the tabs get the same function at each render.
 */
const drawPage = ({ item, isActive }: { item: PreparationTab; isActive: boolean }) => (
  <ProcessProductPagerView item={item} isActive={isActive} />
);

/**
 * The top of the screen is full of buttons, so toasts appear in the row of the clock, between the system's icons.
 * Browsers have no such row, so it has a minimum height.
 */
function ClockRow() {
  const { top } = useSafeAreaInsets();
  return <View style={[styles.clockRow, { height: Math.max(top, 26) }]} onLayout={useToastStrip(0)} />;
}

/** The kitchen's working screen. */
export function PreparationScreen() {
  const navigation = useNavigation<{ toggleDrawer?: () => void }>();
  const [isSettingsOpen, setIsSettingsOpen] = useState(false);
  const isKitchenEnabled = useIsKitchenEnabled();
  const isLow = useIsLowScreen();
  const settings = useProcessAssistantSettingsStore();
  const worksInKitchen = useAuthStore((state) => state.canAccessProductProcessor());
  // The selector boils the sign-in down to one boolean, so a renewed token alone doesn't rerender
  // the screen.
  const enabled = useAuthStore((state) => !!state.user && !!state.accessToken && state.isAuthorized) && worksInKitchen;

  const groupBy = { id: settings.groupBy };
  const newQuery = useProcessProductList({ statusList: booked.statusList, groupBy, enabled });
  const waitingQuery = useProcessProductList({ statusList: waiting.statusList, groupBy, enabled });
  // Shared by the board and the speech, so both ask for the same statuses with the same options.
  // Only the grouping differs: the speech may go by order while the board goes by dish.
  const inPreparation = { statusList: processing.statusList, enabled, excludePendingIds: true, isBackground: true };
  const processingQuery = useProcessProductList({ ...inPreparation, groupBy });
  const ttsProcessingQuery = useProcessProductList({
    ...inPreparation,
    groupBy: settings.ttsMode === byProduct.id ? byProduct : byOrder,
  });

  const { tabList } = usePreparationBadges({ newQuery, waitingQuery, processingQuery });
  // Quick completion and kitchen mode each switch the transfer off, even if its own setting is on.
  useAutoTransfer({
    enabled: settings.autoTransferEnabled && !settings.quickCompleteEnabled && !isKitchenEnabled,
    processingQuery,
    waitingQuery,
    settings,
  });

  // React takes what `lockOrientation` returns as the cleanup. Braces around the call without a
  // `return` would lose it.
  useEffect(() => lockOrientation(worksInKitchen ? 'landscape' : 'portrait'), [worksInKitchen]);
  // `void` drops the promise, which React wouldn't accept as a cleanup.
  useEffect(() => void loadSettings(), []);

  // Rerender the dishes first: the header's numbers may follow a frame later.
  const header = useDeferredValue(
    <PreparationHeader
      ttsProcessingQuery={ttsProcessingQuery}
      onOpenSettings={() => setIsSettingsOpen(true)}
      onToggleDrawer={() => navigation.toggleDrawer?.()}
    />,
  );

  // The edges leave out the top, because `ClockRow` already takes up that inset. The header goes
  // to the tabs as an element, so it is drawn in their row.
  return (
    <Page edges={['bottom', 'left', 'right']}>
      <DarkStatusBar />
      <ClockRow />
      <ProcessProductContextProvider>
        <TabBarPagerView
          items={tabList}
          renderPage={drawPage}
          scrollEnabled={false}
          large={!isLow}
          titleComponent={header}
        />
      </ProcessProductContextProvider>
      <QueueNotice />
      <PreparationSettingsModal
        visible={isSettingsOpen}
        onClose={() => setIsSettingsOpen(false)}
        isKitchenEnabled={isKitchenEnabled}
      />
    </Page>
  );
}

const styles = StyleSheet.create({ clockRow: { marginHorizontal: 88 } });
