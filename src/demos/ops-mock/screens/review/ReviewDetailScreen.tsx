/*
 * Finds the task named by the route and lets the user pass or fail it after looking at the
 * evidence. A pass leaves the screen and records the verdict at once. A failure first asks for a
 * reason, then records it with the chosen assignee and goes on to the correction, if there is one.
 * Users see their own task without the verdict buttons and without the preview of a failure.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Avatar, BottomSheet, Button } from '@/components/design';
import { DecisionReasonModal, Text } from '@/components/hrm';
import { goBack } from '@/components/goBack';
import { useBackOnce } from '@/hooks/useBackOnce';
import { useOnceInFront } from '@/hooks/useOnceInFront';
import { hrmLayout } from '@/theme/hrmLayout';
import { useRouteParam } from '@/hooks/useRouteParam';
import {
  assignablePeople,
  minutesToReviewDeadline,
  OPS_CLOSE_MODE_LABEL,
  opsReportedAtIso,
  type OpsTask,
  opsWhen,
  useOpsData,
  useOpsMockStore,
  useOpsTask,
} from '../..';
import {
  OC,
  OPS_TEXT,
  OpsActionBar,
  OpsBody,
  OpsChoiceRow,
  OpsGroupLabel,
  OpsHead,
  OpsInfoLine,
  OpsMissingScreen,
  OpsMoreInfo,
  OpsNote,
  OpsPersonRow,
  OpsScreen,
  OpsTaskMarks,
  RED,
} from '../../components';
import { goOpsTask } from '../../opsNavigation';
import { FailPreview } from './FailPreview';
import { PictureZoom } from './PictureZoom';
import { ReviewStepCard } from './ReviewStepCard';

const TITLE = 'Duyệt công việc';

const QUICK_REASONS = [
  'Bằng chứng chưa rõ, không nhìn được khu vực đã làm',
  'Kết quả chưa đạt điều kiện đã nêu ở đầu việc',
  'Thiếu ảnh cho một đầu việc bắt buộc',
];

/** Passes or fails a task that was reported finished. */
export function ReviewDetailScreen() {
  const task = useOpsTask(useRouteParam('id'));
  // The lookup is kept apart from Review, so the hooks there run only with an existing task and
  // need no checks for a missing one.
  return task ? (
    <Review task={task} />
  ) : (
    <OpsMissingScreen title={TITLE} icon="solar:inbox-bold-duotone" message="Không tìm thấy công việc" />
  );
}

function Review({ task }: { task: OpsTask }) {
  const data = useOpsData();
  const reviewTask = useOpsMockStore((state) => state.reviewTask);
  const [isFailing, setIsFailing] = useState(false);
  const [isChoosing, setIsChoosing] = useState(false);
  // Undefined means that nobody was chosen explicitly. The sheet then marks the owner as selected,
  // but reviewTask still receives undefined and not the id of the owner.
  const [assigneeId, setAssigneeId] = useState<string>();
  // The uri of the picture being viewed; setting it opens PictureZoom and clearing it closes it.
  const [zoomed, setZoomed] = useState<string>();
  const back = useBackOnce();
  const once = useOnceInFront();

  const { id, name, ownerId, ownerName, roleTitle, deadlineIso, steps } = task;
  const { nowIso, shift, currentUserId } = data;
  const when = (at?: string) => opsWhen(at, shift.startIso);
  const minutes = minutesToReviewDeadline(task, nowIso);
  // A task with exactly 0 minutes left is not late yet. At -12 the sign is flipped for display,
  // giving "quá hạn 12 phút".
  const isLate = minutes < 0;
  // Decides whether a verdict can be given here: it removes the action bar and FailPreview, and
  // shows the explaining note in their place.
  const isOwn = ownerId === currentUserId;
  // The last entry is false when the task is not late. It is filtered out before the join, so no
  // separator is left dangling. A task without a review deadline shows its completion deadline
  // instead.
  const facts = [
    `${ownerName ?? 'Chưa ai nhận'} báo xong ${when(opsReportedAtIso(task))}`,
    `duyệt trước ${when(task.reviewDeadlineIso ?? deadlineIso)}`,
    isLate && `quá hạn ${-minutes} phút`,
  ];

  const pass = () => {
    // back() is asked first, and the verdict is recorded only if it returns true. A tap that it
    // turns down therefore changes nothing.
    if (back()) reviewTask(id, { verdict: 'dat' });
  };
  // The store call and the navigation both run inside once, so a submission that it turns down
  // neither records a verdict nor leaves the screen.
  const fail = (reason: string) =>
    once(() => {
      // Has to come before the navigation, because the id it returns decides where to go.
      const correctionId = reviewTask(id, { verdict: 'khong-dat', reason, correctionAssigneeId: assigneeId });
      // Closed before leaving, so that the reason modal is not still open if the user returns to
      // this screen.
      setIsFailing(false);
      // With an id the user lands on the correction; without one there is nothing to open, so the
      // screen goes back.
      if (correctionId) goOpsTask(correctionId);
      else goBack();
    });

  return (
    <OpsScreen title={TITLE}>
      <OpsBody
        bar={
          !isOwn && (
            <OpsActionBar>
              <Button
                testID="ReviewDetailScreen#fail"
                fullWidth
                variant="soft"
                color="error"
                onPress={() => setIsFailing(true)}
              >
                Không đạt
              </Button>
              <Button testID="ReviewDetailScreen#pass" fullWidth color="success" onPress={pass}>
                Đạt
              </Button>
            </OpsActionBar>
          )
        }
      >
        <OpsHead name={name}>
          <OpsTaskMarks task={task} nowIso={nowIso} />
          <View style={hrmLayout.row}>
            <Avatar size="sm" name={ownerName} />
            <Text {...OPS_TEXT.small} color={isLate ? RED.color : OC.grey.g600} style={hrmLayout.fill}>
              {facts.filter(Boolean).join(' · ')}
            </Text>
          </View>
        </OpsHead>
        <OpsMoreInfo testID="ReviewDetailScreen#moreInfo">
          <OpsInfoLine label="Còn lại" value={isLate ? `Quá hạn ${-minutes} phút` : `${minutes} phút`} />
          <OpsInfoLine label="Hạn hoàn thành" value={when(deadlineIso)} />
          <OpsInfoLine label="Cách đóng" value={OPS_CLOSE_MODE_LABEL[task.closeMode]} />
          <OpsInfoLine label="Chức danh thực hiện" value={roleTitle} last />
        </OpsMoreInfo>
        {isOwn && (
          <OpsNote title="Việc của chính bạn">
            Bạn không nghiệm thu việc do chính mình chịu trách nhiệm — việc này đã đẩy lên cấp quản lý kế tiếp, nên
            không có nút kết luận ở đây.
          </OpsNote>
        )}
        <OpsGroupLabel title="Kết quả và bằng chứng" count={steps.length} />
        {steps.map((step) => (
          <ReviewStepCard key={step.id} step={step} shiftDayIso={shift.startIso} onZoom={setZoomed} />
        ))}
        {!isOwn && <FailPreview task={task} assigneeId={assigneeId} onChoose={() => setIsChoosing(true)} />}
      </OpsBody>

      <PictureZoom uri={zoomed} onClose={() => setZoomed(undefined)} />
      <BottomSheet visible={isChoosing} onClose={() => setIsChoosing(false)} title="Chọn người nhận việc khắc phục">
        <View style={styles.people}>
          {assignablePeople(data).map((person) => (
            <OpsChoiceRow
              key={person.id}
              testID={`ReviewDetailScreen#assignee-${person.id}`}
              selected={person.id === (assigneeId ?? ownerId)}
              onPress={() => {
                // This only remembers the person. Nothing is assigned until a failure is
                // submitted, and until then the choice can be changed.
                setAssigneeId(person.id);
                setIsChoosing(false);
              }}
            >
              <OpsPersonRow person={person} roleTitle={roleTitle} />
            </OpsChoiceRow>
          ))}
        </View>
      </BottomSheet>
      <DecisionReasonModal
        visible={isFailing}
        requireReason
        tone="danger"
        title="Kết luận Không đạt"
        subtitle="Một công việc khắc phục sẽ được mở kèm lý do — việc này đã có bản khắc phục đang mở thì lượt kết luận dồn về bản ấy, không mở bản trùng. Kết quả gốc giữ nguyên; lần làm đạt nằm ở việc khắc phục."
        quickReasons={QUICK_REASONS}
        onSubmit={fail}
        onClose={() => setIsFailing(false)}
      />
    </OpsScreen>
  );
}

const styles = StyleSheet.create({ people: { gap: 8 } });
