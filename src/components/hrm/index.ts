// Screens import the HRM kit from here.
export {
  ATTENDANCE_STATUS_TONE,
  COVERAGE_CHART_COLOR,
  heroShadow,
  HRM_CORRECTION_CHIP_BG,
  HRM_CORRECTION_SLATE,
  HRM_GLASS,
  HRM_GRADIENT,
  HRM_GRADIENT_GLOW,
  HRM_NEUTRAL_ICON,
  HRM_OVERTIME_CHIP_BG,
  HRM_OVERTIME_NAVY,
  HRM_PROFILE_NAVY,
  SHADOW_CARD,
  SHADOW_CARD_EMPHASIS,
  SHADOW_SKELETON,
  TEAM_MONTH_CELL_COLOR,
  TONE_CHIP_BG,
  TONE_ICON_COLOR,
  TONE_TEXT,
} from '@/theme/hrmTones';
export { HRM_MAX_FONT_SCALE } from './hrmFontScaleCap';
export { HrmIcon, HrmIconChip, type HrmIconName } from './HrmIcon';
export { PressableView } from './PressableView';
export { RoundIconButton } from './RoundIconButton';
export { SectionLabel } from './SectionLabel';
export { Text } from './Text';
export { FieldLabel, TextInput } from './TextInput';

export { HrmHeader } from './HrmHeader';
export { HrmQuestion } from './HrmQuestion';
export { HrmSheet } from './HrmSheet';
export { HrmSheetOverlay } from './HrmSheetOverlay';

export { HrmAccessDenied } from './HrmAccessDenied';
export { HrmList } from './HrmList';
export { HrmOutdatedRow } from './HrmOutdatedRow';
export { HrmRetryRow } from './HrmRetryRow';
export { HrmScreenState } from './HrmScreenState';
export { toHrmListState } from './toHrmListState';
export { type HrmListState, knownCount, pullToRefresh, useHrmList } from './useHrmList';

export {
  drawTimes,
  HrmBone,
  HrmBoneCard,
  HrmBoneCircle,
  HrmBonePair,
  HrmBonePill,
  HrmSkeletonActionBar,
  HrmSkeletonChipBar,
  HrmSkeletonFormFields,
  HrmSkeletonHero,
  HrmSkeletonPeriodNav,
  HrmSkeletonPickerRows,
  HrmSkeletonPulse,
  HrmSkeletonQuotaCard,
  HrmSkeletonRequestCard,
  HrmSkeletonSection,
  HrmSkeletonSectionLabel,
  HrmSkeletonSegments,
  HrmSkeletonStatTiles,
  HrmSkeletonTimeline,
} from './HrmSkeletonParts';
export {
  HrmBoardSkeleton,
  HrmCardListSkeleton,
  HrmDetailSkeleton,
  HrmFormSkeleton,
  HrmInlineListSkeleton,
  HrmListSkeleton,
  HrmPickerSkeleton,
  HrmQuotaSkeleton,
  HrmSectionedListSkeleton,
} from './HrmSkeletons';

export { HrmGradientHero, HrmHeroPill } from './HrmGradientHero';
export { HrmQuickActionTile } from './HrmQuickActionTile';

export { RequestCardFrame } from './RequestCardFrame';
export { HrmInfoRow } from './HrmInfoRow';
export { HrmListRow } from './HrmListRow';
export { HrmMenuRow } from './HrmMenuRow';
export { HrmSectionCard } from './HrmSectionCard';

export { AvatarOrTick } from './AvatarOrTick';
export { CountBadge } from './CountBadge';
export { HrmAvatarInitials } from './HrmAvatarInitials';
export { HrmCodeBadge } from './HrmCodeBadge';
export { HrmSecondaryBadge } from './HrmSecondaryBadge';
export { HrmStatStrip } from './HrmStatStrip';
export { HrmStatTile } from './HrmStatTile';
export { HrmStatusPill } from './HrmStatusPill';
export { HrmSummaryHeader } from './HrmSummaryHeader';
export { TitleAndNote } from './TitleAndNote';

export { HrmChipGroup, type HrmChipItem } from './HrmChipGroup';
export { HrmSelectField } from './HrmSelectField';
export { HrmSelectorTrigger } from './HrmSelectorTrigger';
export { type HrmSelectItem, HrmSelectSheet } from './HrmSelectSheet';
export { useSheetChoice } from './useSheetChoice';

export { HrmDateField, HrmTimeField } from './HrmDateField';
export { HrmDateRangeField } from './HrmDateRangeField';
export { HrmDateTimePickerSheet } from './HrmDateTimePickerSheet';
export { HrmStepperField } from './HrmStepperField';

export { HrmCallout } from './HrmCallout';
export { FieldFrame, type FieldFrameProps, fieldStyles } from './FieldFrame';
export { HrmFormField } from './HrmFormField';
export { HrmReasonField } from './HrmReasonField';
export { HrmScopeButton } from './HrmScopeButton';
export { HrmCompactSegmented, HrmSegmentedTabs } from './HrmSegmentedTabs';
export { HrmSidePanel } from './HrmSidePanel';
export { HrmTimeline, type HrmTimelineStep } from './HrmTimeline';
export { HrmToolbarButton } from './HrmToolbarButton';
export { useBottomSpace } from './useBottomSpace';
export { HRM_WIDE_MIN_WIDTH, useHrmWide } from './useHrmWide';
export { useLowWindow } from './useLowWindow';
export { useNarrow } from './useNarrow';
export { useWindowWidth } from './useWindowWidth';

export { DecisionReasonModal } from './DecisionReasonModal';
export { HrmActionBar, type HrmActionSpec } from './HrmActionBar';
export { type HrmBatchResultItem, HrmBatchResultSheet } from './HrmBatchResultSheet';
export { HrmSentPanel } from './HrmSentPanel';

export { type HrmAttachmentDraft, HrmAttachmentField } from './HrmAttachmentField';
export { HrmAttachmentGallery } from './HrmAttachmentGallery';
export { HrmEvidenceCard } from './HrmEvidenceCard';
export { HrmSelfieSlot } from './HrmSelfieSlot';
export { ExpandBadge, PhotoViewer } from './PhotoViewer';
export { StoredPhoto } from './StoredPhoto';
export { usePhotoViewing } from './usePhotoViewing';

export { HrmAttendanceDayStrip, type HrmDayCell } from './HrmAttendanceDayStrip';
export { HrmMonthScoper } from './HrmMonthScoper';
export { ColorLegend, type HrmLegendItem, HrmStatLegend } from './HrmStatLegend';
export { HrmWeekNavigator } from './HrmWeekNavigator';

export { HrmProgressBar } from './HrmProgressBar';
export { HRM_QUOTA_BAR_TONE, HRM_QUOTA_PENDING_COLOR, type HrmQuotaBucket, HrmQuotaStrip } from './HrmQuotaStrip';
export { HrmRegTypeCard } from './HrmRegTypeCard';
export { HrmShiftPickerRow } from './HrmShiftPickerRow';
export { HrmSplitShiftCard } from './HrmSplitShiftCard';
