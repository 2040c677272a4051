// Screens import the store-task kit from here.
export {
  HrmDateTimePickerSheet as VaskDateTimePickerSheet,
  HrmSegmentedTabs as VaskSegmented,
  Text,
  TextInput,
} from '@/components/hrm';
export { NC, VASK_BADGE_RED, VASK_BOX } from '@/theme/NC';
export {
  H11_REMINDER_MINUTES,
  shouldShowNoResultReminder,
  VASK_NO_RESULT_REMINDER_TEXT,
  vaskNoResultReminderAt,
} from '@/utils/vask/noResultReminder';
export {
  vaskSessionLabel,
  vaskSessionLabelsById,
  vaskTaskFrameLabel,
  vaskTaskSessionLabel,
} from '@/utils/vask/sessionLabels';
export {
  VASK_MARK_LABEL,
  vaskHandoverDoneSummary,
  vaskHandoverLabel,
  vaskHandoverTarget,
  vaskPersonLine,
  vaskReadableJobTitles,
} from '@/utils/vask/taskTexts';
export {
  formatVaskAgo,
  formatVaskDue,
  formatVaskMoment,
  vaskIctDay,
  vaskParseMs,
  vaskSpan,
} from '@/utils/vask/vaskTime';
export { isFinishedStatus, VASK_DUE_SOON_MINUTES, vaskUrgency } from '@/utils/vask/vaskUrgency';

export { SOURCE_CFG, statusCfg, TONE_COLOR, URGENCY_CFG } from './taskLooks';

export { useNoResultReminder } from './useNoResultReminder';
export { VaskCardFrame } from './VaskCardFrame';
export { taskRowContent } from './taskRowContent';
export { VaskTaskRow } from './VaskTaskRow';

export { VaskBigHeader } from './VaskBigHeader';
export { VaskCountStrip } from './VaskCountStrip';
export { VaskMoreInfo } from './VaskMoreInfo';
export { VaskSectionHeader } from './VaskSectionHeader';
export { VaskStepCard } from './VaskStepCard';

export { VaskChipBar } from './VaskChipBar';
export { VaskFilterChips } from './VaskFilterChips';

export { VaskPlanSkeleton } from './VaskPlanSkeleton';
export { VaskTaskListSkeleton } from './VaskTaskListSkeleton';

export { DateTimePairField } from './DateTimePairField';
export { TaskMarks } from './TaskMarks';
export { VaskActionSheet, VaskSheetNote } from './VaskActionSheet';
export { VaskFormSection } from './VaskFormSection';

export { CheckboxOutcomeInput } from './CheckboxOutcomeInput';
export { EvidenceViewer } from './EvidenceViewer';
export { MeasurementOutcomeInput } from './MeasurementOutcomeInput';
export { OutcomeButton } from './OutcomeButton';
