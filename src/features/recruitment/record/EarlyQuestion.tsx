/*
 * Shows the question in a foot bar and hands the answer back to the form: one button calls
 * turnBack, the other confirmEarly. It keeps no state of its own. The text is built at render from
 * the planned start, the candidate's name and the current time, and the confirming button shows as
 * loading while the form is busy.
 */
import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/design';
import { Text } from '@/components/hrm';
import { useTapGuard } from '@/components/hurriedTaps';
import { hrmLayout } from '@/theme/hrmLayout';
import { fullNameOf } from '../interviewNotes';
import { RC } from '../kit/recruitLook';
import { FootBar } from '../kit/SaveBar';
import type { Interview } from '../recruitmentApi';
import { earlyQuestion } from './noteValues';
import type { NoteForm } from './useNoteForm';

/** Replaces the save buttons if a result is saved before the planned start: asks whether the meeting took place. */
export function EarlyQuestion({ interview, form }: { interview: Interview; form: NoteForm }) {
  // The bar appears where the save buttons were, so a hurried second tap on one of them could
  // otherwise answer the question unread.
  useTapGuard('early', 600);
  return (
    <FootBar>
      <Text accessibilityLiveRegion="polite" size={13} color={RC.text.primary}>
        {earlyQuestion(interview.startAt, fullNameOf(interview.candidate), new Date().toISOString())}
      </Text>
      <View style={hrmLayout.row}>
        <View style={hrmLayout.fill}>
          <Button testID="early-no" fullWidth variant="soft" color="info" onPress={form.turnBack}>
            Chưa
          </Button>
        </View>
        <View style={styles.wider}>
          <Button testID="early-yes" fullWidth loading={form.isBusy} onPress={form.confirmEarly}>
            Đã gặp, ghi luôn
          </Button>
        </View>
      </View>
    </FootBar>
  );
}

const styles = StyleSheet.create({ wider: { flex: 1.8 } });
