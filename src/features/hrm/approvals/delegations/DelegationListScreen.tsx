/*
 * Shows the delegations of approval requests, splitting the query's result into active ones, which
 * can be edited or cancelled, and the rest, listed as history. Permission gates both the query and
 * the screen. Two pieces of state hold the delegation being edited and the one whose cancelling is
 * being confirmed; setting either mounts its sheet or question, and setting it back to null
 * removes it. Neither callback changes the list here: the displayed delegations come from the
 * query alone.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { CButton } from '@/components/CButton';
import {
  HrmAccessDenied,
  HrmHeader,
  HrmOutdatedRow,
  HrmQuestion,
  HrmScreenState,
  HrmSectionedListSkeleton,
  SectionLabel,
} from '@/components/hrm';
import { Page } from '@/components/layout';
import { goHrm } from '@/components/layout/navigation';
import { joinQueries } from '@/services/query/joinQueries';
import { hrmLayout } from '@/theme/hrmLayout';
import { HRM_PERMISSIONS } from '@/utils/permissions';
import { PATH } from '@/utils/routePaths';
import { useHrmPermission } from '../../useHrmPermission';
import type { Delegation } from '../approvalsApi';
import { useDelegationsQuery } from '../useApprovalsQueries';
import { ActiveDelegationCard, EmptyDelegationCard, HistoryRow } from './DelegationCards';
import { EditDelegationSheet } from './EditDelegationSheet';
import { useDelegationCancelling } from './useDelegationChanges';

const create = () => goHrm(PATH.HRM.DELEGATION_CREATE);

export function DelegationListScreen() {
  const { allowed } = useHrmPermission(HRM_PERMISSIONS.APPROVAL_INBOX);
  // Without the permission the query stays disabled, so nothing is requested for a screen that
  // shows the denial instead. With it, 'always' refetches on mount even if the cached list still
  // counts as fresh.
  const query = useDelegationsQuery(undefined, { refetchOnMount: 'always', enabled: allowed });
  const state = joinQueries(query);
  // Holds the whole delegation rather than its id, so an open sheet keeps the object that was
  // pressed even if a refetch replaces the list behind it.
  const [edited, setEdited] = useState<Delegation | null>(null);
  const [asked, setAsked] = useState<Delegation | null>(null);
  const cancel = useDelegationCancelling();
  // Has to come after the hooks above: React needs the same hooks in the same order on each
  // render, and the permission can change between renders.
  if (!allowed) return <HrmAccessDenied title="Uỷ quyền duyệt đơn" />;

  const delegations = query.data ?? [];
  const active = delegations.filter(({ status }) => status === 'active');
  // The exact complement of the filter above, so a delegation with any status other than 'active'
  // lands in the history, and none is dropped or shown twice.
  const past = delegations.filter(({ status }) => status !== 'active');
  return (
    <Page edges={[]} style={hrmLayout.screen}>
      <HrmHeader title="Uỷ quyền duyệt đơn" subtitle="Khi bạn vắng mặt" />
      <HrmScreenState
        {...state}
        isEmpty={!delegations.length}
        skeleton={<HrmSectionedListSkeleton groups={2} rows={2} />}
        emptyIcon="people-outline"
        emptyTitle="Chưa có uỷ quyền"
        emptyHint="Thiết lập uỷ quyền để đồng nghiệp duyệt đơn thay bạn khi nghỉ phép hoặc đi công tác."
        emptyAction={<CButton title="Tạo uỷ quyền mới" onPress={create} />}
      >
        <HrmOutdatedRow list={state} />
        <ScrollView style={hrmLayout.fill} contentContainerStyle={hrmLayout.form}>
          <SectionLabel>Đang uỷ quyền</SectionLabel>
          {active.map((delegation) => (
            <ActiveDelegationCard
              key={delegation.id}
              delegation={delegation}
              onEdit={() => setEdited(delegation)}
              onCancel={() => setAsked(delegation)}
            />
          ))}
          {active.length > 0 ? (
            <CButton
              title="+ Tạo uỷ quyền mới"
              accessibilityLabel="Tạo uỷ quyền mới"
              variant="outline"
              style={styles.create}
              onPress={create}
            />
          ) : (
            <EmptyDelegationCard onCreate={create} />
          )}
          {past.length > 0 && <SectionLabel>Lịch sử uỷ quyền</SectionLabel>}
          {past.map((delegation) => (
            <HistoryRow key={delegation.id} delegation={delegation} />
          ))}
        </ScrollView>
      </HrmScreenState>
      {asked && (
        <HrmQuestion
          title="Huỷ uỷ quyền?"
          message={`${asked.delegateeName || 'Người được uỷ quyền'} sẽ không còn nhận đơn thay bạn sau khi xác nhận.`}
          cancelLabel="Giữ lại"
          confirm={{
            label: 'Xác nhận huỷ',
            tone: 'danger',
            onPress: async () => {
              // Resolves to false on a failure instead of throwing for it, and a reported failure
              // has already been shown in a toast. The result is therefore ignored, and the
              // question closes in both cases.
              await cancel(asked.id);
              setAsked(null);
            },
          }}
          onClose={() => setAsked(null)}
        />
      )}
      {edited && <EditDelegationSheet delegation={edited} onClose={() => setEdited(null)} />}
    </Page>
  );
}

const styles = StyleSheet.create({ create: { ...hrmLayout.inset, marginBottom: 12 } });
