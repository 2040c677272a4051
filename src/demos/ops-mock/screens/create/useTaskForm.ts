/*
 * Holds the values for creating a task in either way and derives from them what the screen shows
 * and what the store receives. Only raw input is state; the template, owner, deadline, review flag
 * and blockers are worked out again on each render, so they can't fall out of step with it. The
 * blockers and the create function both branch on the way and build on the same shared values.
 */
import { useState } from 'react';
import {
  customTaskBlockers,
  OPS_REVIEW_AFTER_FINISH_MINUTES,
  type OpsCustomStep,
  opsMinutes,
  useOpsData,
  useOpsMockStore,
} from '../..';
import { momentIso, type OpsMoment } from '../../components';

/** A step with a key that stays the same when others are removed. */
type StepEntry = { key: number; step: OpsCustomStep };

/**
 * A new step asks for a photo and closes by itself, so its pass condition field is visible from
 * the start.
 */
const newStep = (key: number): StepEntry => ({
  key,
  step: {
    name: '',
    kind: 'danh-dau',
    important: false,
    closeMode: 'tu-dong',
    passCondition: '',
    evidenceRequired: ['anh'],
  },
});

/** "khuon": by a template; "tu-soan": by hand. */
export type CreationWay = 'khuon' | 'tu-soan';

/** The form's values. Both ways share the deadline, the owner and the review window. */
export function useTaskForm(way?: CreationWay) {
  const { templates, people } = useOpsData();
  const { createFromTemplate, createCustomTask } = useOpsMockStore.getState();
  const [templateId, setTemplateId] = useState<string>();
  const [name, setName] = useState('');
  const [roleTitle, setRoleTitle] = useState('');
  const [steps, setSteps] = useState([newStep(0)]);
  // Kept as text, because it is bound to an input. The number is derived below.
  const [reviewWindow, setReviewWindow] = useState(String(OPS_REVIEW_AFTER_FINISH_MINUTES));
  const [deadline, setDeadline] = useState<OpsMoment>({});
  const [ownerId, setOwnerId] = useState<string>();

  const template = templates.find(({ id }) => id === templateId);
  const owner = people.find(({ id }) => id === ownerId);
  const deadlineIso = momentIso(deadline) ?? '';
  const reviewAfterFinishMinutes = opsMinutes(reviewWindow);
  // The review minutes are sent in both ways, even when nothing in the task is reviewed.
  const shared = { deadlineIso, ownerId, reviewAfterFinishMinutes };
  const custom = { ...shared, name, roleTitle, steps: steps.map(({ step }) => step) };
  const isByTemplate = way === 'khuon';
  // A template carries its close mode as a whole, while a hand-written task is reviewed as soon as
  // one of its steps is.
  const isReviewed = isByTemplate
    ? template?.closeMode === 'nghiem-thu'
    : custom.steps.some(({ closeMode }) => closeMode === 'nghiem-thu');

  // Each check gives false or a message, and the filter keeps the messages. Zero minutes count as
  // missing, but only when the task is reviewed.
  const blockers = isByTemplate
    ? [
        !template && 'Chưa chọn công việc mẫu',
        !deadlineIso && 'Chưa khai hạn hoàn thành',
        isReviewed && !reviewAfterFinishMinutes && 'Chưa khai khoảng phút cho hạn nghiệm thu',
      ].filter((text) => text !== false)
    : customTaskBlockers(custom);

  // The create function relies on the blockers being empty: it asserts that templateId is set and
  // does not test it. For a hand-written task the trimmed role title wins, then the owner's title,
  // then an empty string. Typing only spaces with an owner titled "Thu ngân" therefore sends "Thu
  // ngân".
  return {
    template,
    setTemplateId,
    name,
    setName,
    roleTitle,
    setRoleTitle,
    steps,
    // Keys only rise along the list, so the last one plus 1 is free. Keys 0 and 2 are followed by
    // 3, where using the length would give 2 again.
    addStep: () => setSteps((before) => [...before, newStep(before.at(-1)!.key + 1)]),
    removeStep: (key: number) => setSteps((before) => before.filter((entry) => entry.key !== key)),
    changeStep: (key: number, change: Partial<OpsCustomStep>) =>
      setSteps((before) =>
        before.map((entry) => {
          if (entry.key !== key) return entry;
          // The change is merged before the check, so the rule holds both when important is
          // switched on and when another close mode is tapped afterwards.
          const step = { ...entry.step, ...change };
          // Important steps are always reviewed.
          return { key, step: step.important ? { ...step, closeMode: 'nghiem-thu' } : step };
        }),
      ),
    reviewWindow,
    setReviewWindow,
    isReviewed,
    deadline,
    setDeadline,
    owner,
    setOwnerId,
    blockers,
    /** Returns the new task's id. */
    create: () =>
      isByTemplate
        ? createFromTemplate({ ...shared, templateId: templateId! })
        : createCustomTask({ ...custom, roleTitle: roleTitle.trim() || (owner?.title ?? '') }),
  };
}

export type TaskForm = ReturnType<typeof useTaskForm>;
