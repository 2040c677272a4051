/*
 * Gates the list behind a permission and at least one restaurant with reconciliation, then hands
 * those restaurants to an inner component that holds the state. The applied filter and the tab
 * determine the list request; a draft, present while the filter sheet is open, drives a second
 * request for the preview count. Both answers pass through ownTransfers before they are shown or
 * counted. Pressing a card stores its payment, which opens the verification sheet; changing the
 * tab or applying a filter closes that sheet again.
 */
import { useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { HrmHeader, HrmIcon, HrmSegmentedTabs, PressableView, Text } from '@/components/hrm';
import { Page } from '@/components/layout/Page';
import RichListView from '@/components/widgets/RichListView';
import type { PendingTransferStatus } from '@/services/apis/paymentApi';
import type { ProfileRestaurant } from '@/services/apis/userProfile';
import { useAuthStore } from '@/stores/useAuthStore';
import { hrmLayout } from '@/theme/hrmLayout';
import { formatMoney } from '@/utils/money';
import type { OrderPayment } from '@/utils/orders/paymentRecords';
import { PAYMENT_PERMISSIONS } from '@/utils/permissions';
import { usePendingTransfersQuery } from '../data/usePaymentQueries';
import { isOwnPayment, reconciliationEnabled } from '../payment/paymentRules';
import { activeFilterTags, clearFilterKey, defaultFilterValue } from '../report-filter/reportFilter';
import { ReportFilterBar } from '../report-filter/ReportFilterBar';
import { ReportFilterSheet } from '../report-filter/ReportFilterSheet';
import { PendingTransferCard } from './PendingTransferCard';
import { ownTransfers, sumOfTransfers, transferFilterSections, transferRequest } from './pendingTransferFilter';
import { VerifyTransferSheet } from './VerifyTransferSheet';

/**
 * One shared array: a new `[]` at each render would change `all` and make the useMemo that depends
 * on it filter again.
 */
const nobody: ProfileRestaurant[] = [];
const emptyTexts = {
  pending: 'Không có khoản nào chờ xác nhận trong bộ lọc này',
  done: 'Chưa có khoản nào có kết quả trong bộ lọc này',
};

/** The bank transfers that a second person still has to verify, and those that have a result. */
export function PendingTransfersScreen() {
  // The selector yields a boolean, so a change to other permissions doesn't render the screen
  // again. Missing permissions count as not being a verifier.
  const isVerifier = useAuthStore(({ permissions }) => !!permissions?.includes(PAYMENT_PERMISSIONS.VERIFY_TRANSFER));
  const all = useAuthStore((state) => state.restaurantList) ?? nobody;
  // If no restaurant passes, even a verifier gets the no-permission text, so Transfers can rely on
  // at least one restaurant.
  const restaurants = useMemo(() => all.filter(({ configuration }) => reconciliationEnabled(configuration)), [all]);
  return (
    <Page style={hrmLayout.screen}>
      <HrmHeader title="Chuyển khoản chờ xác nhận" />
      {isVerifier && restaurants.length > 0 ? (
        <Transfers restaurants={restaurants} />
      ) : (
        <View style={[hrmLayout.fill, hrmLayout.center]}>
          <Text style={styles.centered}>Bạn không có quyền xem chuyển khoản chờ xác nhận</Text>
        </View>
      )}
    </Page>
  );
}

function Transfers({ restaurants }: { restaurants: ProfileRestaurant[] }) {
  const userId = useAuthStore(({ user }) => user?.id);
  const sections = transferFilterSections(restaurants);
  const [tab, setTab] = useState<PendingTransferStatus>('pending');
  // The initializer runs once, on mount: a later change of the restaurants alters the sections but
  // doesn't reset the filter.
  const [filter, setFilter] = useState(() => defaultFilterValue(sections));
  /** The filter as chosen so far, while its sheet is open. */
  const [draft, setDraft] = useState<typeof filter>();
  // A copy of the payment, not just its id. The sheet prefers the entry with the same id in
  // `shown`, so it follows a refetch; if the payment has dropped out of the list, this copy keeps
  // the sheet filled.
  const [selected, setSelected] = useState<OrderPayment | null>(null);

  const asked = transferRequest(filter);
  const query = usePendingTransfersQuery(asked.restaurant, true, tab, asked.dates);
  const shown = ownTransfers(query.data?.items, restaurants);
  // Without a draft this falls back to the applied filter, so the preview hook, which must be
  // called at every render, still gets valid arguments; its `!!draft` flag tells it whether the
  // sheet is open.
  const previewed = transferRequest(draft ?? filter);
  const preview = usePendingTransfersQuery(previewed.restaurant, !!draft, tab, previewed.dates);

  // The counts of the last answer stay until the next one has arrived.
  const [counts, setCounts] = useState(query.data?.counts);
  // Setting state during render makes React render again at once, before the children. The
  // comparison is by reference and ends the repetition, since both sides are the same object in
  // the next pass.
  if (query.data && query.data.counts !== counts) setCounts(query.data.counts);
  // Falls back step by step. If the answer has no counts and 3 transfers are shown on the pending
  // tab, the labels end in (3) and (—), because the length of this list says nothing about the
  // other tab. A count of 0 is kept, as `??` skips only null and undefined.
  const countOf = (of: PendingTransferStatus) => counts?.[of] ?? (query.data && of === tab ? shown.length : '—');
  const hasSeveral = restaurants.length > 1;
  // Names the restaurant if there is exactly one and it has a name; otherwise the text for all
  // restaurants is used.
  const summary = `${(!hasSeveral && restaurants[0]?.name) || 'Tất cả nhà hàng'} · Tất cả ngày`;

  // Used in two places: under the filter bar in place of the list if nothing has been loaded, and
  // in the list header if a refetch failed but older data can still be shown.
  const failure = query.isError && (
    <PressableView accessibilityRole="button" onPress={() => void query.refetch()} style={styles.failure}>
      <Text color="error-strong" style={styles.centered}>
        Không thể tải danh sách. Chạm để thử lại.
      </Text>
    </PressableView>
  );
  // Kept outside the list as well, so that the filter can still be changed after a failed first
  // load. Opening copies the applied filter into the draft, and a draft is what makes the sheet
  // visible.
  const bar = (
    <ReportFilterBar
      tags={activeFilterTags(sections, filter)}
      summary={summary}
      onRemoveTag={(key) => setFilter(clearFilterKey(sections, filter, key))}
      onOpen={() => setDraft(filter)}
    />
  );

  // The refresh spinner is held back during the first load, when the empty list says that it is
  // loading. The `view` string changes with the tab or the filter, which marks the rows as
  // belonging to a different list.
  return (
    <>
      <View style={styles.tabs}>
        <HrmSegmentedTabs
          tabs={[
            { key: 'pending', label: `Chờ xác nhận (${countOf('pending')})` },
            { key: 'done', label: `Đã có kết quả (${countOf('done')})` },
          ]}
          value={tab}
          onChange={(next) => {
            setTab(next);
            // Without this the sheet would stay open over the other tab, showing the stored copy
            // of a payment that may not be listed there.
            setSelected(null);
          }}
        />
      </View>
      {query.isError && !query.data ? (
        <>
          {bar}
          {failure}
        </>
      ) : (
        <RichListView
          name="pendingTransfers"
          data={shown}
          view={JSON.stringify([tab, filter])}
          above={query.isError ? ['failure'] : undefined}
          refreshing={query.isFetching && !query.isLoading}
          onRefresh={() => void query.refetch()}
          renderItem={({ item }) => (
            <PendingTransferCard
              item={item}
              mine={isOwnPayment(item, userId)}
              done={tab === 'done'}
              showRestaurant={hasSeveral && !asked.restaurant}
              onPress={setSelected}
            />
          )}
          ListHeaderComponent={
            <>
              {bar}
              {failure}
              {query.data && (
                <Text size={14} style={styles.totals}>
                  <Text weight="bold">{`${shown.length} khoản`}</Text>
                  {` · ${formatMoney({ num: sumOfTransfers(shown), currency: 'đ' })}`}
                </Text>
              )}
              {tab === 'pending' && <HowTo />}
            </>
          }
          ListEmptyComponent={
            <Text color="on-surface-variant" style={[styles.centered, styles.empty]}>
              {query.isLoading ? 'Đang tải...' : emptyTexts[tab]}
            </Text>
          }
          contentContainerStyle={hrmLayout.content}
        />
      )}
      <ReportFilterSheet
        visible={!!draft}
        sections={sections}
        value={filter}
        previewCount={preview.data && ownTransfers(preview.data.items, restaurants).length}
        onDraftChange={setDraft}
        onClose={() => setDraft(undefined)}
        onApply={(applied) => {
          setFilter(applied);
          setSelected(null);
          // Clearing the draft hides the filter sheet. Closing without applying does just this, so
          // the applied filter stays as it was.
          setDraft(undefined);
        }}
      />
      {selected && (
        <VerifyTransferSheet
          key={selected.id}
          payment={shown.find(({ id }) => id === selected.id) ?? selected}
          orderCode={selected.order_code ?? ''}
          tableName={selected.table_name}
          restaurantName={selected.restaurant_name}
          onClose={() => setSelected(null)}
        />
      )}
    </>
  );
}

/**
 * Sits in the list header on the pending tab, so it is absent when a failed first load leaves no
 * list to draw.
 */
const HowTo = () => (
  <View style={styles.howTo}>
    <HrmIcon name="information-circle-outline" size={18} color="info" />
    <Text size={12} color="on-surface-variant" style={hrmLayout.shrink}>
      Mở ứng dụng ngân hàng của tài khoản nhận tiền, tìm giao dịch theo mã giao dịch hoặc theo số tiền và giờ, rồi ghi
      kết quả.
    </Text>
  </View>
);

const styles = StyleSheet.create({
  tabs: { paddingTop: 12 },
  centered: { textAlign: 'center', paddingHorizontal: 24 },
  failure: { minHeight: 48, justifyContent: 'center', marginVertical: 8 },
  totals: { paddingHorizontal: 16, paddingVertical: 8 },
  howTo: { flexDirection: 'row', gap: 8, paddingHorizontal: 16, paddingBottom: 12 },
  empty: { paddingVertical: 40 },
});
