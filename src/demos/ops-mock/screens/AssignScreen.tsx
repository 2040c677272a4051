/*
 * Lets someone with the assigning role pick a person for a task, optionally with a later start or
 * a new deadline. AssignScreen checks the role and the task, and Assignment holds the form. What
 * is typed stays in local state; the times and the blockers are derived from it on every render,
 * and the store changes only on confirmation. The lists follow the search, while the chosen person
 * is found independently of it.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useBackOnce } from '@/hooks/useBackOnce';
import { hrmLayout } from '@/theme/hrmLayout';
import { useRouteParam } from '@/hooks/useRouteParam';
import {
  OPS_CLOSE_MODE_LABEL,
  OPS_ROLE_MISMATCH_TITLE,
  OPS_SHOW_OTHER_TITLES,
  type OpsPerson,
  opsRoleMismatchNote,
  type OpsTask,
  opsWhen,
  peopleForRoleTitle,
  useHasOpsRole,
  useOpsData,
  useOpsMockStore,
  useOpsTask,
} from '..';
import {
  momentIso,
  OpsChoiceRow,
  OpsExpandRow,
  OpsForm,
  OpsGroupLabel,
  OpsHead,
  OpsHint,
  OpsInfoLine,
  OpsInput,
  OpsMissingScreen,
  type OpsMoment,
  OpsMomentFields,
  OpsMoreInfo,
  OpsNote,
  OpsPersonRow,
  OpsScreen,
  OpsSection,
  OpsToggleRow,
} from '../components';
import { goOpsBack } from '../opsNavigation';

/** Assigns a task to a person, for now or for later. */
export function AssignScreen() {
  // Both hooks run before the first return, because React needs the same hooks in the same order
  // on every render.
  const mayAssign = useHasOpsRole('giao-viec');
  const task = useOpsTask(useRouteParam('id'));
  if (!mayAssign)
    return (
      <OpsMissingScreen
        title="Giao việc"
        message="Bạn không giữ vai giao công việc"
        description="Đổi vai ở thanh vai demo để mở màn Giao việc."
      />
    );
  // The form is a component of its own so that its hooks only run once there is a task, and `task`
  // is never undefined inside it.
  return task ? (
    <Assignment task={task} />
  ) : (
    <OpsMissingScreen title="Giao việc" icon="solar:inbox-bold-duotone" message="Không tìm thấy công việc" />
  );
}

function Assignment({ task }: { task: OpsTask }) {
  const data = useOpsData();
  // The store's action takes only the id and the assignment, unlike the rule of the same name,
  // which also needs the data, the assigner's name and the time.
  const assignTask = useOpsMockStore((state) => state.assignTask);
  const back = useBackOnce();
  // Keeps the id, not the person, so the details shown come from the current data.
  const [personId, setPersonId] = useState<string>();
  const [search, setSearch] = useState('');
  const [showsOthers, setShowsOthers] = useState(false);
  const [isForLater, setIsForLater] = useState(false);
  const [isNewDeadline, setIsNewDeadline] = useState(false);
  const [start, setStart] = useState<OpsMoment>({});
  // Used both for a later start and for a new deadline, so switching between the two keeps what was chosen.
  const [deadline, setDeadline] = useState<OpsMoment>({});

  const { id, name, ownerId, ownerName, roleTitle } = task;
  const { people, shift } = data;
  // Looked up among all people, because a search may hide the chosen person.
  const person = people.find((each) => each.id === personId);
  // A person with another title can be assigned; this only brings up a warning. It also keeps the
  // list of other titles open as long as such a person is chosen.
  const isMismatch = !!person && person.title !== roleTitle;
  // Case and outer spaces don't matter, but accents do: " Dũng " searches for "dũng". An empty
  // query matches everyone, since every string includes the empty one.
  const query = search.trim().toLowerCase();
  const found = (among: readonly OpsPerson[]) => among.filter((each) => each.name.toLowerCase().includes(query));
  const candidates = peopleForRoleTitle(data, roleTitle);
  const matching = found(candidates.matching);
  const others = found(candidates.others);

  // A start that was filled in is ignored once the switch for later is off, though it stays in the
  // state and returns with the switch.
  const startIso = isForLater ? momentIso(start) : undefined;
  // With both switches off this is undefined, and the assignment keeps the task's deadline.
  // Assigning for later needs a deadline even if the reset switch is off.
  const deadlineIso = isForLater || isNewDeadline ? momentIso(deadline) : undefined;
  // The conditions exclude each other, so at most one message shows. Conditions that don't apply
  // leave `false` in the list, and the filter removes it.
  const blockers = [
    isForLater && !(startIso && deadlineIso) && 'Giao trước cần đủ cả thời điểm bắt đầu và hạn hoàn thành.',
    !isForLater && isNewDeadline && !deadlineIso && 'Đặt lại hạn cần đủ cả ngày và giờ hết hạn.',
  ].filter((text) => text !== false);

  const confirm = () => {
    // back() runs first and its answer decides whether the task is assigned, so a second tap while
    // the screen is closing doesn't assign again. The order matters: assigning first would write
    // to the store on every tap.
    if (person && back()) assignTask(id, { personId: person.id, startIso, deadlineIso });
  };
  // Used by both lists, so there is one choice across them and pressing another row replaces it.
  const row = (each: OpsPerson) => (
    <OpsChoiceRow
      key={each.id}
      testID={`AssignScreen#person-${each.id}`}
      selected={each.id === personId}
      onPress={() => setPersonId(each.id)}
    >
      <OpsPersonRow person={each} roleTitle={roleTitle} />
    </OpsChoiceRow>
  );
  // The two places edit the same `deadline` and differ only in their test ids. They are never
  // shown together, because isForLater picks one branch.
  const deadlineFields = (place: 'deadline' | 'resetDeadline') => (
    <OpsMomentFields
      required
      day={{ label: 'Ngày hết hạn', testID: `AssignScreen#${place}Day` }}
      time={{ label: 'Giờ hết hạn', testID: `AssignScreen#${place}Time` }}
      value={deadline}
      onChange={setDeadline}
    />
  );

  // The title and the button follow `ownerId`: with a holder this is a change of person, otherwise
  // a first assignment. The button is disabled only while nobody is chosen; incomplete times go to
  // the form as blockers, with a text saying what is missing. The warning about a person who left
  // depends on `droppedFromShift`, which the assignment rule clears, so it no longer shows once
  // the task has a new holder.
  return (
    <OpsScreen title={ownerId ? 'Đổi người' : 'Giao việc'}>
      <OpsForm
        secondary={{ label: 'Huỷ bỏ', onPress: goOpsBack }}
        primary={{
          testID: 'AssignScreen#confirm',
          label: ownerId ? 'Xác nhận đổi người' : 'Xác nhận giao',
          disabled: !person,
          onPress: confirm,
        }}
        blockers={blockers}
        blockedTitle="Chưa giao được"
      >
        <OpsHead name={name}>
          <OpsHint>{`Hạn ${opsWhen(task.deadlineIso, shift.startIso)} · ${ownerName ?? `chưa ai nhận (${roleTitle})`}`}</OpsHint>
        </OpsHead>
        <OpsMoreInfo testID="AssignScreen#moreInfo">
          <OpsInfoLine label="Chức danh thực hiện" value={roleTitle} />
          <OpsInfoLine label="Cách đóng" value={OPS_CLOSE_MODE_LABEL[task.closeMode]} last />
        </OpsMoreInfo>
        {task.droppedFromShift && (
          <OpsNote tone="warning" title="Giao lại việc của người vắng">
            {`${ownerName} đã rời ca khi việc chưa xong. ` +
              'Hạn hoàn thành GIỮ NGUYÊN trừ khi bạn đặt lại — mọi lần đặt lại đều được ghi lại.'}
          </OpsNote>
        )}
        {!!ownerId && (
          <OpsNote>Kết quả và bằng chứng đã có vẫn ghi tên người làm cũ. Lần đổi này ghi rõ ai đổi và lúc nào.</OpsNote>
        )}

        <OpsGroupLabel title="Chọn người" count={matching.length} />
        <View style={styles.people}>
          <OpsInput
            testID="AssignScreen#search"
            accessibilityLabel="Tìm theo tên"
            placeholder="Tìm theo tên (kể cả người ngoài ca)"
            value={search}
            onChangeText={setSearch}
          />
          <OpsHint>{`Đang hiện người giữ chức danh ${roleTitle}, trong ca lên trước.`}</OpsHint>
          {matching.map(row)}
          {matching.length === 0 && (
            <OpsHint>{query ? 'Không có ai khớp tên đã tìm.' : `Không ai đang giữ chức danh ${roleTitle}.`}</OpsHint>
          )}
          {showsOthers || isMismatch ? (
            <>
              <OpsGroupLabel title="Người khác chức danh" count={others.length} padded={false} />
              {others.map(row)}
              {others.length === 0 && <OpsHint>Không có ai khớp tên đã tìm.</OpsHint>}
            </>
          ) : (
            <OpsExpandRow
              testID="AssignScreen#showOthers"
              label={OPS_SHOW_OTHER_TITLES}
              onPress={() => setShowsOthers(true)}
            />
          )}
        </View>
        {isMismatch && (
          <OpsNote tone="warning" title={OPS_ROLE_MISMATCH_TITLE}>
            {opsRoleMismatchNote(person.name, person.title, roleTitle)}
          </OpsNote>
        )}

        <OpsSection title="Thời điểm giao">
          <OpsToggleRow
            testID="AssignScreen#toggleFuture"
            label="Giao trước cho một thời điểm tương lai"
            value={isForLater}
            onChange={setIsForLater}
          />
          <View style={[hrmLayout.inset, styles.hint]}>
            <OpsHint>
              {isForLater
                ? 'Hạn tính theo thời điểm bạn khai, KHÔNG theo khung ca nào. Việc hiện ở khối Sắp tới của người được giao.'
                : 'Giao ngay trong ca — hạn giữ nguyên như hiện tại.'}
            </OpsHint>
          </View>
          {isForLater ? (
            <>
              <OpsMomentFields
                required
                day={{ label: 'Ngày bắt đầu', testID: 'AssignScreen#startDay' }}
                time={{ label: 'Giờ bắt đầu', testID: 'AssignScreen#startTime' }}
                value={start}
                onChange={setStart}
              />
              {deadlineFields('deadline')}
            </>
          ) : (
            <>
              <OpsToggleRow
                testID="AssignScreen#toggleResetDeadline"
                label="Đặt lại hạn hoàn thành"
                value={isNewDeadline}
                onChange={setIsNewDeadline}
              />
              {isNewDeadline && deadlineFields('resetDeadline')}
            </>
          )}
        </OpsSection>
      </OpsForm>
    </OpsScreen>
  );
}

const styles = StyleSheet.create({
  people: { gap: 8, marginHorizontal: 16, marginBottom: 8 },
  hint: { marginBottom: 8 },
});
