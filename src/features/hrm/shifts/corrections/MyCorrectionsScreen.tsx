/*
 * Shows a person's corrections and regularizations in one list with a status filter, and lets them
 * resend or cancel a request. The filter goes into `useCorrectionEntries`, whose result feeds both
 * the count in the header and the rows. The buttons of a card don't act at once: they store the
 * entry in `changing` or `cancelling`, which mounts the resubmit sheet or the question. Sending is
 * tracked here by entry key, so a card can show it after the sheet is gone.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import {
  HrmAccessDenied,
  HrmCardListSkeleton,
  HrmChipGroup,
  HrmHeader,
  HrmList,
  HrmQuestion,
  knownCount,
} from '@/components/hrm';
import { Page } from '@/components/layout';
import { hrmLayout } from '@/theme/hrmLayout';
import { HRM_PERMISSIONS } from '@/utils/permissions';
import { useHrmPermission } from '../../useHrmPermission';
import { CORRECTION_STATUS_LABEL } from '../shiftLabels';
import { entryActions, type CorrectionFilter, type CorrectionListEntry } from './correctionEntries';
import { ActionButton, CorrectionEntryCard } from './CorrectionEntryCard';
import { CorrectionResubmitSheet } from './CorrectionResubmitSheet';
import type { ResubmitTarget } from './resubmitRules';
import { useCorrectionEntries } from './useCorrectionEntries';
import { useEntryCancelling } from './useEntryCancelling';

/**
 * `as const` keeps the values as literal types; widened to `string`, they would no longer fit
 * `CorrectionFilter`. The order here is the order of the chips.
 */
const FILTERS = [
  { value: 'all' as const, label: 'Tất cả' },
  ...(['returned', 'pending', 'approved', 'rejected', 'cancelled', 'expired'] as const).map((value) => ({
    value,
    label: CORRECTION_STATUS_LABEL[value],
  })),
];

/**
 * Keyed by the `kind` of an entry, so a new kind needs a name here before the question can be
 * worded.
 */
const CANCEL_NAMES = { correction: 'đơn chỉnh công', regularization: 'đơn điều chỉnh công' };

/**
 * Taking `kind` and `record` apart loses the link between them in the type system, hence the cast.
 * Both come from the same entry, so they still match.
 */
const targetOf = ({ kind, record }: CorrectionListEntry) => ({ kind, item: record }) as ResubmitTarget;

export function MyCorrectionsScreen() {
  const { allowed } = useHrmPermission(HRM_PERMISSIONS.ATTENDANCE_CORRECTION);
  const [filter, setFilter] = useState<CorrectionFilter>('all');
  const list = useCorrectionEntries({ filter });
  // Holds one key, so opening a card closes the one that was open. Keys start with `c-` or `r-`,
  // which keeps a correction and a regularization with the same id apart.
  const [openKey, setOpenKey] = useState<string | null>(null);
  const [changing, setChanging] = useState<CorrectionListEntry | null>(null);
  const [cancelling, setCancelling] = useState<CorrectionListEntry | null>(null);
  const cancel = useEntryCancelling();
  // The requests that are being sent again, also after their sheet was closed.
  const [sentKeys, setSentKeys] = useState<readonly string[]>([]);
  // This return has to stay below the hooks: React needs the same hooks in the same order on each
  // render, even if the permission changes.
  if (!allowed) return <HrmAccessDenied title="Đơn chỉnh công" />;

  // Marks an entry as being sent until its attempt settles. The updater form of `setSentKeys`
  // matters because several entries can be under way, and each must add or remove its key in the
  // latest list.
  const follow = (key: string, attempt: Promise<unknown>) => {
    const end = () => setSentKeys((keys) => keys.filter((each) => each !== key));
    setSentKeys((keys) => [...keys, key]);
    // `end` handles success and failure alike. Without the second argument, a failed attempt would
    // leave the button disabled and its rejection unhandled in this chain.
    void attempt.then(end, end);
  };
  return (
    <Page style={hrmLayout.screen}>
      <HrmHeader title="Đơn của tôi" subtitle={`${knownCount(list) ?? '—'} đơn`} />
      <View style={styles.chips}>
        <HrmChipGroup scroll testID="MyCorrections#filter" items={FILTERS} value={filter} onChange={setFilter} />
      </View>
      <HrmList
        name="hrm-my-corrections"
        list={list}
        view={filter}
        keyOf={({ key }) => key}
        renderRow={(entry) => (
          <CorrectionEntryCard
            entry={entry}
            expanded={entry.key === openKey}
            onToggle={() => setOpenKey(entry.key === openKey ? null : entry.key)}
          >
            <EntryActions
              entry={entry}
              isOnItsWay={sentKeys.includes(entry.key)}
              onChange={() => setChanging(entry)}
              onCancel={() => setCancelling(entry)}
            />
          </CorrectionEntryCard>
        )}
        skeleton={<HrmCardListSkeleton rows={4} />}
        emptyIcon="document-text-outline"
        emptyTitle="Chưa có đơn chỉnh công / điều chỉnh công"
        emptyHint="Đơn chỉnh công và điều chỉnh công bạn gửi sẽ hiển thị tại đây."
      />
      {changing && (
        <CorrectionResubmitSheet
          target={targetOf(changing)}
          onSending={(attempt) => follow(changing.key, attempt)}
          onClose={() => setChanging(null)}
        />
      )}
      {cancelling && (
        <HrmQuestion
          title={`Huỷ ${CANCEL_NAMES[cancelling.kind]}`}
          message={`Huỷ ${CANCEL_NAMES[cancelling.kind]} này? Hành động không thể hoàn tác.`}
          cancelLabel="Đóng"
          confirm={{
            label: 'Huỷ đơn',
            tone: 'danger',
            onPress: async () => {
              // The question stays open while this runs. If the promise rejects, the next line is
              // skipped and the entry remains in `cancelling`.
              await cancel(cancelling);
              setCancelling(null);
            },
          }}
          onClose={() => setCancelling(null)}
        />
      )}
    </Page>
  );
}

type ActionsProps = { entry: CorrectionListEntry; isOnItsWay: boolean; onChange: () => void; onCancel: () => void };

function EntryActions({ entry, isOnItsWay, onChange, onCancel }: ActionsProps) {
  // The statuses that allow resending are a subset of those that allow cancelling: `returned`
  // allows both, `pending` just cancelling. That is why the check of `canCancel` alone can drop
  // the whole row.
  const { canResubmit, canCancel } = entryActions(entry.record.status);
  if (!canCancel) return null;
  return (
    <View style={hrmLayout.row}>
      {canResubmit && (
        <ActionButton
          label={isOnItsWay ? 'Đang gửi lại...' : 'Sửa & gửi lại'}
          icon="create-outline"
          tone="brand"
          disabled={isOnItsWay}
          onPress={onChange}
        />
      )}
      <ActionButton label="Huỷ đơn" icon="close-circle-outline" tone="danger" onPress={onCancel} />
    </View>
  );
}

const styles = StyleSheet.create({ chips: { paddingTop: 8 } });
