/*
 * Shows the notification inbox with filter chips, an unread count and a button that marks
 * everything as read. Loaded pages are filtered and then turned into rows, with section headers
 * among them. Marks made here are kept in readHere, which feeds both the rows and the unread
 * counts, so they must be passed to each. The count in the header comes from its own query, with
 * the loaded pages as a substitute.
 */
import { useState } from 'react';
import { CButton } from '@/components/CButton';
import {
  HrmCardListSkeleton,
  HrmChipGroup,
  HrmHeader,
  HrmList,
  type HrmListState,
  HrmScreenState,
  SectionLabel,
  useHrmList,
} from '@/components/hrm';
import { Page } from '@/components/layout';
import { goHrm } from '@/components/layout/navigation';
import { hrmLayout } from '@/theme/hrmLayout';
import { HRM_PERMISSIONS } from '@/utils/permissions';
import { useNowSelector } from '@/hooks/useNow';
import { ictDayOf } from '@/utils/vietnamTime';
import { useHrmPermission } from '../useHrmPermission';
import { useTeamAccess } from '../useTeamAccess';
import { inboxRows, matchFilter, NOTIF_FILTERS, unreadOfFilter, type NotifFilterKey } from './notificationRows';
import { NotifRow } from './NotifRow';
import { useNotificationsInfiniteQuery, useUnreadCountQuery } from './useNotificationsQueries';
import { useReadMarks } from './useReadMarks';

/** The signed-in person's notifications from all services. */
export function NotificationsScreen() {
  const { allowed: canApprovalInbox } = useHrmPermission(HRM_PERMISSIONS.APPROVAL_INBOX);
  const { allowed: hasTeamAccess } = useTeamAccess();
  const list = useHrmList(useNotificationsInfiniteQuery());
  const count = useUnreadCountQuery({ refetchOnMount: 'always' });
  const { readHere, read, readAll } = useReadMarks();
  const [filter, setFilter] = useState<NotifFilterKey>('all');
  const view = { today: useNowSelector(ictDayOf), readHere, canApprovalInbox, hasTeamAccess };

  const loaded = list.records;
  // A count of 0 from the service is kept, since only undefined or null falls through. Before the
  // list has loaded once the result stays undefined, and the header then claims neither unread nor
  // read.
  const unread = count.data ?? (list.updatedAt ? unreadOfFilter('all', loaded, readHere) : undefined);
  const hasUnread = !!unread;
  // An old count, or the first pages alone, can't say that nothing is unread.
  const isSure = count.data === undefined ? !list.hasFailed && !list.nextPages.hasMore : !count.isError;
  // Replaces the list's own pull handler, so that the count is refreshed along with the rows.
  const onPull = () => {
    list.onPull();
    void count.refetch();
  };
  // Filters before building rows, so headers are made from matching notifications only.
  const rows = (key: NotifFilterKey) =>
    inboxRows(
      loaded.filter((each) => matchFilter(key, each)),
      view,
    );
  // The list gets both the rows of all notifications and those of the chosen filter, so an empty
  // inbox and an empty filter can show different texts. A chip whose count is 0 gets undefined
  // instead.
  return (
    <Page style={hrmLayout.screen}>
      <HrmHeader
        title="Thông báo"
        subtitle={hasUnread ? `${unread} chưa đọc` : unread === 0 && isSure ? 'Tất cả đã đọc' : undefined}
        subtitleTone={hasUnread ? 'brand' : 'default'}
        rightIcon="checkmark-done"
        rightLabel="Đánh dấu tất cả đã đọc"
        rightTestID="NotificationsScreen#btnReadAll"
        onPressRight={hasUnread ? () => readAll(loaded) : undefined}
      />
      <HrmList
        name="hrm-notifications"
        list={{ ...list, records: rows('all'), onPull }}
        view={filter}
        shown={rows(filter)}
        header={
          <HrmChipGroup
            scroll
            testID="NotificationsScreen#filter"
            items={NOTIF_FILTERS.map(({ value, label, countsUnread }) => ({
              value,
              label,
              count: (countsUnread && unreadOfFilter(value, loaded, readHere)) || undefined,
            }))}
            value={filter}
            onChange={setFilter}
          />
        }
        noneShown={<NoneShown {...list.nextPages} />}
        renderRow={(row) =>
          'header' in row ? (
            <SectionLabel>{row.header}</SectionLabel>
          ) : (
            <NotifRow
              vm={row}
              onPress={() => {
                // The row is only a display model, while read takes the notification itself, so it
                // is looked up by id.
                const notification = loaded.find(({ id }) => id === row.id);
                if (notification) read(notification);
                // A notification without a route is just marked as read.
                if (row.route) goHrm(row.route);
              }}
            />
          )
        }
        skeleton={<HrmCardListSkeleton header="chips" rows={5} metaLines={1} />}
        emptyIcon="notifications-outline"
        emptyTitle="Không có thông báo mới"
        emptyHint="Mọi thứ đang ổn."
      />
    </Page>
  );
}

type MoreProps = HrmListState<unknown>['nextPages'];

/**
 * Stands in for the rows when the filter matches nothing loaded so far. Later pages may still hold
 * matches, so a button offers the next page, or a retry if loading it failed; with no more pages
 * there is no button.
 */
const NoneShown = ({ hasMore, isComing, hasFailed, onLoadMore, onRetry }: MoreProps) => (
  <HrmScreenState
    isEmpty
    emptyIcon="notifications-outline"
    emptyTitle="Không có thông báo ở mục này"
    emptyHint={hasFailed ? 'Không tải được phần tiếp theo.' : 'Thử chọn bộ lọc khác.'}
    emptyAction={
      hasMore && (
        <CButton
          title={hasFailed ? 'Thử lại' : 'Tải thêm'}
          variant="outline"
          loading={isComing}
          onPress={hasFailed ? onRetry : onLoadMore}
        />
      )
    }
  />
);
