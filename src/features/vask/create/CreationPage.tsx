import type { ComponentProps, ReactNode } from 'react';
import { View } from 'react-native';
import { HrmCallout, HrmFormSkeleton, HrmHeader, HrmScreenState, useWindowWidth } from '@/components/hrm';
import { Page } from '@/components/layout';
import { RestaurantDropdownModal } from '@/components/widgets';
import { hrmLayout } from '@/theme/hrmLayout';
import type { CreationStore } from '../stores/useCreationStore';

type Props = {
  title: string;
  onBack?: ComponentProps<typeof HrmHeader>['onBack'];
  creationStore: CreationStore;
  /** Something is being sent: the store can't be changed. */
  busy: boolean;
  children: (storeId: string) => ReactNode;
};

/** A screen that creates something for one store, which can be changed in its header. */
export function CreationPage({ title, onBack, creationStore, busy, children }: Props) {
  // Beside the title, a narrow phone only has room for the picker's arrow; the store's name is below the title.
  const maxWidth = useWindowWidth((width) => (width < 400 ? 20 : width * 0.3));
  const { stores, store, pick, state } = creationStore;
  return (
    <Page edges={[]} style={hrmLayout.screen}>
      <HrmHeader
        title={title}
        subtitle={store?.name}
        onBack={onBack}
        right={
          store &&
          stores.length > 1 &&
          !busy && (
            <View style={{ maxWidth }}>
              <RestaurantDropdownModal compact restaurantList={[...stores]} restaurant={store} onSelect={pick} />
            </View>
          )
        }
      />
      {store ? (
        children(store.id)
      ) : (
        <HrmScreenState {...state} skeleton={<HrmFormSkeleton />}>
          <View style={hrmLayout.content}>
            <HrmCallout tone="warning" icon="alert-circle">
              Tài khoản chưa gán cửa hàng nào — chưa tạo được việc.
            </HrmCallout>
          </View>
        </HrmScreenState>
      )}
    </Page>
  );
}
