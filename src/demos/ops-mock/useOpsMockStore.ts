/*
 * Keeps the ops demo's scenario, the user's roles and the latest message in one persisted store,
 * with hooks that read from it. Most actions hand a rule function to `play`, which runs it on the
 * current data, saves the result, advances the demo clock and sets the message. The rules do the
 * work on the data, while the actions here supply the current user and time and word the message.
 * Toggles, role changes and the reset write to the store directly, so they don't tick the clock.
 * On loading, stored data is used only if its version and day fit.
 */
import { persistedState } from '@/services/storage';
import { withToggled } from '@/utils/withToggled';
import { create } from 'zustand';
import { persist } from 'zustand/middleware';
import type { OpsMockData, OpsRole, OpsTask } from './opsTypes';
import {
  cancelInstantiation,
  instantiateEventBundle,
  keepTaskOutOfBundle,
  type OpsEventBundleInput,
  type OpsEventMove,
  rescheduleBundle,
  syncBundleStatus,
} from './rules/bundleRules';
import { createCustomTask, createFromTemplate, type OpsCustomTask, type OpsTemplateRun } from './rules/creationRules';
import { type OpsReviewInput, reviewTask } from './rules/reviewRules';
import { closeShift, dropPersonFromShift } from './rules/shiftRules';
import {
  addEvidence,
  amendEvidence,
  finishTask,
  type OpsFinish,
  type OpsNewEvidence,
  type OpsStepAnswer,
  type OpsStepInput,
  recordStepResult,
} from './rules/stepRules';
import {
  assignTask,
  cancelTask,
  claimTask,
  findTask,
  isoOf,
  ms,
  type OpsAssignment,
  personName,
  returnTask,
} from './rules/taskRules';
import { buildSeed } from './seed/buildSeed';

const STORAGE_KEY = 'ops-tasks-mock-storage';
/** Stored data of another version is replaced by a new scenario. */
const VERSION = 8;

/**
 * A new scenario starts with all of these switched on.
 */
const ALL_ROLES: readonly OpsRole[] = ['thuc-hien', 'giao-viec', 'nghiem-thu', 'quyen-huy', 'khoi-tao-bo'];

/**
 * The part of the state that goes to storage. A field added here must also be added to
 * `partialize` below, or it is lost on a restart.
 */
type Saved = {
  data: OpsMockData;
  roles: readonly OpsRole[];
  /** The message about the last action. The home shows it as a toast. */
  lastMessage: string | null;
};

type OpsMockState = Saved & {
  claimTask: (taskId: string) => void;
  returnTask: (taskId: string) => void;
  assignTask: (taskId: string, assignment: OpsAssignment) => void;
  /**
   * The only action that lets the caller name who did it; without `byName` the current user is
   * taken.
   */
  recordStepResult: (taskId: string, input: OpsStepInput & { byName?: string }) => OpsStepAnswer;
  addEvidence: (taskId: string, stepId: string, evidence: OpsNewEvidence) => void;
  amendEvidence: (taskId: string, stepId: string, evidenceId: string, evidence: OpsNewEvidence, reason: string) => void;
  finishTask: (taskId: string) => OpsFinish;
  /** Returns the id of the correction task if the review failed. */
  reviewTask: (taskId: string, input: OpsReviewInput) => string | undefined;
  cancelTask: (taskId: string, reason: string) => void;
  /** These three return the new record's id, or "" if the template doesn't exist. */
  createFromTemplate: (input: OpsTemplateRun) => string;
  createCustomTask: (input: OpsCustomTask) => string;
  instantiateEventBundle: (input: OpsEventBundleInput) => string;
  /**
   * The first list holds the tasks cancelled at once, the second those that still wait for the
   * user's decision.
   */
  cancelInstantiation: (
    bundleId: string,
    reason: string,
  ) => { autoCancelledIds: string[]; pendingDecisionIds: string[] };
  rescheduleBundle: (bundleId: string, move: OpsEventMove) => { movedIds: string[]; keptIds: string[] };
  keepTaskOutOfBundle: (taskId: string, deadlineIso?: string) => void;
  dropPersonFromShift: (personId: string) => void;
  closeShift: () => void;
  toggleDutyManager: () => void;
  setRoles: (roles: readonly OpsRole[]) => void;
  toggleRole: (role: OpsRole) => void;
  clearMessage: () => void;
  resetDemo: () => void;
};

/**
 * Builds the scenario anew on each call, so a reset never brings back data that actions have
 * changed.
 */
const newState = (lastMessage: string | null = null): Saved => ({ data: buildSeed(), roles: ALL_ROLES, lastMessage });
const resetState = () => newState('Đã đặt lại dữ liệu demo.');

/**
 * Stored data can have any shape, hence the optional steps. The first ten characters of an ISO
 * text are its date as written, with no conversion between time zones.
 */
const dayOf = (data?: Partial<OpsMockData>) => data?.shift?.startIso?.slice(0, 10);

/** The scenario belongs to one day. Stored data of another day is replaced by a new scenario. */
function withStored(stored: Saved | undefined, state: OpsMockState): OpsMockState {
  // Nothing has been stored yet, as on the first start, so the scenario just built stays.
  if (!stored) return state;
  // Spreading `state` first keeps the actions, which storage can't hold. The stored fields or the
  // reset then replace data, roles and message together.
  return { ...state, ...(dayOf(stored.data) === dayOf(state.data) ? stored : resetState()) };
}

/**
 * Goes through milliseconds, so hours and days carry over: 03:59 becomes 04:00.
 */
const tick = (nowIso: string) => isoOf(ms(nowIso) + 60_000);

/**
 * For actions that may change a task's status, so that its bundle's status follows. It must get
 * the data after the change. A task that is unknown or has no bundle leaves the data as it is.
 */
function withBundleInStep(data: OpsMockData, taskId: string): OpsMockData {
  const bundleId = findTask(data, taskId)?.bundleId;
  return bundleId ? syncBundleStatus(data, bundleId) : data;
}

/**
 * What a rule hands to `play`. Further fields, such as a new task's id, pass through to the
 * action's caller.
 */
type Played = { data: OpsMockData; message: string | null; isRefused?: boolean };

/**
 * Applies a rule at the demo's time, then moves the clock by a minute, even if the rule had no effect. Only a rejected
 * step result leaves the clock as it is.
 */
function play<Answer extends Played>(rule: (data: OpsMockData, nowIso: string, byName: string) => Answer): Answer {
  // The store is defined further down. That works because `play` runs only when an action is
  // called, after the module has loaded.
  const { data: before } = useOpsMockStore.getState();
  const answer = rule(before, before.nowIso, personName(before, before.currentUserId));
  // The new time is counted from `before`, so a `nowIso` set by a rule would be overwritten. A
  // refusal keeps the same object, so components that select `data` don't render again.
  const data = answer.isRefused ? before : { ...answer.data, nowIso: tick(before.nowIso) };
  // Roles stay, as `setState` merges. A null message also clears the one from the previous action.
  useOpsMockStore.setState({ data, lastMessage: answer.message });
  // The answer's `data` still has the time before the tick; the current data is in the store.
  return answer;
}

export const useOpsMockStore = create<OpsMockState>()(
  persist(
    (set, get) => ({
      ...newState(),

      // Inside the actions, names such as `claimTask` mean the imported rules, not the store's
      // methods of the same name.
      claimTask: (taskId) =>
        play((before, nowIso) => {
          const { data, ok, reason, holderName } = claimTask(before, taskId, before.currentUserId, nowIso);
          // A reason given by the rule wins. Otherwise the task is taken, and the text names the
          // holder or, if there is no name, 'người khác'.
          const refusal = reason ?? `Việc đã có người nhận — ${holderName ?? 'người khác'} đang giữ.`;
          return { data, message: ok ? 'Bạn đã nhận việc.' : refusal };
        }),
      returnTask: (taskId) =>
        play((before, nowIso) => {
          const data = returnTask(before, taskId, nowIso);
          // Relies on the rule returning the same object when there was nothing to return; a
          // needless copy would show the success message.
          return { data, message: data === before ? null : 'Đã trả việc về danh sách Chưa ai nhận.' };
        }),
      assignTask: (taskId, assignment) =>
        play((data, nowIso, byName) => ({
          data: assignTask(data, taskId, { ...assignment, byName }, nowIso),
          message: 'Đã giao việc.',
        })),

      recordStepResult: (taskId, input) =>
        play((data, nowIso, me) => {
          const answer = recordStepResult(data, taskId, { ...input, byName: input.byName ?? me }, nowIso);
          const { rejected, verdict, mergedIntoOpenCorrection } = answer;
          const failure = mergedIntoOpenCorrection
            ? 'Ghi nhận thêm một lượt lệch — dồn về việc khắc phục đang mở.'
            : 'Ngoài vùng đạt — đã mở việc khắc phục.';
          // A rejection comes first, then silence for 'dat', then the failure text. The verdict is
          // the rule's answer, not the caller's input. Only this action sets `isRefused`.
          return { ...answer, message: rejected ?? (verdict === 'dat' ? null : failure), isRefused: !!rejected };
        }),
      // Evidence is stamped with the time before the tick: added at 03:30 it carries 03:30, and
      // the clock then shows 03:31.
      addEvidence: (taskId, stepId, evidence) =>
        play((data, nowIso, byName) => ({
          data: addEvidence(data, taskId, stepId, { ...evidence, byName, atIso: nowIso }),
          message: null,
        })),
      amendEvidence: (taskId, stepId, evidenceId, evidence, reason) =>
        play((data, nowIso, byName) => ({
          data: amendEvidence(data, taskId, stepId, evidenceId, { ...evidence, byName, atIso: nowIso }, reason),
          message: 'Đã nộp bản đính chính — bản trước vẫn tra lại được.',
        })),
      finishTask: (taskId) =>
        play((data, nowIso) => {
          const finish = finishTask(data, taskId, nowIso);
          // The order matters: `data` after the spread replaces the rule's own with the version
          // whose bundle is in step. An empty note becomes null, so no toast appears.
          return { ...finish, data: withBundleInStep(finish.data, taskId), message: finish.note || null };
        }),
      reviewTask: (taskId, input) =>
        play((data, nowIso, byName) => {
          const review = reviewTask(data, taskId, { ...input, byName }, nowIso);
          const failure = review.mergedIntoOpenCorrection
            ? 'Đã kết luận Không đạt — lượt này dồn về việc khắc phục đang mở.'
            : 'Đã kết luận Không đạt và giao việc khắc phục.';
          // As in `finishTask`, the bundle is brought in step after the rule. The caller gets only
          // the correction task's id out of this answer.
          return {
            ...review,
            data: withBundleInStep(review.data, taskId),
            message: input.verdict === 'dat' ? 'Đã nghiệm thu Đạt — công việc đóng.' : failure,
          };
        }).correctionTaskId,
      cancelTask: (taskId, reason) =>
        play((data, nowIso, byName) => ({
          data: withBundleInStep(cancelTask(data, taskId, reason, byName, nowIso), taskId),
          message: 'Đã huỷ công việc — không tính vào số liệu của ca, vẫn tra lại được.',
        })),

      createFromTemplate: (input) =>
        play((data, nowIso, byName) => ({
          ...createFromTemplate(data, { ...input, byName }, nowIso),
          message: 'Đã tạo công việc theo khuôn.',
        })).taskId,
      createCustomTask: (input) =>
        play((data, nowIso, byName) => ({
          ...createCustomTask(data, { ...input, byName }, nowIso),
          message: 'Đã tạo công việc tự soạn.',
        })).taskId,

      instantiateEventBundle: (input) =>
        play((data, nowIso, byName) => {
          // Entries without a person don't count: of two entries with one left undefined, the
          // message reports 1.
          const given = Object.values(input.assignments ?? {}).filter(Boolean).length;
          const message = 'Đã khởi tạo bộ — các công việc đã được tạo đủ';
          return {
            ...instantiateEventBundle(data, { ...input, byName }, nowIso),
            message: given > 0 ? `${message}, trong đó ${given} đã giao sẵn.` : `${message}.`,
          };
        }).bundleId,
      cancelInstantiation: (bundleId, reason) =>
        play((data, nowIso, byName) => {
          const answer = cancelInstantiation(data, bundleId, reason, byName, nowIso);
          const { length: cancelled } = answer.autoCancelledIds;
          const { length: pending } = answer.pendingDecisionIds;
          // With 3 tasks cancelled and 2 pending the text gives both numbers; with none pending it
          // gives only the first.
          const message =
            pending > 0
              ? `Đã huỷ ${cancelled} việc chưa đụng tay — còn ${pending} việc chờ bạn quyết.`
              : `Đã huỷ ${cancelled} việc của bộ.`;
          return { ...answer, message };
        }),
      rescheduleBundle: (bundleId, move) =>
        play((data, nowIso, byName) => {
          const answer = rescheduleBundle(data, bundleId, { ...move, byName }, nowIso);
          const { length: moved } = answer.movedIds;
          const { length: kept } = answer.keptIds;
          // The part about closed tasks is left out when there are none, so the message never says
          // 0 there.
          const keptToo = kept > 0 ? `, ${kept} việc đã đóng giữ nguyên` : '';
          return { ...answer, message: `Đã dời mốc sự kiện — ${moved} việc chưa đóng dịch hạn theo${keptToo}.` };
        }),
      keepTaskOutOfBundle: (taskId, deadlineIso) =>
        play((data, nowIso, byName) => ({
          data: keepTaskOutOfBundle(data, taskId, byName, nowIso, deadlineIso),
          message: 'Đã giữ lại làm việc riêng — tách khỏi bộ.',
        })),

      dropPersonFromShift: (personId) =>
        play((before, nowIso) => {
          const { data, returnedIds, autoCancelledIds, exposedIds } = dropPersonFromShift(before, personId, nowIso);
          return {
            data,
            message:
              `Đã rút người khỏi ca — ${returnedIds.length} việc về Chưa ai nhận, ` +
              `${autoCancelledIds.length} việc gắn sẵn chưa làm tự huỷ, ${exposedIds.length} việc đang dở chờ bạn xử.`,
          };
        }),
      closeShift: () =>
        play((before, nowIso) => {
          const { data, clauses } = closeShift(before, nowIso);
          // `clauses` is an object with one entry for each placed task, so its keys are counted.
          const placed = Object.keys(clauses).length;
          return { data, message: `Đã kết ca — ${placed} việc dở dang đã được xếp chỗ. Xem Sổ kết ca.` };
        }),

      // Copies both `data` and `shift` instead of changing them, so that components selecting
      // `data` notice the switch.
      toggleDutyManager: () => {
        const { data } = get();
        const hasDutyManager = !data.shift.hasDutyManager;
        set({
          data: { ...data, shift: { ...data.shift, hasDutyManager } },
          lastMessage: hasDutyManager
            ? 'Ca đã có quản lý trực trở lại.'
            : 'Ca không còn quản lý trực — hàng chờ nghiệm thu đẩy lên cấp kế tiếp.',
        });
      },
      // Leaves `lastMessage` alone, so a message that is still showing stays.
      toggleRole: (role) => set(({ roles }) => ({ roles: withToggled(roles, role) })),
      setRoles: (roles) => set({ roles }),
      clearMessage: () => set({ lastMessage: null }),
      resetDemo: () => set(resetState()),
    }),
    {
      name: STORAGE_KEY,
      version: VERSION,
      storage: persistedState,
      // Leaves out the actions, since functions can't be written as JSON.
      partialize: ({ data, roles, lastMessage }) => ({ data, roles, lastMessage }),
      // Runs only if the stored version differs, and ignores the old state. Its result still
      // passes through `merge`, where the day matches, so no reset message appears.
      migrate: () => newState(),
      merge: (stored, state) => withStored(stored as Saved | undefined, state),
    },
  ),
);
// Stores the state now, in case a new scenario has just replaced the stored one.
useOpsMockStore.setState({});

/**
 * Gives a new object after each action that isn't refused, so its components render again even if
 * their own task didn't change. The boolean hooks below cause a render only when their answer
 * flips.
 */
export const useOpsData = (): OpsMockData => useOpsMockStore(({ data }) => data);
export const useOpsRoles = (): readonly OpsRole[] => useOpsMockStore(({ roles }) => roles);
export const useHasOpsRole = (role: OpsRole): boolean => useOpsMockStore(({ roles }) => roles.includes(role));
/**
 * True with at least one role besides 'thuc-hien'; an empty list gives false.
 */
export const useCanCoordinate = (): boolean =>
  useOpsMockStore(({ roles }) => roles.some((role) => role !== 'thuc-hien'));
export const useOpsTask = (taskId: string): OpsTask | undefined =>
  useOpsMockStore(({ data }) => findTask(data, taskId));
