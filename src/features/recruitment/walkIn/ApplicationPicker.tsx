/*
 * Shows a search field and, below it, the applications that can be picked, and hands the pressed
 * one to `onPick`. The search text, the query result and the job titles belong to the parent: what
 * is typed goes up through `onSearch`, and the answer comes back down in `applications`. The list
 * tries rows first, then a spinner, then a failure, then an empty message, so rows already at hand
 * stay visible during a refetch and after a failed one.
 */
import { ActivityIndicator, Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { EmptyState, Icon, PShadow } from '@/components/design';
import { HrmHeader, HrmRetryRow, Text, useBottomSpace } from '@/components/hrm';
import { useTapGuard } from '@/components/hurriedTaps';
import { KeyboardArea } from '@/components/KeyboardArea';
import { Page } from '@/components/layout';
import { SteadyRows } from '@/components/SteadyRows';
import { useKeyboardStatus } from '@/hooks/useKeyboardStatus';
import { getToastMessage } from '@/services/query/getToastMessage';
import { hrmLayout } from '@/theme/hrmLayout';
import { fullNameOf } from '../interviewNotes';
import { RC } from '../kit/recruitLook';
import { RecruitNote } from '../kit/RecruitNote';
import { RecruitSearch } from '../kit/RecruitSearch';
import type { RecruitApplication, RecruitJobTitle } from '../recruitmentApi';
import { PICK_APPLICATIONS_LIMIT, type usePickApplicationsQuery } from '../useApplicationsQueries';

/**
 * `id` is that of the application, not of the candidate: the meeting is recorded for one
 * application.
 */
export type PickedApplication = { id: string; fullName: string };

type Props = {
  text: string;
  /**
   * Gets what the search field reports, unchanged. Trimming and waiting for a pause are left to
   * the parent, so `text` can be ahead of `searched`.
   */
  onSearch: (text: string) => void;
  /** The text for which `applications` were fetched. */
  searched: string;
  applications: ReturnType<typeof usePickApplicationsQuery>;
  /**
   * Undefined until the titles have been fetched. The rows can be picked without them and merely
   * lack their second line.
   */
  titles: readonly RecruitJobTitle[] | undefined;
  onPick: (picked: PickedApplication) => void;
};

export function ApplicationPicker({ text, onSearch, ...list }: Props) {
  // "Để sau" on the next step leads back here: a hurried second tap must not pick an applicant.
  useTapGuard('picker', 400);
  return (
    <Page edges={[]} style={hrmLayout.screen}>
      <HrmHeader title="Ghi buổi gặp không hẹn trước" />
      <KeyboardArea>
        <View style={styles.head}>
          <RecruitNote>
            Chọn ứng viên bạn vừa gặp tại cửa hàng. Chỉ hiện lần ứng tuyển đang mở mà bạn được xem.
          </RecruitNote>
          <RecruitSearch testID="applicant-search" value={text} onChange={onSearch} placeholder="Tìm theo họ tên" />
        </View>
        <Applications {...list} />
      </KeyboardArea>
    </Page>
  );
}

function Applications({ searched, applications, titles, onPick }: Omit<Props, 'text' | 'onSearch'>) {
  const { data, error, isError, isFetching, refetch } = applications;
  // Anonymized candidates are dropped after the fetch, so there can be fewer rows than fetched
  // items. If every item is anonymized, no row is left and the states for an empty list below
  // apply.
  const rows = (data?.items ?? []).filter(({ candidate }) => !candidate.anonymized);
  const paddingBottom = useBottomSpace(24);
  // The outcome isn't awaited: it arrives through `applications` on a later render.
  const retry = () => void refetch();
  // Hides the icon while somebody types: on a small phone the keyboard leaves room only for the text.
  const { isShow: isTyping } = useKeyboardStatus();

  const renderBody = () => {
    // The note at the end compares `total` with the items as fetched, not with `rows`. With 20
    // items and a total of 35 it appears; with 2 items and a total of 2 it doesn't, even if one of
    // them is hidden as anonymized. `data!` holds here because without data there would be no
    // rows.
    if (rows.length > 0)
      return (
        <SteadyRows>
          {isError && <HrmRetryRow text="Danh sách có thể đã cũ." onRetry={retry} />}
          {rows.map((row) => (
            <ApplicationRow
              key={row.id}
              application={row}
              title={titles?.find(({ id }) => id === row.jobTitleId)?.name}
              onPress={() => onPick({ id: row.id, fullName: fullNameOf(row.candidate) })}
            />
          ))}
          {(data?.total ?? 0) > data!.items.length && (
            <Text size={12} color={RC.grey.g600} style={styles.more}>
              {`Chỉ hiện ${PICK_APPLICATIONS_LIMIT} người đầu; gõ thêm họ tên để thu hẹp.`}
            </Text>
          )}
        </SteadyRows>
      );
    // Only a fresh answer can say that there is nobody.
    if (isFetching) return <ActivityIndicator color={RC.primary.main} style={styles.loading} />;
    if (isError) {
      // For these two the retry button is left out; any other error offers it. Only 403 has a text
      // of its own, while 404 is described by `getToastMessage`.
      const isFinal = error.status === 403 || error.status === 404;
      return (
        <EmptyState
          iconName={isTyping ? undefined : 'solar:danger-triangle-bold-duotone'}
          title="Chưa tải được danh sách ứng viên"
          description={error.status === 403 ? 'Bạn không có quyền xem ứng viên.' : getToastMessage(error)}
          action={isFinal ? undefined : { label: 'Tải lại', onPress: retry }}
        />
      );
    }
    // Reached only with no rows, no fetch under way and no error. The title goes by `searched`
    // rather than the text in the field, because the answer belongs to `searched` and the person
    // may have typed on since.
    return (
      <EmptyState
        iconName={isTyping ? undefined : 'solar:inbox-bold-duotone'}
        title={searched ? 'Không thấy ứng viên nào khớp' : 'Chưa có ứng viên nào để chọn'}
        description="Người chưa có trong hệ thống: quay lại và chọn Ghi ứng viên tự đến."
      />
    );
  };

  return (
    <ScrollView
      keyboardShouldPersistTaps="handled"
      style={hrmLayout.fill}
      contentContainerStyle={[styles.list, { paddingBottom }]}
    >
      {renderBody()}
    </ScrollView>
  );
}

type RowProps = {
  application: RecruitApplication;
  title: string | undefined;
  onPress: () => void;
};

/**
 * An unknown or empty title leaves its line out, and `minHeight` keeps such a row from becoming
 * too low to tap comfortably.
 */
const ApplicationRow = ({ application: { id, candidate }, title, onPress }: RowProps) => (
  <Pressable testID={`applicant-${id}`} accessibilityRole="button" onPress={onPress} style={styles.row}>
    <View style={hrmLayout.fill}>
      <Text weight="bold" size={14} color={RC.text.primary} numberOfLines={2}>
        {fullNameOf(candidate)}
      </Text>
      {!!title && (
        <Text size={13} narrowSize={12} color={RC.grey.g600} numberOfLines={1}>
          {title}
        </Text>
      )}
    </View>
    <Icon name="solar:alt-arrow-right-bold-duotone" size={18} color={RC.grey.g500} />
  </Pressable>
);

/**
 * `head` and `list` have the same maximum width and centring, so the search field and the rows
 * stay in line on a wide screen.
 */
const styles = StyleSheet.create({
  head: { width: '100%', maxWidth: 640, alignSelf: 'center', gap: 10, paddingHorizontal: 16, paddingVertical: 12 },
  list: { width: '100%', maxWidth: 640, alignSelf: 'center', gap: 8 },
  loading: { marginTop: 48 },
  row: {
    ...hrmLayout.row,
    minHeight: 56,
    marginHorizontal: 16,
    paddingHorizontal: 14,
    paddingVertical: 10,
    borderRadius: 14,
    backgroundColor: RC.bg.paper,
    ...PShadow.z1,
  },
  more: { paddingHorizontal: 32, paddingTop: 4, textAlign: 'center' },
});
