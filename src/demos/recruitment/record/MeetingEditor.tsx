/*
 * Lets the user set the day, start time, length and place of a meeting. It is a controlled
 * component without state: it draws what it gets in value, and each control reports only the
 * fields it changes, which the owner has to merge into the edit. The displayed start isn't stored
 * but derived by startOf from the current time and the edit, so it follows each change on the next
 * render.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { HrmChipGroup, Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { parseInstant } from '@/utils/vietnamTime';
import { hhmm } from '@/features/recruitment/interviewTimes';
import { LENGTHS, LengthSteps } from '@/features/recruitment/kit/LengthField';
import { RecruitField, RecruitInput } from '@/features/recruitment/kit/RecruitField';
import { RC, RECRUIT_BOX } from '@/features/recruitment/kit/recruitLook';
import { StepButton } from '@/features/recruitment/kit/StepButton';
import { Hint } from './Hint';
import { type MeetingEdit, startOf } from './meetingEdit';

/**
 * Offsets count days from today. A future day can't be chosen, but a later time today can, which
 * is why isLate is still needed.
 */
const DAY_CHOICES = [
  { offset: 0, label: 'Hôm nay' },
  { offset: -1, label: 'Hôm qua' },
  { offset: -2, label: 'Hôm kia' },
];
/**
 * The chip value for a length of one's own. It is a marker and is never reported as durationMin,
 * so it must differ from every value in LENGTHS.
 */
const OTHER = 0;
const DURATION_CHOICES = [...LENGTHS, { value: OTHER, label: 'Khác' }];

/**
 * Minutes per press. The buttons clamp at both ends, so they never move the meeting to another
 * day: at 1425 (23:45) a further step stays at 1425, and at 0 an earlier one stays at 0.
 */
const TIME_STEP = 15;
/** 23:45 */
const LAST_START = 24 * 60 - TIME_STEP;

type Props = { nowIso: string; value: MeetingEdit; onChange: (changed: Partial<MeetingEdit>) => void };

/** Edits when, how long and where a walk-in took place. */
export function MeetingEditor({ nowIso, value, onChange }: Props) {
  const { dayOffset, minuteOfDay, durationMin, isOtherLength, place } = value;
  const start = startOf(nowIso, value);
  // Compared as instants, not as strings. The result only adds a helper text and blocks nothing; a
  // start exactly at the current time isn't late.
  const isLate = parseInstant(start) > parseInstant(nowIso);
  // Choosing "Khác" sets only the flag and leaves durationMin alone, so LengthSteps begins at the
  // length selected before. Choosing a fixed length clears the flag and sets the minutes in a
  // single call, so the owner never sees one without the other.
  return (
    <View style={styles.editor}>
      <RecruitField label="Ngày gặp">
        <View style={hrmLayout.row}>
          {DAY_CHOICES.map(({ offset, label }) => (
            <DayChoice
              key={offset}
              label={label}
              selected={offset === dayOffset}
              onPress={() => onChange({ dayOffset: offset })}
            />
          ))}
        </View>
      </RecruitField>
      <RecruitField label="Giờ gặp" helper={isLate ? 'Giờ gặp đang ở sau thời điểm hiện tại.' : undefined}>
        <View style={hrmLayout.row}>
          <StepButton
            icon="remove-circle"
            label="Sớm hơn 15 phút"
            onPress={() => onChange({ minuteOfDay: Math.max(0, minuteOfDay - TIME_STEP) })}
          />
          <Text testID="meeting-start" accessibilityLiveRegion="polite" weight="bold" size={22} color={RC.text.primary}>
            {hhmm(start)}
          </Text>
          <StepButton
            icon="add-circle"
            label="Muộn hơn 15 phút"
            onPress={() => onChange({ minuteOfDay: Math.min(LAST_START, minuteOfDay + TIME_STEP) })}
          />
          <Hint>mỗi lần 15 phút</Hint>
        </View>
      </RecruitField>
      <RecruitField label="Thời lượng" helper="Mặc định 30 phút; giờ kết thúc tính theo thời lượng.">
        <HrmChipGroup
          testID="length"
          items={DURATION_CHOICES}
          value={isOtherLength ? OTHER : durationMin}
          onChange={(minutes) =>
            onChange(minutes === OTHER ? { isOtherLength: true } : { isOtherLength: false, durationMin: minutes })
          }
        />
        {isOtherLength && (
          <>
            <LengthSteps value={durationMin} onChange={(minutes) => onChange({ durationMin: minutes })} />
            <Hint>mỗi lần 5 phút</Hint>
          </>
        )}
      </RecruitField>
      <RecruitField label="Nơi gặp">
        <RecruitInput
          testID="meeting-place"
          value={place}
          onChange={(text) => onChange({ place: text })}
          placeholder="Nơi gặp ứng viên"
        />
      </RecruitField>
    </View>
  );
}

type ChoiceProps = { label: string; selected: boolean; onPress: () => void };

/**
 * The chosen style stands last in the array so that its border and background win over those of
 * the box.
 */
const DayChoice = ({ label, selected, onPress }: ChoiceProps) => (
  <Pressable
    accessibilityRole="radio"
    aria-checked={selected}
    onPress={onPress}
    style={[RECRUIT_BOX, styles.day, selected && styles.chosen]}
  >
    <Text weight="bold" size={13} color={selected ? RC.primary.contrast : RC.text.primary}>
      {label}
    </Text>
  </Pressable>
);

const styles = StyleSheet.create({
  editor: { gap: 14, paddingTop: 12, borderTopWidth: 1, borderTopColor: RC.divider },
  day: { ...hrmLayout.fill, ...hrmLayout.center, minHeight: 48 },
  chosen: { borderColor: RC.primary.main, backgroundColor: RC.primary.main },
});
