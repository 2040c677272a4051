/*
 * Shows one interview in a sheet and offers what can be done with it: opening the record screen or
 * the guide, and marking the candidate as a no-show. The list's row and the cached details are
 * first reduced to the newer version. `sheetView` turns that version into texts and permissions,
 * while `useNoShowFlow` holds the state of the no-show confirmation. Both work on the same
 * version, so buttons, warnings and callbacks agree when a refetch changes the interview while the
 * sheet is open.
 */
import { Linking, StyleSheet, View } from 'react-native';
import { HrmSheet, Text } from '@/components/hrm';
import { showToast } from '@/platform/toast';
import { useNow } from '@/hooks/useNow';
import { CandidateCvButton } from '../cv/CandidateCvButton';
import { fullNameOf } from '../interviewNotes';
import { DetailLines } from '../kit/DetailLines';
import { RecruitButton } from '../kit/RecruitButton';
import { RC, SHEET_PAD, STATUS_VIS } from '../kit/recruitLook';
import { RecruitNote } from '../kit/RecruitNote';
import { RecruitPill } from '../kit/RecruitPill';
import { LIVE_BUCKET_LABEL } from '../liveInterviews';
import type { Interview } from '../recruitmentApi';
import { useInterviewQuery } from '../useInterviewQueries';
import { NoShowConfirmBox } from './NoShowConfirmBox';
import { sheetView } from './sheetView';
import { useNoShowFlow } from './useNoShowFlow';

type Props = {
  /** The interview as the list shows it, and when the list was fetched. */
  interview: Interview;
  updatedAt: number;
  onClose: () => void;
  /**
   * Gets the newest version the sheet knows, which may differ from the `interview` prop.
   */
  onOpenRecord: (interview: Interview) => void;
  onOpenGuide: (interview: Interview) => void;
};

/** Mount it only while it is open, and with a new `key` for each interview. */
export const LiveInterviewSheet = (props: Props) => (
  <HrmSheet snapPoint="75%" onClose={props.onClose}>
    <SheetContent {...props} />
  </HrmSheet>
);

/** The list's row or the separately cached details of the interview, whichever is newer. */
function useNewestInterview(row: Interview, updatedAt: number) {
  // The row fills the cache only if this id has no data there yet; an existing entry keeps its
  // data, even if that is older than the row. These details count as stale at once, so without
  // `refetchOnMount: false` an opening could send a request.
  const detail = useInterviewQuery(row.id, {
    initialData: row,
    initialDataUpdatedAt: updatedAt,
    refetchOnMount: false,
  });
  const { status } = detail.error ?? {};
  // A refusal that is older than the row doesn't count.
  const isKnown = detail.isFetchedAfterMount || detail.errorUpdatedAt >= updatedAt;
  // With a row of time 1000, details of time 900 lose to the row, while details of 1000 or later
  // win. Only 403 and 404 put the interview out of scope; after a 500 or a lost connection the
  // sheet goes on with what it has.
  return {
    interview: detail.data && detail.dataUpdatedAt >= updatedAt ? detail.data : row,
    isOutOfScope: isKnown && (status === 403 || status === 404),
  };
}

function SheetContent({ interview: row, updatedAt, onClose, onOpenRecord, onOpenGuide }: Props) {
  const { interview, isOutOfScope } = useNewestInterview(row, updatedAt);
  const flow = useNoShowFlow(interview, onClose);
  const view = sheetView(interview, { isOutOfScope, nowMs: useNow() });
  const { fg, bg } = STATUS_VIS[view.bucket];
  // `confirming` stays true when a refetch rules out the no-show, so the confirm box also depends
  // on `view.canMarkNoShow`. For example, a 409 renews the interview, `recordedCount` comes back
  // as 1, the box gives way to the buttons, and its failure text moves into the warning note.
  const { confirming, setConfirming, failure, errStatus } = flow;
  return (
    <View style={[SHEET_PAD, styles.column]}>
      <View style={styles.head}>
        <View style={styles.fill}>
          <Text accessibilityRole="header" weight="bold" size={18} narrowSize={17} color={RC.text.primary}>
            {fullNameOf(interview.candidate)}
          </Text>
          <Text size={14} narrowSize={13} color={RC.grey.g600}>
            {interview.jobTitle?.name}
          </Text>
        </View>
        <RecruitPill color={fg} background={bg}>
          {LIVE_BUCKET_LABEL[view.bucket]}
        </RecruitPill>
      </View>
      {isOutOfScope && (
        <RecruitNote tone="warning" title="Không xem được buổi này nữa">
          Buổi không còn trong phạm vi bạn được xem.
        </RecruitNote>
      )}
      <DetailLines
        rows={view.rows.map(({ link, ...row }) => ({ ...row, onOpen: link ? () => openLink(link) : undefined }))}
      />
      {view.showsCv && <CandidateCvButton iv={interview} />}
      {!!view.sentence && <Plain>{view.sentence}</Plain>}
      {!!view.noShowHint && <Plain>{view.noShowHint}</Plain>}
      {!!failure && errStatus === 409 && !view.canMarkNoShow && <RecruitNote tone="warning">{failure}</RecruitNote>}
      {confirming && view.canMarkNoShow ? (
        <NoShowConfirmBox iv={interview} flow={flow} />
      ) : (
        <>
          {!!view.recordLabel && (
            <RecruitButton testID="interview-record" look="primary" onPress={() => onOpenRecord(interview)}>
              {view.recordLabel}
            </RecruitButton>
          )}
          <RecruitButton testID="interview-guide" look="soft" onPress={() => onOpenGuide(interview)}>
            Xem hướng dẫn phỏng vấn
          </RecruitButton>
          {view.canMarkNoShow && (
            <RecruitButton testID="interview-no-show" look="dangerOutlined" onPress={() => setConfirming(true)}>
              Ứng viên không đến
            </RecruitButton>
          )}
        </>
      )}
    </View>
  );
}

const Plain = ({ children }: { children: string }) => (
  <Text size={13} color={RC.grey.g600}>
    {children}
  </Text>
);

/**
 * `openURL` rejects if the link can't be opened; the catch turns that into a toast instead of an
 * unhandled rejection.
 */
const openLink = (link: string) =>
  void Linking.openURL(link).catch(() => showToast({ type: 'danger', message: 'Không mở được đường dẫn' }));

const styles = StyleSheet.create({
  column: { gap: 12 },
  head: { flexDirection: 'row', alignItems: 'flex-start', gap: 8 },
  fill: { flex: 1 },
});
