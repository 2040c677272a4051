// The one entry through which screens reach the HRM kit.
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
export { Text } from './Text';
export { TextInput } from './TextInput';

export { HrmHeader } from './HrmHeader';
export { HrmQuestion } from './HrmQuestion';
export { HrmSheet } from './HrmSheet';
export { HrmSheetOverlay } from './HrmSheetOverlay';

export { HrmAccessDenied } from './HrmAccessDenied';
export { HrmList } from './HrmList';
export { HrmScreenState } from './HrmScreenState';
export { useHrmList } from './useHrmList';

export {
  HrmBone,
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

export { HrmInfoRow } from './HrmInfoRow';
export { HrmListRow } from './HrmListRow';
export { HrmMenuRow } from './HrmMenuRow';
export { HrmSectionCard } from './HrmSectionCard';

export { HrmAvatarInitials } from './HrmAvatarInitials';
export { HrmCodeBadge } from './HrmCodeBadge';
export { HrmSecondaryBadge } from './HrmSecondaryBadge';
export { HrmStatStrip } from './HrmStatStrip';
export { HrmStatTile } from './HrmStatTile';
export { HrmStatusPill } from './HrmStatusPill';
export { HrmSummaryHeader } from './HrmSummaryHeader';

export { HrmChipGroup } from './HrmChipGroup';
export { HrmSelectField } from './HrmSelectField';
export { HrmSelectorTrigger } from './HrmSelectorTrigger';
export { HrmSelectSheet } from './HrmSelectSheet';

export { HrmDateField, HrmTimeField } from './HrmDateField';
export { HrmDateRangeField } from './HrmDateRangeField';
export { HrmDateTimePickerSheet } from './HrmDateTimePickerSheet';
export { HrmStepperField } from './HrmStepperField';

export { HrmCallout } from './HrmCallout';
export { HrmFormField } from './HrmFormField';
export { HrmReasonField } from './HrmReasonField';
export { HrmScopeButton } from './HrmScopeButton';
export { HrmCompactSegmented, HrmSegmentedTabs } from './HrmSegmentedTabs';
export { HrmSidePanel } from './HrmSidePanel';
export { HrmTimeline } from './HrmTimeline';
export { HrmToolbarButton } from './HrmToolbarButton';
export { HRM_WIDE_MIN_WIDTH, useHrmWide } from './useHrmWide';

export { HrmActionBar } from './HrmActionBar';
export { HrmBatchResultSheet } from './HrmBatchResultSheet';

export { HrmAttachmentField } from './HrmAttachmentField';
export { HrmAttachmentGallery } from './HrmAttachmentGallery';
export { HrmSelfieSlot } from './HrmSelfieSlot';

export { HrmAttendanceDayStrip } from './HrmAttendanceDayStrip';
export { HrmMonthScoper } from './HrmMonthScoper';
export { HrmStatLegend } from './HrmStatLegend';
export { HrmWeekNavigator } from './HrmWeekNavigator';

export { HrmProgressBar } from './HrmProgressBar';
export { HRM_QUOTA_BAR_TONE, HRM_QUOTA_PENDING_COLOR, HrmQuotaStrip } from './HrmQuotaStrip';
export { HrmRegTypeCard } from './HrmRegTypeCard';
export { HrmShiftPickerRow } from './HrmShiftPickerRow';
export { HrmSplitShiftCard } from './HrmSplitShiftCard';
