/*
 * Runs the week copy as one screen with three steps. No step number is stored: it follows from
 * `plan`, set on leaving the first step, and `run`, set by `useCopyWeek` once a copy is done or
 * found in the roster. Choosing the weeks and a location leads to a plan, the plan starts a trial
 * run, and the copy repeats that plan with the current strategy. Going back from the check clears
 * both the trial and the plan, while the chosen weeks, location and strategy remain.
 */
import { router } from 'expo-router';
import { useState } from 'react';
import { ScrollView } from 'react-native';
import { goBack } from '@/components/goBack';
import { HrmActionBar, HrmHeader, HrmSelectSheet } from '@/components/hrm';
import { useTapGuard } from '@/components/hurriedTaps';
import { Page } from '@/components/layout';
import { useBackButton } from '@/hooks/useBackButton';
import { joinQueries } from '@/services/query/joinQueries';
import { hrmLayout } from '@/theme/hrmLayout';
import { useRouteParam } from '@/hooks/useRouteParam';
import { useMyProfileQuery, useAllSubordinatesQuery, useWorkLocationsQuery } from '../../employees/useEmployeesQueries';
import { HrmTeamAccessDenied } from '../../HrmTeamAccessDenied';
import type { ConflictStrategy } from '../../shifts/rostersApi';
import { useTeamAccess } from '../../useTeamAccess';
import { ProgressDots } from './CopyWeekParts';
import { copyWeekOptions } from './copyWeekRules';
import { CheckStep, ChooseStep, ResultStep } from './CopyWeekSteps';
import { useCopyWeek, type CopyPlan } from './useCopyWeek';

/**
 * Keyed by step. `as const` keeps each entry a pair, so that title and subtitle can be taken apart
 * by position.
 */
const HEADERS = {
  1: ['Sao chép tuần', 'Bước 1/3 — Chọn tuần'],
  2: ['Xem trước phiên sao chép', 'Bước 2/3 — Kiểm tra'],
  3: ['Hoàn tất', 'Bước 3/3'],
} as const;

const leave = () => {
  if (router.canGoBack()) goBack();
};

/** The location to copy: the one chosen here or on the roster, else the manager's own, else the first of the list. */
function useCopyLocation() {
  // `id` is taken from the first source that has one. With nothing chosen and no primary location
  // in the profile, it is the first of the list; with an empty list too, it stays undefined and
  // the continue button is disabled.
  const me = useMyProfileQuery();
  const locations = useWorkLocationsQuery();
  // An empty route parameter becomes undefined, as `??` below would accept an empty string as a
  // choice. The parameter counts only as the initial value: a later pick in the sheet replaces it.
  const [chosen, setChosen] = useState(useRouteParam('locationId') || undefined);
  const list = locations.data ?? [];
  // No location while the profile or the locations load: the default could still change.
  const isSettled = !me.isLoading && !locations.isLoading;
  const id = isSettled ? (chosen ?? me.data?.primaryLocation?.location?.id ?? list[0]?.id) : undefined;
  return {
    id,
    list,
    location: list.find((each) => each.id === id),
    choose: setChosen,
    onRetry: me.isError || locations.isError ? joinQueries(me, locations).onRetry : undefined,
  };
}

/**
 * Until the subordinates have loaded the map is empty, and rows show "Mã NV" with the first 8
 * characters of the id. `||` gives the same fallback for an empty name.
 */
function useEmployeeNames() {
  const subordinates = useAllSubordinatesQuery(useMyProfileQuery().data?.id, { relationship_type: 'all' });
  const names = new Map(subordinates.data?.map(({ id, fullName }) => [id, fullName]));
  return (employeeId: string) => names.get(employeeId) || `Mã NV ${employeeId.slice(0, 8)}`;
}

/** Copies a week's roster of one location onto a later week: choose, try out, copy, and perhaps undo. */
export function RosterCopyWeekScreen() {
  const { allowed } = useTeamAccess();
  // Computed once when the screen mounts. If midnight between Sunday and Monday passes while it is
  // open, the offered weeks don't move under the user's choice.
  const [{ sources, targets }] = useState(() => copyWeekOptions(new Date()));
  const [sourceKey, setSourceKey] = useState('prev');
  const [targetKey, setTargetKey] = useState('next');
  // Can't be missing: the initial keys prev and next exist in these lists, and the cards report
  // only keys of the same lists. Renaming a key in `copyWeekOptions` means changing the defaults
  // above too.
  const source = sources.find(({ key }) => key === sourceKey)!;
  const target = targets.find(({ key }) => key === targetKey)!;
  const place = useCopyLocation();
  const nameOf = useEmployeeNames();
  const [isPicking, setIsPicking] = useState(false);
  const [strategy, setStrategy] = useState<ConflictStrategy>('skip');
  const [plan, setPlan] = useState<CopyPlan | null>(null);
  const { trial, run, undone, isCopying, isUndoing, tryOut, forgetTrial, copy, undo } = useCopyWeek();

  // `run` is tested first because `plan` stays set after the copy; the other way round the screen
  // would remain on step 2.
  const step = run ? 3 : plan ? 2 : 1;
  // The next step's button stands where the last one's was: a second tap must not copy a week unseen.
  useTapGuard(step);
  // Forgetting the trial also outdates a request that is still under way, so its late answer can't
  // appear under the next plan.
  const backToChoice = () => {
    forgetTrial();
    setPlan(null);
  };
  const handleBack = step === 2 ? backToChoice : leave;
  // Only step 2 handles the back press itself. The other steps return false and leave it alone.
  useBackButton(() => {
    if (step !== 2) return false;
    backToChoice();
    return true;
  });
  // Has to stay below the hooks, which React needs to be called in the same order at every render,
  // whether or not access is allowed.
  if (!allowed) return <HrmTeamAccessDenied title="Sao chép tuần" />;

  // The location id is undefined while the profile or the locations load. The plan goes to
  // `tryOut` as a local value, because `plan` still holds null until the next render.
  const goToCheck = () => {
    if (!place.id) return;
    const chosen = {
      locationId: place.id,
      sourceWeekStartDate: source.mondayIso,
      targetWeekStartDate: target.mondayIso,
    };
    setPlan(chosen);
    void tryOut({ ...chosen, conflictStrategy: strategy });
  };
  const [title, subtitle] = HEADERS[step];
  // Needs an expiry time and a session id, without which the hook keeps nothing to undo. An empty
  // `undone` list is truthy, so the button also disappears after a complete undo.
  const canUndo = !undone && !!run?.answer?.undoExpiresAt && !!run.answer.sessionId;
  // The step as key mounts a new scroll view for each step, which therefore starts at the top and
  // not where the last one was left.
  return (
    <Page edges={[]} style={hrmLayout.screen}>
      <HrmHeader title={title} subtitle={subtitle} onBack={handleBack} />
      <ProgressDots current={step} />
      <ScrollView key={step} style={hrmLayout.fill} contentContainerStyle={hrmLayout.form}>
        {!plan && (
          <ChooseStep
            {...{ sources, targets, source, target }}
            onSource={setSourceKey}
            onTarget={setTargetKey}
            location={place.location}
            hasLocations={place.list.length > 0}
            onOpenLocations={() => setIsPicking(true)}
            onRetryLocations={place.onRetry}
          />
        )}
        {plan && !run && (
          <CheckStep
            {...{ plan, strategy, trial, nameOf }}
            onStrategy={(chosen) => {
              // The trial gets `chosen` directly, since `strategy` keeps its old value until the
              // next render.
              setStrategy(chosen);
              void tryOut({ ...plan, conflictStrategy: chosen });
            }}
          />
        )}
        {run && <ResultStep {...{ run, undone, nameOf }} />}
      </ScrollView>
      {step === 1 && (
        <HrmActionBar
          primary={{ testID: 'CopyWeek#continue', label: 'Tiếp tục', disabled: !place.id, onPress: goToCheck }}
        />
      )}
      {step === 2 && (
        <HrmActionBar
          secondary={{ label: 'Quay lại', onPress: backToChoice }}
          primary={{
            testID: 'CopyWeek#copy',
            label: 'Sao chép tuần',
            loading: isCopying,
            // A plan exists whenever step 2 is shown. Success sets `run` and thereby moves the
            // screen to step 3; otherwise the screen stays here.
            onPress: () => void copy({ ...plan!, conflictStrategy: strategy }),
          }}
        />
      )}
      {step === 3 && (
        <HrmActionBar
          tertiary={
            canUndo
              ? {
                  testID: 'CopyWeek#undo',
                  label: 'Hoàn tác phiên sao chép',
                  tone: 'warning',
                  loading: isUndoing,
                  onPress: () => void undo(),
                  confirm: {
                    title: 'Hoàn tác sao chép tuần',
                    message: 'Toàn bộ ca vừa tạo sẽ bị huỷ và lịch cũ (nếu ghi đè) được khôi phục. Tiếp tục?',
                    confirmLabel: 'Hoàn tác',
                  },
                }
              : undefined
          }
          primary={{ label: 'Về Phân ca', onPress: leave }}
        />
      )}
      <HrmSelectSheet
        visible={isPicking}
        title="Chọn địa điểm"
        items={place.list.map(({ id, name, address, code }) => ({ id, title: name, subtitle: address, meta: code }))}
        selectedId={place.id}
        searchable={place.list.length > 8}
        searchPlaceholder="Tìm địa điểm"
        emptyText="Chưa có địa điểm"
        onSelect={place.choose}
        onClose={() => setIsPicking(false)}
      />
    </Page>
  );
}
