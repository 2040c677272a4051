/*
 * Offers an optional new deadline and reports the decision to keep the task through onKeep. Only
 * the picked day and time are state. The ISO deadline is derived from them on each render, and it
 * decides both the label of the button and the value that onKeep receives.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { Button } from '@/components/design';
import { hrmLayout } from '@/theme/hrmLayout';
import { momentIso, type OpsMoment, OpsHint, OpsMomentFields } from '../../components';

/** Keeps a task of a cancelled event, with its old deadline unless a new one is chosen. */
export function KeepForm({ onKeep }: { onKeep: (deadlineIso?: string) => void }) {
  // Starts empty and not with the old deadline, so that an untouched form can be told apart from a
  // chosen moment.
  const [moment, setMoment] = useState<OpsMoment>({});
  // Undefined is a valid answer here and means the old deadline stays, so the button is not
  // disabled without it, unlike in MoveForm.
  const deadlineIso = momentIso(moment);
  return (
    <View style={hrmLayout.stack}>
      <OpsHint>
        Việc tách khỏi bộ và đi tiếp một mình. Hạn hoàn thành giữ nguyên; đặt lại bên dưới nếu tiệc huỷ làm mốc cũ không
        còn nghĩa.
      </OpsHint>
      <OpsMomentFields
        padded={false}
        day={{ label: 'Hạn mới (tuỳ chọn)', testID: 'BundleDetailScreen#keepDay' }}
        time={{ label: 'Giờ', testID: 'BundleDetailScreen#keepTime' }}
        value={moment}
        onChange={setMoment}
      />
      <Button testID="BundleDetailScreen#keepConfirm" fullWidth size="lg" onPress={() => onKeep(deadlineIso)}>
        {deadlineIso ? 'Giữ lại với hạn mới' : 'Giữ lại, hạn cũ'}
      </Button>
    </View>
  );
}
