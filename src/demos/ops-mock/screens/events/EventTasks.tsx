/*
 * Lists the tasks of the chosen set and lets each be given to a person through one picker sheet
 * that all rows share. A tap on a row records its templateId, and the task is looked up from that
 * id on each render. The picked id goes to assign, and the form hook returns the result as the
 * person of the item. Leaving a task open is an entry of the picker too, turned into undefined
 * before it reaches the form.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import {
  OPS_SHOW_OTHER_TITLES,
  OPS_STATUS_LABEL,
  type OpsPerson,
  opsRoleMismatchNote,
  peopleForRoleTitle,
  useOpsData,
} from '../..';
import {
  OC,
  OPS_TEXT,
  OpsFlaggedName,
  OpsHint,
  OpsPersonRow,
  OpsPickerField,
  type OpsPickerItem,
  OpsPickerSheet,
  OpsSection,
} from '../../components';
import type { EventForm, EventItem } from './useEventForm';

/**
 * The picker identifies its entries by string id, so "nobody" needs an id as well. It must differ
 * from the id of every person, or that person could not be assigned.
 */
const NOBODY = 'khong-chon';
const UNCLAIMED = OPS_STATUS_LABEL['chua-ai-nhan'];

type Props = { items: readonly EventItem[]; assign: EventForm['assign'] };

/** The tasks of an event. Each can be assigned to a person right away. */
export function EventTasks({ items, assign }: Props) {
  // `templateId` stays when the sheet closes: its content must not change while it slides away.
  const [assigning, setAssigning] = useState({ templateId: '', isOpen: false });
  // Keeping the id instead of the item means that the sheet shows current data, such as a person
  // just assigned. If the id is not among the items, no sheet is rendered.
  const item = items.find(({ templateId }) => templateId === assigning.templateId);
  return (
    <>
      <OpsSection title={`Công việc trong bộ (${items.length})`}>
        <OpsHint style={styles.hint}>
          Muốn phân người ngay bây giờ thì chọn ở từng dòng — để trống cũng được, việc sẽ nằm chờ người nhận theo chức
          danh.
        </OpsHint>
        {items.map(({ templateId, name, important, roleTitle, person }, index) => (
          <View key={templateId} style={[styles.item, index > 0 && styles.divided]}>
            <View style={hrmLayout.row}>
              <Text weight="bold" {...OPS_TEXT.title} color={OC.grey.g600}>
                {index + 1}
              </Text>
              <View style={hrmLayout.fill}>
                <OpsFlaggedName name={name} important={important} />
                <OpsHint>{roleTitle}</OpsHint>
              </View>
            </View>
            <OpsPickerField
              padded={false}
              testID={`EventBundleScreen#assign-${templateId}`}
              placeholder={`${UNCLAIMED} · ${roleTitle}`}
              value={person && `${person.name} · ${person.title}`}
              warning={
                person && person.title !== roleTitle
                  ? opsRoleMismatchNote(person.name, person.title, roleTitle)
                  : undefined
              }
              onPress={() => setAssigning({ templateId, isOpen: true })}
            />
          </View>
        ))}
      </OpsSection>
      {item && (
        <PersonSheet
          item={item}
          visible={assigning.isOpen}
          onClose={() => setAssigning({ ...assigning, isOpen: false })}
          onSelect={(id) => assign(item.templateId, id === NOBODY ? undefined : id)}
        />
      )}
    </>
  );
}

/**
 * The search text joins name and title, so that either can serve to find a person.
 */
const choiceOf = (person: OpsPerson): OpsPickerItem => ({
  id: person.id,
  search: `${person.name} ${person.title}`,
  render: <OpsPersonRow person={person} />,
});

/**
 * onSelect passes on the raw id of the entry, which can be NOBODY. Translating it is the job of
 * EventTasks.
 */
type SheetProps = { item: EventItem; visible: boolean; onClose: () => void; onSelect: (id: string) => void };

/**
 * Builds the entries in two groups: the nobody entry and the matching people make up the main
 * list, and everyone in others goes behind the extra label.
 */
function PersonSheet({ item: { templateId, name, roleTitle, person }, visible, onClose, onSelect }: SheetProps) {
  // People in others can be chosen as well. A title that differs from roleTitle does not block the
  // assignment; it only makes the row show the mismatch note.
  const { matching, others } = peopleForRoleTitle(useOpsData(), roleTitle);
  // This entry comes first and counts as selected while the task has no person, so clearing an
  // assignment is an ordinary selection. Choosing it sends 'khong-chon', EventTasks turns that
  // into undefined, and assign then removes the task from the assignments.
  const nobody: OpsPickerItem = {
    id: NOBODY,
    search: UNCLAIMED,
    render: (
      <>
        <Text weight="bold" {...OPS_TEXT.title} color={OC.text.primary}>
          {UNCLAIMED}
        </Text>
        <OpsHint>{`Ai giữ chức danh ${roleTitle} cũng nhận được`}</OpsHint>
      </>
    ),
  };
  return (
    <OpsPickerSheet
      visible={visible}
      onClose={onClose}
      resetKey={templateId}
      title="Chọn người thực hiện"
      subtitle={`${name} — đang hiện người giữ chức danh ${roleTitle}`}
      searchPlaceholder="Tìm theo tên"
      selectedId={person?.id ?? NOBODY}
      onSelect={onSelect}
      testIDPrefix="EventBundleScreen#people"
      items={[nobody, ...matching.map(choiceOf)]}
      more={{ label: OPS_SHOW_OTHER_TITLES, groupLabel: 'Người khác chức danh', items: others.map(choiceOf) }}
    />
  );
}

const styles = StyleSheet.create({
  hint: { paddingHorizontal: 16, paddingTop: 12 },
  item: { paddingHorizontal: 16, paddingTop: 12, paddingBottom: 4 },
  divided: { borderTopWidth: 1, borderTopColor: OC.divider },
});
