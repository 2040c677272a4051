/*
 * Shows the store-task menu as one card per group, with a row for each feature that leads to its
 * route. Permissions are applied before anything is drawn: `hubGroups` gets the permission check
 * and returns just what may be opened. Tone and subtitle are looked up by feature id, and a
 * feature without such an entry still gets a row, in the brand tone and without a subtitle.
 */
import { ScrollView } from 'react-native';
import { HrmHeader, HrmMenuRow, HrmScreenState, HrmSectionCard } from '@/components/hrm';
import { Page } from '@/components/layout';
import { goHrm } from '@/components/layout/navigation';
import { hrmLayout } from '@/theme/hrmLayout';
import { useVaskPermission } from '../useVaskPermission';
import { FEATURE_META } from '../vaskFeatures';
import { hubGroups } from './hubGroups';

/** The menu of all store-task features that the signed-in person may open. */
export function VaskHubScreen() {
  // Groups without a visible feature are already left out here. So an empty array means that the
  // person may open nothing, which is what the empty state below relies on.
  const groups = hubGroups(useVaskPermission().can);
  return (
    <Page style={hrmLayout.screen}>
      <HrmHeader title="Vận hành" />
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={hrmLayout.content}>
        {groups.map(({ key, title, features }) => (
          <HrmSectionCard key={key} title={title}>
            {features.map(({ id, name, icon, route }, index) => (
              <HrmMenuRow
                key={id}
                testID={`VaskHub#${id}`}
                leadingIcon={icon}
                leadingTone={FEATURE_META[id]?.tone ?? 'brand'}
                title={name}
                subtitle={FEATURE_META[id]?.subtitle}
                last={index === features.length - 1}
                onPress={() => goHrm(route)}
              />
            ))}
          </HrmSectionCard>
        ))}
        <HrmScreenState
          isEmpty={!groups.length}
          emptyIcon="lock-closed-outline"
          emptyTitle="Chưa có tính năng nào"
          emptyHint="Tài khoản của bạn chưa được cấp quyền cho nghiệp vụ vận hành nào. Liên hệ quản lý để được mở quyền."
        />
      </ScrollView>
    </Page>
  );
}
