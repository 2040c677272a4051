/*
 * Collects a new time and place for an event, filled in from the bundle, and passes both to
 * onMove. The raw inputs are state, while the ISO time and the trimmed place are derived on each
 * render. The button stays disabled until both have a value.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { Button } from '@/components/design';
import { hrmLayout } from '@/theme/hrmLayout';
import type { OpsBundle, OpsEventMove } from '../..';
import { momentIso, type OpsMoment, OpsHint, OpsInput, OpsMomentFields } from '../../components';

type Props = { bundle: OpsBundle; onMove: (move: OpsEventMove) => void };

/** Changes the time and place of an event. Shows the present ones each time its sheet opens. */
export function MoveForm({ bundle, onMove }: Props) {
  // The initializer runs only on mount, so a later change of the bundle does not overwrite what
  // the user is entering. For the same reason the present values return only when the form is
  // mounted again. An event without a time starts from now.
  const [moment, setMoment] = useState<OpsMoment>(() => {
    const at = bundle.eventTimeIso ? new Date(bundle.eventTimeIso) : new Date();
    return { day: at, time: at };
  });
  const [place, setPlace] = useState(bundle.eventPlace ?? '');
  // This can be undefined, so onPress checks it once more, which also narrows the type to the
  // string that onMove needs.
  const eventTimeIso = momentIso(moment);
  // The input keeps the raw text, so spaces can be typed freely, while the check and onMove use
  // the trimmed copy. A place made of spaces alone leaves the button disabled.
  const eventPlace = place.trim();
  return (
    <View style={hrmLayout.stack}>
      <OpsHint>
        Hạn của các công việc chưa đóng dịch đúng bằng khoảng tiệc dời, mỗi việc ghi lại hạn mới. Công việc đã đóng giữ
        nguyên.
      </OpsHint>
      <OpsMomentFields
        required
        padded={false}
        day={{ label: 'Ngày sự kiện', testID: 'BundleDetailScreen#moveDay' }}
        time={{ label: 'Giờ', testID: 'BundleDetailScreen#moveTime' }}
        value={moment}
        onChange={setMoment}
      />
      <OpsHint>Địa điểm</OpsHint>
      <OpsInput
        testID="BundleDetailScreen#movePlace"
        accessibilityLabel="Địa điểm"
        placeholder="Nhập địa điểm sự kiện"
        value={place}
        onChangeText={setPlace}
      />
      <Button
        testID="BundleDetailScreen#moveConfirm"
        fullWidth
        size="lg"
        disabled={!eventTimeIso || !eventPlace}
        onPress={() => eventTimeIso && onMove({ eventTimeIso, eventPlace })}
      >
        Xác nhận dời
      </Button>
    </View>
  );
}
