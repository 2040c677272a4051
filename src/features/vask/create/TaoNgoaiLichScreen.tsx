/*
 * Runs the creation of a single task from the choice of a lane to the page of the finished task.
 * The lane decides the title, the back button and which step is drawn, while the store comes from
 * the surrounding page. Each form hands its request to its own creation hook, and both results
 * pass through the same last step, which leaves the screen. Being busy in either lane locks the
 * store picker and the way back.
 */
import { router } from 'expo-router';
import { useState } from 'react';
import { HrmAccessDenied } from '@/components/hrm';
import { useTapGuard } from '@/components/hurriedTaps';
import { useOnceInFront } from '@/hooks/useOnceInFront';
import { vaskChiTietCongViecHref } from '@/utils/routePaths';
import type { WorkTemplateRun } from '../data/newWorkApi';
import { useCreateAdhocTaskMutation, useRunWorkTemplateNowMutation } from '../data/useExtraWorkQueries';
import { useCreationStore } from '../stores/useCreationStore';
import { useVaskPermission } from '../useVaskPermission';
import { goToInitEventTaskSet } from '../vaskNavigation';
import { VASK_PERMISSIONS } from '../vaskPermissions';
import { AdhocStep } from './AdhocStep';
import { ChooseLaneStep } from './ChooseLaneStep';
import { CreationPage } from './CreationPage';
import { RunNowStep } from './RunNowStep';
import { useTaskCreation } from './useTaskCreation';

const TITLES = {
  'choose-lane': 'Tạo việc ngoài lịch',
  'run-now': 'Chạy theo khuôn có sẵn',
  adhoc: 'Tự soạn việc mới',
};

const silent = { showToastError: false };

/** Creates a single task outside the published schedule. */
export function TaoNgoaiLichScreen() {
  const { allowed, can } = useVaskPermission(VASK_PERMISSIONS.TASK_CREATE_ADHOC);
  const creationStore = useCreationStore();
  // Event sets are not a lane: their card navigates to another screen, so it needs no title here.
  const [lane, setLane] = useState<keyof typeof TITLES>('choose-lane');
  useTapGuard(lane);
  const once = useOnceInFront();
  // Kept here, not in the steps: filling in a form again after a lost answer must not create the task twice.
  const running = useTaskCreation<WorkTemplateRun & { name: string }>(
    useRunWorkTemplateNowMutation(silent).mutateAsync,
  );
  const writing = useTaskCreation(useCreateAdhocTaskMutation(silent).mutateAsync);
  // This has to stay below the hooks, because React needs the same hooks to run in every render,
  // also when access is denied.
  if (!allowed) return <HrmAccessDenied title={TITLES['choose-lane']} />;

  const isBusy = running.isBusy || writing.isBusy;
  // Without a result, the form stays open with what was typed. With an id, the new task's page
  // replaces this screen, so going back from there doesn't lead to the sent form. Without an id
  // there is no page to open, so the screen just closes.
  const goOn = async (creation: Promise<{ id?: string | null } | undefined>) => {
    const created = await creation;
    if (!created) return;
    const { id } = created;
    once(() => (id ? router.replace(vaskChiTietCongViecHref(id)) : router.back()));
  };
  // Serves both the header's back button and the form's cancel button. Ignoring it while busy
  // keeps the form on screen until the answer is there.
  const chooseLane = () => {
    if (!isBusy) setLane('choose-lane');
  };
  return (
    <CreationPage
      title={TITLES[lane]}
      onBack={lane === 'choose-lane' ? undefined : chooseLane}
      creationStore={creationStore}
      busy={isBusy}
    >
      {(locationId) => {
        const step = { locationId, onChangeLane: chooseLane, submitting: isBusy };
        if (lane === 'run-now')
          return <RunNowStep {...step} onSubmit={(run, name) => void goOn(running.create({ ...run, name }))} />;
        if (lane === 'adhoc') return <AdhocStep {...step} onSubmit={(task) => void goOn(writing.create(task))} />;
        return (
          <ChooseLaneStep
            onPickRunNow={() => setLane('run-now')}
            onPickAdhoc={() => setLane('adhoc')}
            onInitEventSet={can(VASK_PERMISSIONS.EVENT_TASK_SET_INIT) ? goToInitEventTaskSet : undefined}
          />
        );
      }}
    </CreationPage>
  );
}
