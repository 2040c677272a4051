/*
 * Draws an interviewer's form for one interview and connects its parts. recordView combines the
 * interview, its notes and a closure learned from a refused request into one view, which decides
 * what can be edited and which notices and notes of others appear. useNoteForm holds and saves the
 * typed values, useNoShowFlow handles a candidate who did not come, and the recording and the
 * sheet photos have blocks of their own. Form and blocks report a closure to the same
 * setLearnedKind, so a refusal met by one of them reaches the others with the next render.
 */
import { router, useNavigation } from 'expo-router';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/components/hrm';
import { KeyboardArea } from '@/components/KeyboardArea';
import { joinWithDots } from '@/utils/joinWithDots';
import { CandidateCvButton } from '../cv/CandidateCvButton';
import { InterviewGuideSheet } from '../guide/InterviewGuideSheet';
import { fullNameOf, NOTE_RESULTS, type ClosedKind } from '../interviewNotes';
import { whenText } from '../interviewTimes';
import { FailureLine } from '../kit/FailureLine';
import { NoteCard } from '../kit/NoteCard';
import { NoteFields, ResultReasonField } from '../kit/NoteFields';
import { RecruitButton } from '../kit/RecruitButton';
import { RecruitCard } from '../kit/RecruitCard';
import { RecruitFormScroll } from '../kit/RecruitFormScroll';
import { RecruitGroupLabel } from '../kit/RecruitGroupLabel';
import { RC, RESULT_VIS } from '../kit/recruitLook';
import { RecruitNote } from '../kit/RecruitNote';
import { RecruitSection } from '../kit/RecruitSection';
import { ResultBoxes } from '../kit/ResultBoxes';
import { FootBar, SaveBar } from '../kit/SaveBar';
import type { Interview, InterviewNote, InterviewNotes } from '../recruitmentApi';
import { NoShowConfirmBox } from '../sheet/NoShowConfirmBox';
import { useNoShowFlow } from '../sheet/useNoShowFlow';
import { EarlyQuestion } from './EarlyQuestion';
import { InterviewRecordingBlock } from './InterviewRecordingBlock';
import { InterviewSheetBlock } from './InterviewSheetBlock';
import { recordView, type RecordView } from './recordView';
import { useNoteForm } from './useNoteForm';

type Props = {
  iv: Interview;
  notes: InterviewNotes;
  /** Called with true while a recording is running or waits to be uploaded. */
  onRecordingPending: (isPending: boolean) => void;
};

/** The form in which an interviewer records one interview. Later fetches never overwrite what they have typed. */
export function RecordForm({ iv, notes, onRecordingPending }: Props) {
  const navigation = useNavigation();
  // Filled when a request is refused because of a closure, at a time when `iv` and `notes` may
  // still describe an open application. It is state and not derived from the props, so a renewed
  // interview does not reopen the form.
  const [learnedKind, setLearnedKind] = useState<ClosedKind>();
  // The guide is mounted only while this is true, so each opening starts it afresh.
  const [isGuideOpen, setIsGuideOpen] = useState(false);
  // Worked out anew on each render. A later fetch can therefore bring a new `mine`, and with it
  // new sheet photos and notices, while the typed values stay in useNoteForm.
  const view = recordView(iv, notes, learnedKind);
  const { mine, editable, isRecorded } = view;
  // Only if this screen is still in front.
  const leave = () => {
    // A request can end after the person has opened another screen on top; going back then would
    // close that screen instead of this one.
    if (navigation.isFocused()) router.back();
  };
  // Its state also decides the foot of the screen. While isAskingEarly is true, EarlyQuestion
  // replaces SaveBar. Both need `editable`, so a closure removes them and leaves just the error.
  // An error about a missing result is left out there, since a locked form no longer lets the
  // person choose one.
  const form = useNoteForm({ interview: iv, mine, editable, isRecorded, onClosed: setLearnedKind, onLeave: leave });
  // Shares `leave` with the form, so this way out also goes back only from a focused screen. Its
  // `confirming` switches between the button and the box that asks for confirmation.
  const noShow = useNoShowFlow(iv, leave);
  const { values, change } = form;

  return (
    <>
      <KeyboardArea>
        <RecruitFormScroll>
          <Header iv={iv} view={view} />
          <CandidateCvButton iv={iv} />
          {!view.isClosed && (
            <RecruitButton testID="record-guide" look="soft" icon="document-text" onPress={() => setIsGuideOpen(true)}>
              Xem hướng dẫn phỏng vấn
            </RecruitButton>
          )}
          {!!view.stateNotice && <RecruitNote tone="neutral">{view.stateNotice}</RecruitNote>}
          {!!view.hiddenNotice && <RecruitNote icon="solar:eye-closed-bold-duotone">{view.hiddenNotice}</RecruitNote>}
          <InterviewRecordingBlock
            interviewId={iv.id}
            editable={editable}
            closed={view.isClosed}
            onClosed={setLearnedKind}
            onPendingChange={onRecordingPending}
          />
          <RecruitSection title="Kết quả của tôi">
            <ResultBoxes
              choices={NOTE_RESULTS}
              value={values.result}
              onPress={form.chooseResult}
              disabled={!editable}
              isMissing={form.lacksResult}
            />
            <ResultReasonField
              value={values.resultReason}
              onChange={(resultReason) => change({ resultReason })}
              editable={editable}
            />
          </RecruitSection>
          <NoteFields values={values} onChange={change} editable={editable} />
          <InterviewSheetBlock interviewId={iv.id} mine={mine} editable={editable} onClosed={setLearnedKind} />
          {!!view.mineLine && (
            <Text testID="note-mine" size={12} color={RC.grey.g600}>
              {view.mineLine}
            </Text>
          )}
          {view.canMarkNoShow &&
            (noShow.confirming ? (
              <NoShowConfirmBox iv={iv} flow={noShow} />
            ) : (
              <RecruitButton
                testID="interview-no-show"
                look="dangerOutlined"
                onPress={() => noShow.setConfirming(true)}
              >
                Ứng viên không đến
              </RecruitButton>
            ))}
          {view.others.length > 0 && (
            <>
              <RecruitGroupLabel title="Nhận xét của người khác trong buổi" count={view.others.length} />
              {view.others.map((note) => (
                <OtherNote key={note.id} note={note} />
              ))}
            </>
          )}
        </RecruitFormScroll>
        {editable &&
          (form.isAskingEarly ? (
            <EarlyQuestion interview={iv} form={form} />
          ) : (
            <SaveBar error={form.error} isRecorded={isRecorded} isBusy={form.isBusy} onSave={form.save} />
          ))}
        {/* Without the error, the missing buttons would look like success: the notice above is out of sight. */}
        {!editable && !!form.error && !form.lacksResult && (
          <FootBar>
            <FailureLine>{form.error}</FailureLine>
          </FootBar>
        )}
      </KeyboardArea>
      {isGuideOpen && <InterviewGuideSheet applicationId={iv.applicationId} onClose={() => setIsGuideOpen(false)} />}
    </>
  );
}

/**
 * Lines without text are skipped, so a missing job title leaves no gap. The text of a line is also
 * its key, so the lines have to differ from each other.
 */
const Header = ({ iv, view }: { iv: Interview; view: RecordView }) => (
  <RecruitCard>
    <View>
      <Text accessibilityRole="header" weight="bold" size={18} narrowSize={17} color={RC.text.primary}>
        {fullNameOf(iv.candidate)}
      </Text>
      {[iv.jobTitle?.name, view.timeLine, view.metLine, view.countLine].map(
        (line) =>
          !!line && (
            <Text key={line} size={13} color={RC.grey.g600} style={styles.line}>
              {line}
            </Text>
          ),
      )}
    </View>
  </RecruitCard>
);

/**
 * Read-only card for the note of another participant. The row of attachments joins the file names:
 * "a.jpg" and "b.jpg" become "a.jpg, b.jpg", and a note without an attachments list passes
 * undefined.
 */
function OtherNote({ note }: { note: InterviewNote }) {
  // Finds nothing when the note has no result or one that NOTE_RESULTS does not list; the card
  // then gets no badge, and RESULT_VIS is not read.
  const result = NOTE_RESULTS.find(({ key }) => key === note.result);
  // A note without a recorded time shows the time of its update. If both are missing, whenText is
  // not called.
  const when = note.recordedAt || note.updatedAt;
  return (
    <NoteCard
      author={fullNameOf(note.author)}
      badge={
        result && {
          label: result.label,
          color: RESULT_VIS[result.visKey].fg,
          background: RESULT_VIS[result.visKey].bg,
        }
      }
      rows={[
        ['Lý do', note.resultReason],
        ['Nhận xét', note.comment],
        ['Nội dung trao đổi', note.content],
        ['Việc tiếp theo', note.nextStep],
        ['Phiếu đính kèm', note.attachments?.map(({ fileName }) => fileName).join(', ')],
      ]}
      footer={joinWithDots(
        note.onBehalf && `Ghi thay: người nhập ${fullNameOf(note.enteredBy)}`,
        when && whenText(when),
      )}
    />
  );
}

const styles = StyleSheet.create({ line: { marginTop: 4 } });
