/*
 * Builds the bar of actions on a whole task: give back, cancel, claim or finish, depending on who
 * is looking and on the state of the task. The rights are worked out on each render from the task
 * and the shared data, and the bar disappears when none applies. Claiming, returning and finishing
 * call the store directly, while cancelling is left to the parent through onCancel, because it
 * needs a reason first.
 */
import { Pressable, StyleSheet } from 'react-native';
import { Button } from '@/components/design';
import { Text } from '@/components/hrm';
import { useTapGuard } from '@/components/hurriedTaps';
import { askInAlert } from '@/platform/askInAlert';
import { showToast } from '@/platform/toast';
import {
  canCancelTask,
  canReturnTask,
  completionBlockers,
  isClosedStatus,
  type OpsTask,
  useHasOpsRole,
  useOpsData,
  useOpsMockStore,
} from '../..';
import { AMBER, OPS_TEXT, OpsActionBar } from '../../components';

type Props = { task: OpsTask; onCancel: () => void };

/** What the person may do with the whole task. */
export function TaskActions({ task, onCancel }: Props) {
  const { currentUserId, people } = useOpsData();
  const mayCancel = useHasOpsRole('quyen-huy');
  // Reads the actions without subscribing to the store. The values that decide what is shown come
  // from the hooks above and from the task prop.
  const { claimTask, returnTask, finishTask } = useOpsMockStore.getState();
  const { id, ownerId, status, roleTitle } = task;
  const isMine = ownerId === currentUserId;
  // "Xong việc" appears in the place of "Nhận việc": a hurried second tap must not hit it.
  useTapGuard(isMine);

  const isCancellable = canCancelTask(task, currentUserId, mayCancel);
  // Claiming needs a task without an owner and a title equal to its roleTitle. For example, a task
  // for "Bếp" is not offered to someone titled "Thu ngân".
  const isClaimable = !ownerId && people.find((person) => person.id === currentUserId)?.title === roleTitle;
  // Must stay below the hooks: React requires the same hooks on every render, and a task can close
  // while this component is mounted.
  if (isClosedStatus(status) || !(isMine || isCancellable || isClaimable)) return null;

  // The task is returned only after a yes in the alert; a no leaves it as it was.
  const giveBack = async () => {
    const isSure = await askInAlert({
      title: 'Trả lại việc',
      message: 'Việc quay về danh sách Chưa ai nhận, ghi rõ ai trả và lúc nào. Cả ca sẽ thấy lại việc này.',
      no: 'Huỷ',
      yes: 'Trả lại',
      isDestructive: true,
    });
    if (isSure) returnTask(id);
  };
  // The store may answer with a note on what happened; without one, finishing shows no message
  // from here.
  const finish = () => {
    const { note } = finishTask(id);
    if (note) showToast({ type: 'success', message: note });
  };
  // The finish button stays visible but disabled while the status is 'cho-duyet' or a blocker
  // remains. The return link, by contrast, is left out altogether when canReturnTask says no.
  // Cancel and finish can stand side by side, as they are tested separately.
  return (
    <OpsActionBar
      top={
        isMine &&
        canReturnTask(task) && (
          <Pressable
            testID="TaskDetailScreen#return"
            accessibilityRole="button"
            hitSlop={10}
            onPress={() => void giveBack()}
            style={({ pressed }) => [styles.return, pressed && styles.pressed]}
          >
            <Text weight="bold" {...OPS_TEXT.title} color={AMBER.color}>
              Trả lại việc
            </Text>
          </Pressable>
        )
      }
    >
      {isCancellable && (
        <Button testID="TaskDetailScreen#cancel" fullWidth size="lg" variant="soft" color="error" onPress={onCancel}>
          Huỷ việc
        </Button>
      )}
      {isClaimable && (
        <Button testID="TaskDetailScreen#claim" fullWidth size="lg" onPress={() => claimTask(id)}>
          Nhận việc
        </Button>
      )}
      {isMine && (
        <Button
          testID="TaskDetailScreen#finish"
          fullWidth
          size="lg"
          disabled={status === 'cho-duyet' || completionBlockers(task).length > 0}
          onPress={finish}
        >
          Xong việc
        </Button>
      )}
    </OpsActionBar>
  );
}

const styles = StyleSheet.create({ return: { alignSelf: 'center', paddingVertical: 4 }, pressed: { opacity: 0.7 } });
