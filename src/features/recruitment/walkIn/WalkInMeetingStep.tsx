/*
 * Collects length, start and place of a meeting and hands them to `useWalkInMeeting`, which does
 * the recording and reports `isBusy` and `failure`. Start and place are derived on each render
 * from defaults and from what the person has edited, so an untouched field follows its default and
 * an edited one keeps its value. If the candidate has an appointment today, the step offers to
 * open that one instead, but still allows a new meeting.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/design';
import { HrmDateField, HrmHeader, HrmTimeField, PressableView, Text } from '@/components/hrm';
import { useTapGuard } from '@/components/hurriedTaps';
import { KeyboardArea } from '@/components/KeyboardArea';
import { Page } from '@/components/layout';
import { useOnceInFront } from '@/hooks/useOnceInFront';
import { useMyProfileQuery } from '@/features/hrm/employees/useEmployeesQueries';
import { hrmLayout } from '@/theme/hrmLayout';
import { withPickedDay, withPickedTime } from '@/utils/calendarDays';
import { DEFAULT_DURATION_MIN, hhmm } from '../interviewTimes';
import { FailureLine } from '../kit/FailureLine';
import { LengthField } from '../kit/LengthField';
import { RecruitField, RecruitInput } from '../kit/RecruitField';
import { RecruitFormScroll } from '../kit/RecruitFormScroll';
import { RC } from '../kit/recruitLook';
import { RecruitNote } from '../kit/RecruitNote';
import { RecruitSection } from '../kit/RecruitSection';
import { FootBar } from '../kit/SaveBar';
import type { Interview } from '../recruitmentApi';
import { replaceWithRecordLiveInterview } from '../recruitmentRoutes';
import { useWalkInMeeting } from './useWalkInMeeting';
import { cutPlace, startOf, startWindow, toCreateInterviewBody, withinStartWindow } from './walkInMeeting';

type Props = {
  applicationId: string;
  candidateName: string;
  /** The candidate was known before. */
  existing?: boolean;
  /** The candidate's appointment of today, if they have one. */
  openInterview?: Interview;
  /** Leaves this step, whether or not the meeting has been recorded. */
  onDone: () => void;
};

/** Records a meeting that has just taken place; its result follows on the next screen. */
export function WalkInMeetingStep({ applicationId, candidateName, existing, openInterview, onDone }: Props) {
  // Read once, when the step opens. The default start and the allowed window must not move while
  // the form is open, and a retry has to carry the same start, because a meeting that got no
  // answer is looked up by application and start.
  const [openedMs] = useState(Date.now);
  const [duration, setDuration] = useState(DEFAULT_DURATION_MIN);
  // Undefined until a day or time is picked. Up to then the start depends on the length: a longer
  // meeting began earlier.
  const [editedStart, setEditedStart] = useState<string>();
  const [editedPlace, setEditedPlace] = useState<string>();
  // Arrives after the first render, or not at all if the profile can't be fetched or names no
  // location. The step works without it, as the place is optional.
  const workplace = useMyProfileQuery().data?.primaryLocation?.location?.name;
  // `record` gets its body at the moment of the press, built from the fields as they are then, so
  // changes made after a failure are part of the retry.
  const { isBusy, failure, record } = useWalkInMeeting({ applicationId, candidateName, onDone });
  // Used for moving to the appointment that already exists. That button is also disabled while a
  // recording runs, so the two ways on don't cross.
  const openOnce = useOnceInFront();
  // A hurried second tap must not hit these buttons: neither recording nor postponing a meeting can be undone.
  useTapGuard('meeting', 600);

  // `??` rather than `||`, because an empty string is an answer too: clearing the field gives ''
  // and it stays empty, whereas `||` would put the workplace back at once. If nothing was typed,
  // the workplace appears as soon as the profile is there.
  const place = editedPlace ?? workplace ?? '';
  // Opened at 08:00 with 30 minutes and no edit, this is 07:30. Both pickers show it, and the body
  // is built from the same three inputs, so what is sent agrees with what is seen.
  const start = startOf({ openedMs, duration, editedStart });
  const { earliest, latest } = startWindow(openedMs);
  // Both pickers pass through here. The time picker is given no limits of its own, so on the first
  // or last day of the window a picked time could otherwise lie before `earliest` or after
  // `latest`.
  const editStart = (picked: string) => setEditedStart(withinStartWindow(picked, openedMs));

  // The header's back button and "Để sau" both call `onDone`, and neither waits for `isBusy`.
  // Where that leads is up to the caller: out of the screen for a newly registered candidate, back
  // to the list for a known one.
  return (
    <Page edges={[]} style={hrmLayout.screen}>
      <HrmHeader title="Ghi buổi gặp vừa xong" onBack={onDone} />
      <KeyboardArea>
        <RecruitFormScroll>
          <RecruitNote>
            {existing
              ? `Bạn vừa gặp ${candidateName} tại cửa hàng? Ghi buổi gặp này, bạn được tính là người tham gia và là tác giả nhận xét.`
              : `Đã ghi ${candidateName}. Bạn vừa gặp ${candidateName} tại cửa hàng? Ghi luôn buổi gặp này, bạn được tính là người tham gia.`}
          </RecruitNote>
          {openInterview && (
            <>
              <RecruitNote tone="warning" title="Ứng viên này đã có buổi hẹn">
                {`Buổi ${hhmm(openInterview.startAt)}–${hhmm(openInterview.endAt)} hôm nay. Mở buổi đó để ghi, tránh sinh buổi thừa?`}
              </RecruitNote>
              <Button
                testID="walk-in-open"
                variant="outlined"
                fullWidth
                disabled={isBusy}
                onPress={() => openOnce(() => replaceWithRecordLiveInterview(openInterview.id))}
              >
                Mở buổi đó để ghi
              </Button>
            </>
          )}
          <RecruitSection title="Buổi gặp">
            <RecruitField label="Thời lượng" helper="Mặc định 30 phút.">
              <LengthField value={duration} onChange={setDuration} />
            </RecruitField>
            <RecruitField
              label="Bắt đầu lúc"
              helper="Mặc định là bây giờ trừ thời lượng. Sửa được nếu ghi bù, lùi tối đa 7 ngày."
            >
              <View style={styles.pair}>
                <HrmDateField
                  testID="walk-in-day"
                  label="Ngày"
                  value={new Date(start)}
                  minimumDate={new Date(earliest)}
                  maximumDate={new Date(latest)}
                  style={styles.day}
                  onChange={(day) => editStart(withPickedDay(start, day))}
                />
                <HrmTimeField
                  testID="walk-in-time"
                  label="Giờ"
                  value={new Date(start)}
                  style={hrmLayout.fill}
                  onChange={(time) => editStart(withPickedTime(start, time))}
                />
              </View>
            </RecruitField>
            <RecruitField label="Nơi gặp (không bắt buộc)">
              <RecruitInput
                testID="walk-in-place"
                value={place}
                onChange={(text) => setEditedPlace(cutPlace(text))}
                placeholder="Vd: Cửa hàng, quầy thu ngân"
              />
            </RecruitField>
          </RecruitSection>
        </RecruitFormScroll>
        <FootBar>
          {!!failure && <FailureLine>{failure}</FailureLine>}
          <Button
            testID="walk-in-record"
            size="lg"
            fullWidth
            loading={isBusy}
            onPress={() => void record(toCreateInterviewBody({ openedMs, duration, editedStart, place }))}
          >
            {failure ? 'Thử lại' : 'Ghi buổi gặp'}
          </Button>
          <PressableView testID="walk-in-later" onPress={onDone} style={styles.later}>
            <Text weight="semibold" size={14} color={RC.grey.g700}>
              Để sau
            </Text>
          </PressableView>
        </FootBar>
      </KeyboardArea>
    </Page>
  );
}

/**
 * `later` wraps nothing but a line of text, so its minimum height is what makes it large enough to
 * tap.
 */
const styles = StyleSheet.create({
  pair: { flexDirection: 'row', gap: 12 },
  // On a small phone half the row is too little for a date.
  day: { flex: 1.4 },
  later: { ...hrmLayout.center, minHeight: 44 },
});
