/*
 * Shows one interview in a bottom sheet: who, the state, the detail rows, a sentence and one
 * button. `sessionDetail` decides the contents and which action comes next, and this component
 * turns them into views. It doesn't carry out the action but hands it to the parent with the
 * interview, and the parent closes the sheet and moves on. Meeting links are the exception, as
 * they open straight from their row.
 */
import { StyleSheet, View } from 'react-native';
import { HrmSheet, Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { DetailLines } from '@/features/recruitment/kit/DetailLines';
import { RecruitButton } from '@/features/recruitment/kit/RecruitButton';
import { RC, SHEET_PAD, STATUS_VIS } from '@/features/recruitment/kit/recruitLook';
import { RecruitPill } from '@/features/recruitment/kit/RecruitPill';
import { VIEWER_STATUS_LABEL } from '@/features/recruitment/viewerStatuses';
import type { MockInterview, RecruitMockData } from '../demoModel';
import { applicationOf, guideFor, myRecord } from '../mockInterviews';
import { openMeetingLink } from '../openMeetingLink';
import { sessionDetail, type SessionDetailAction } from '../sessionDetail';

/**
 * `onAction` doesn't imply `onClose`. A parent that wants the sheet gone after the button is
 * pressed has to close it in its own handler.
 */
type Props = {
  data: RecruitMockData;
  meId: string;
  iv: MockInterview;
  onClose: () => void;
  onAction: (action: SessionDetailAction, interview: MockInterview) => void;
};

/** The details of an interview, and a button for the next step. Mounted only while it is open. */
export function SessionDetailSheet({ data, meId, iv, onClose, onAction }: Props) {
  // Each row's `tone` is used up here: a row with any tone is marked as info, and the tone 'link'
  // also makes it pressable, with its value as the target. The other fields go to `DetailLines`
  // unchanged.
  const { status, candidate, subtitle, rows, sentence, action, actionLabel } = sessionDetail(data, iv, meId);
  const { fg, bg } = STATUS_VIS[status];
  // An interview that waits for a result and already has this person's draft reads 'Nháp' on the
  // pill. The colours still come from `status`, so it looks like the others that wait.
  const isDraft = status === 'can-ghi' && myRecord(iv, meId)?.status === 'nhap';
  // This matters only when the next step is the guide. Without a guide for the application, a note
  // takes the place of the button, which would otherwise lead nowhere. Other actions keep their
  // button.
  const hasGuide = !!guideFor(data, applicationOf(data, iv));
  return (
    <HrmSheet snapPoint="70%" onClose={onClose}>
      <View style={[SHEET_PAD, hrmLayout.stack]}>
        <View style={styles.head}>
          <View style={hrmLayout.fill}>
            <Text
              accessibilityRole="header"
              weight="bold"
              size={18}
              narrowSize={17}
              color={RC.text.primary}
              numberOfLines={2}
            >
              {candidate}
            </Text>
            <Text size={14} narrowSize={13} color={RC.grey.g600}>
              {subtitle}
            </Text>
          </View>
          <RecruitPill color={fg} background={bg}>
            {isDraft ? 'Nháp' : VIEWER_STATUS_LABEL[status]}
          </RecruitPill>
        </View>
        <DetailLines
          rows={rows.map(({ tone, ...row }) => ({
            ...row,
            isInfo: !!tone,
            onOpen: tone === 'link' ? () => openMeetingLink(row.value) : undefined,
          }))}
        />
        <Text size={13} color={RC.grey.g600}>
          {sentence}
        </Text>
        {action === 'huong-dan' && !hasGuide ? (
          <View style={styles.noGuide}>
            <Text size={13} color={RC.grey.g600} style={hrmLayout.textCenter}>
              Chưa có hướng dẫn phỏng vấn cho chức danh này
            </Text>
          </View>
        ) : (
          <RecruitButton
            testID="session-action"
            look={action === 'ghi-ket-qua' ? 'primary' : 'soft'}
            onPress={() => onAction(action, iv)}
          >
            {actionLabel}
          </RecruitButton>
        )}
      </View>
    </HrmSheet>
  );
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'flex-start', gap: 8 },
  noGuide: { padding: 14, borderRadius: 12, backgroundColor: RC.grey.g200 },
});
