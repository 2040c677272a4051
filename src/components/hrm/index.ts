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
export { HrmSheetOverlay } from './HrmSheetOverlay';

export { HrmAccessDenied } from './HrmAccessDenied';
export { HrmScreenState } from './HrmScreenState';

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
