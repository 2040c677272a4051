/*
 * Lets a user with the right role start all tasks of an event in one go. The values and their
 * rules sit in useEventForm, and this screen lays them out and keeps only whether the picker is
 * open. Choosing a set makes its items available, and these bring in the task list and the
 * deadline section, so both are absent until then. When no blockers remain, a note sums up what
 * will be made, and the confirm button passes form.create to openMade, which is set up with
 * goOpsBundle.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/components/hrm';
import { useHasOpsRole, useOpsData } from '../..';
import {
  OC,
  OPS_TEXT,
  OpsChipField,
  OpsChoiceChips,
  OpsForm,
  OpsHint,
  OpsInput,
  OpsMissingScreen,
  OpsMomentFields,
  OpsNote,
  OpsPickerField,
  OpsPickerSheet,
  OpsReviewWindow,
  OpsScreen,
  OpsSection,
  useOpenMade,
} from '../../components';
import { goOpsBack, goOpsBundle } from '../../opsNavigation';
import { EventDeadlines } from './EventDeadlines';
import { EventTasks } from './EventTasks';
import { useEventForm } from './useEventForm';

const TITLE = 'Khởi tạo bộ sự kiện';

/** Creates all tasks of an event at once. */
export function EventBundleScreen() {
  // The same role decides whether the way chooser shows its event card. It is checked here as
  // well, because the screen has its own route and can be reached without that card.
  const mayStart = useHasOpsRole('khoi-tao-bo');
  const { eventTemplates, shift } = useOpsData();
  // Called before the role is checked, like the other hooks, so that their order is the same on
  // each render.
  const form = useEventForm();
  // The only state kept in this component. The chosen set itself belongs to the form, so closing
  // the picker does not affect it.
  const [isChoosing, setIsChoosing] = useState(false);
  const openMade = useOpenMade(goOpsBundle);
  // The refusal comes after the last hook. Moving it higher would make the number of hooks depend
  // on the role.
  if (!mayStart)
    return (
      <OpsMissingScreen
        title={TITLE}
        message="Bạn không giữ vai khởi tạo bộ"
        description="Đổi vai ở thanh vai demo để mở màn này."
      />
    );

  // Both set and items are undefined while no set is chosen, hence the optional access below.
  const { set, items, blockers, eventTimeIso } = form;
  // Counts the items that already have a person. With 5 items and 2 people given, the closing note
  // says that 5 tasks will be made and 2 of them are already assigned. A count of 0 leaves that
  // phrase out instead of printing a zero.
  const given = items?.filter(({ person }) => person).length;
  // The place chips work with two strings, while the form stores a boolean, so the value is
  // translated in both directions. At the store, the place is shown as plain text and only a
  // customer's place is typed in. The picker's search text joins the set's name with the names of
  // its tasks, so a set can also be found by a task that it contains.
  return (
    <OpsScreen title={TITLE}>
      <OpsForm
        secondary={{ label: 'Huỷ bỏ', onPress: goOpsBack }}
        primary={{
          testID: 'EventBundleScreen#create',
          label: 'Xác nhận khởi tạo',
          // Handed over uncalled, so that nothing is created during a render. The id that openMade
          // passes on must be that of the new set, as goOpsBundle is its target.
          onPress: () => openMade(form.create),
        }}
        blockers={blockers}
        blockedTitle="Chưa khởi tạo được"
      >
        <OpsSection title="Bộ công việc mẫu theo sự kiện">
          <OpsPickerField
            testID="EventBundleScreen#pickTemplate"
            label="Bộ công việc mẫu"
            placeholder="Chọn bộ theo sự kiện"
            value={set && `${set.name} · ${set.items.length} công việc`}
            hint="Danh sách chỉ gồm bộ đang hiệu lực và vận hành được tại cửa hàng của bạn."
            onPress={() => setIsChoosing(true)}
          />
        </OpsSection>
        {items && <EventTasks items={items} assign={form.assign} />}
        <OpsSection title="Thời gian và địa điểm">
          <OpsMomentFields
            required
            day={{ label: 'Ngày sự kiện', testID: 'EventBundleScreen#day' }}
            time={{ label: 'Giờ sự kiện', testID: 'EventBundleScreen#time' }}
            value={form.moment}
            onChange={form.setMoment}
          />
          <OpsChipField required label="Địa điểm">
            <OpsChoiceChips
              items={[
                { value: 'cua-hang', label: 'Tại cửa hàng' },
                { value: 'khach', label: 'Địa điểm của khách' },
              ]}
              value={form.isAtStore ? 'cua-hang' : 'khach'}
              onChange={(place) => form.setIsAtStore(place === 'cua-hang')}
            />
            {form.isAtStore ? (
              <OpsHint>{shift.storeName}</OpsHint>
            ) : (
              <OpsInput
                testID="EventBundleScreen#guestPlace"
                accessibilityLabel="Địa điểm của khách"
                placeholder="Nhập địa điểm của khách"
                value={form.guestPlace}
                onChangeText={form.setGuestPlace}
              />
            )}
          </OpsChipField>
        </OpsSection>
        {items && <EventDeadlines items={items} eventTimeIso={eventTimeIso} changeAnchor={form.changeAnchor} />}
        {form.isReviewed && (
          <OpsReviewWindow
            testID="EventBundleScreen#reviewAfter"
            value={form.reviewWindow}
            onChange={form.setReviewWindow}
          >
            Bộ có việc đi đường nghiệm thu — hạn duyệt tính từ lúc người thực hiện bấm Xong việc.
          </OpsReviewWindow>
        )}
        {blockers.length === 0 && (
          <OpsNote title="Xác nhận khởi tạo">
            {`${items?.length} công việc sẽ được tạo và gắn vào một bộ, ghi rõ ai khởi tạo` +
              (given ? `, trong đó ${given} đã giao sẵn` : '') +
              '. Khởi tạo cùng bộ lần nữa cho tiệc khác thì thành bộ riêng, không lẫn.'}
          </OpsNote>
        )}
      </OpsForm>
      <OpsPickerSheet
        visible={isChoosing}
        onClose={() => setIsChoosing(false)}
        title="Chọn bộ công việc mẫu"
        subtitle={`${eventTemplates.length} bộ đang hiệu lực tại ${shift.storeName}`}
        searchPlaceholder="Tìm theo tên bộ"
        selectedId={set?.id}
        onSelect={form.chooseSet}
        testIDPrefix="EventBundleScreen#picker"
        items={eventTemplates.map(({ id, name, items: tasks }) => ({
          id,
          search: [name, ...tasks.map((task) => task.name)].join(' '),
          render: (
            <View style={styles.set}>
              <Text weight="semibold" {...OPS_TEXT.title} color={OC.text.primary}>
                {name}
              </Text>
              <OpsHint>{`${tasks.length} công việc trong bộ`}</OpsHint>
            </View>
          ),
        }))}
      />
    </OpsScreen>
  );
}

const styles = StyleSheet.create({ set: { gap: 2 } });
