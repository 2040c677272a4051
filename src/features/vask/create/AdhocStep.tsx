/*
 * Lets somebody write a one-off task by hand: a name, checklist items, a deadline and either a
 * responsible person or a job title. The form's values live here, and the cards and sheets report
 * changes back into them. The values are tested as they change; what passes becomes `accepted`,
 * which enables the submit button and is the source of the request. The sheets stand outside the
 * form and are steered by small states of their own. Checklist items are addressed by key, not by
 * position, so that changes and removals reach the right card.
 */
import { useCallback, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CButton } from '@/components/CButton';
import { HrmCallout, HrmFormField, HrmSelectField, HrmSelectSheet, TextInput } from '@/components/hrm';
import { SteadyRows } from '@/components/SteadyRows';
import { VaskFormSection } from '@/components/vask';
import { joinQueries } from '@/services/query/joinQueries';
import { hrmLayout } from '@/theme/hrmLayout';
import type { AdhocTask } from '../data/newWorkApi';
import { useJobTitleOptionsQuery, useMeasurementUnitOptionsQuery } from '../data/useExtraWorkQueries';
import { AssigneePickerField } from './AssigneePickerField';
import { AssigneePickerSheet } from './AssigneePickerSheet';
import { ChecklistItemCard, type KeyedItem } from './ChecklistItemCard';
import { CreationForm } from './CreationForm';
import { DeadlineSection } from './DeadlineSection';
import { DigitsField } from './DigitsField';
import { formBlockers } from './formBlockers';
import {
  adhocTaskOf,
  adhocTaskSchema,
  adhocToTest,
  type ChecklistItemValues,
  emptyAdhocChecklistItem,
  emptyAdhocTask,
  needsApproval,
} from './newTaskRules';
import type { LaneProps } from './RunNowStep';
import { useLiveForm } from './useLiveForm';
import { useOfStore } from './useOfStore';
import { useStorePeople } from './useStorePeople';

/**
 * Counted for the whole module, so that two items never share a key, even across several mounted
 * forms. It only goes up: the key of a removed item is not used again.
 */
let lastKey = 0;
/**
 * Each call uses up a key, so this is called when an item is really made: once for the first item,
 * then for each press of the add button.
 */
const newItem = (): KeyedItem => ({ ...emptyAdhocChecklistItem(), key: ++lastKey });

/** A task written by hand, for what no template covers. */
export function AdhocStep({ locationId, onSubmit, onChangeLane, submitting }: LaneProps<AdhocTask>) {
  // The picker field and the picker sheet below get this same object. The field opens the sheet
  // through it, and the sheet reads from it whether to show.
  const people = useStorePeople(locationId);
  const titles = useJobTitleOptionsQuery();
  const units = useMeasurementUnitOptionsQuery();
  const [isPickingTitle, setIsPickingTitle] = useState(false);
  /** The item for which a unit is being chosen. */
  const [measuring, setMeasuring] = useState<number>();
  // The third function shapes the values before they are tested. It looks the chosen person up in
  // the store's list, so an id that the list doesn't contain is tested as no person at all, just
  // as the field then shows nobody.
  const form = useLiveForm(
    adhocTaskSchema,
    () => ({ ...emptyAdhocTask(), checklist: [newItem()] }),
    (values) => ({ ...adhocToTest(values), assigneeId: people.find(values.assigneeId)?.id }),
  );
  const { values, accepted, tested, errorOf, change, put } = form;
  const assignee = people.find(values.assigneeId);
  // The chosen person comes from one store's list, so the callback given along with the store's id
  // empties that choice.
  useOfStore(locationId, () => put({ assigneeId: undefined }));

  // Stable functions, so that typing in one item rerenders no other.
  const changeItem = useCallback(
    (key: number, changed: Partial<ChecklistItemValues>) =>
      put(({ checklist }) => ({
        checklist: checklist.map((item) => (item.key === key ? { ...item, ...changed } : item)),
      })),
    [put],
  );
  // The last item can't be removed, because its card gets `isOnly` and then draws no remove
  // button. The function itself doesn't check this.
  const removeItem = useCallback(
    (key: number) => put(({ checklist }) => ({ checklist: checklist.filter((item) => item.key !== key) })),
    [put],
  );
  // Looked up afresh on each render, so the unit sheet shows the item's present unit and closes if
  // the item is gone. If a unit is chosen before any limit was typed, `min` and `max` start as
  // empty text: choosing "°C" gives { min: '', max: '', unit: '°C' }.
  const measured = values.checklist.find(({ key }) => key === measuring);
  const title = titles.data?.find(({ id }) => id === values.eligibleJobTitleId);
  // Opening the sheet doubles as a retry after a failed load. The sheet opens at once and shows
  // the state of the query meanwhile.
  const openTitles = () => {
    if (titles.isError) void titles.refetch();
    setIsPickingTitle(true);
  };
  // Only these two are taken out, as they are the dependencies of `openUnits`. With the whole
  // query result as a dependency, each change in it would make a new function and redraw the
  // memoized cards.
  const { isError: hasNoUnits, refetch: fetchUnits } = units;
  const openUnits = useCallback(
    (key: number) => {
      // The same retry as for job titles. The key is stored rather than the item, which would be
      // out of date after the next change.
      if (hasNoUnits) void fetchUnits();
      setMeasuring(key);
    },
    [hasNoUnits, fetchUnits],
  );
  return (
    <>
      <CreationForm
        blockedTitle="Chưa tạo được"
        blockers={formBlockers(tested)}
        secondary={{ label: 'Huỷ', disabled: submitting, onPress: onChangeLane }}
        primary={{
          testID: 'newTask#submit',
          label: 'Tạo',
          loading: submitting,
          disabled: !accepted,
          // The request is built from the accepted values, not from the raw ones on screen. The
          // store is added here, since it isn't part of the form, and the name goes along as a
          // second argument.
          onPress: () => accepted && onSubmit(adhocTaskOf(accepted, locationId), accepted.name),
        }}
      >
        <VaskFormSection title="Việc phát sinh">
          <HrmFormField required label="Tên việc" error={errorOf('name')}>
            <TextInput
              placeholder="VD: Sửa vòi nước rò rỉ khu vệ sinh"
              value={values.name}
              onChangeText={(name) => change({ name })}
            />
          </HrmFormField>
        </VaskFormSection>
        <SteadyRows>
          {values.checklist.map((item, index) => (
            <ChecklistItemCard
              key={item.key}
              item={item}
              index={index}
              isOnly={values.checklist.length === 1}
              onChange={changeItem}
              onRemove={removeItem}
              onOpenUnitSheet={openUnits}
              unitLoading={units.isLoading}
              unitLoadFailed={units.isError && !units.data}
            />
          ))}
        </SteadyRows>
        <View style={styles.more}>
          <CButton
            fullWidth
            variant="outline"
            title="+ Thêm đầu việc"
            accessibilityLabel="Thêm đầu việc"
            style={styles.add}
            onPress={() => put(({ checklist }) => ({ checklist: [...checklist, newItem()] }))}
          />
        </View>
        <DeadlineSection values={values} onChange={change} errorOf={errorOf} />
        <VaskFormSection title="Người chịu trách nhiệm">
          <AssigneePickerField people={people} value={assignee} onClear={() => change({ assigneeId: undefined })} />
          {!assignee && (
            <HrmSelectField
              testID="newTask#jobTitle"
              label="Hoặc chọn chức danh cho diện chưa ai nhận"
              leadingIcon="briefcase"
              value={title && { title: title.name }}
              placeholder={titles.isLoading ? 'Đang tải…' : 'Chọn chức danh'}
              disabled={titles.isLoading}
              error={errorOf('eligibleJobTitleId')}
              onPress={openTitles}
            />
          )}
          {!assignee && titles.isError && !titles.data && (
            <HrmCallout tone="warning" icon="cloud-offline">
              Không tải được danh sách chức danh — chọn người chịu trách nhiệm hoặc thử lại sau.
            </HrmCallout>
          )}
        </VaskFormSection>
        {needsApproval(values.checklist) && (
          <VaskFormSection title="Hạn nghiệm thu">
            <DigitsField
              required
              testID="newTask#approvalMinutes"
              label="Phút sau khi báo xong"
              placeholder="VD: 120"
              value={values.approvalDueAtMinutes}
              onChange={(approvalDueAtMinutes) => change({ approvalDueAtMinutes })}
              error={errorOf('approvalDueAtMinutes')}
            />
          </VaskFormSection>
        )}
      </CreationForm>
      <HrmSelectSheet
        visible={isPickingTitle}
        title="Chọn chức danh"
        searchable
        searchPlaceholder="Tìm theo tên"
        items={(titles.data ?? []).map(({ id, name }) => ({ id, title: name }))}
        selectedId={values.eligibleJobTitleId}
        emptyText="Chưa có chức danh nào"
        state={joinQueries(titles)}
        onSelect={(eligibleJobTitleId) => change({ eligibleJobTitleId })}
        onClose={() => setIsPickingTitle(false)}
      />
      <HrmSelectSheet
        visible={!!measured}
        title="Chọn đơn vị đo"
        items={(units.data ?? []).map(({ name }) => ({ id: name, title: name }))}
        selectedId={measured?.acceptableRange?.unit}
        emptyText="Chưa có đơn vị đo nào trong danh mục"
        state={joinQueries(units)}
        onSelect={(unit) =>
          measured &&
          changeItem(measured.key, { acceptableRange: { min: '', max: '', ...measured.acceptableRange, unit } })
        }
        onClose={() => setMeasuring(undefined)}
      />
      <AssigneePickerSheet
        people={people}
        selectedId={values.assigneeId}
        onSelect={(assigneeId) => change({ assigneeId })}
      />
    </>
  );
}

const styles = StyleSheet.create({ more: { ...hrmLayout.inset, marginBottom: 12 }, add: { borderStyle: 'dashed' } });
