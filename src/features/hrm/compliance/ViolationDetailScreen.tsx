/*
 * Loads the violation named in the route and shows it with its header, details and actions. The
 * fetched record first passes through readableViolation together with the viewer's id, and both
 * the header and Detail use that result, not the raw answer. HrmScreenState handles loading and
 * failure, so Detail only ever gets a violation that exists.
 */
import { ScrollView } from 'react-native';
import { HrmCallout, HrmDetailSkeleton, HrmHeader, HrmOutdatedRow, HrmScreenState, Text } from '@/components/hrm';
import { Page } from '@/components/layout';
import { joinQueries } from '@/services/query/joinQueries';
import { hrmLayout } from '@/theme/hrmLayout';
import { useRouteParam } from '@/hooks/useRouteParam';
import { useMyProfileQuery } from '../employees/useEmployeesQueries';
import type { ComplianceViolation } from './complianceApi';
import { useViolationQuery } from './useComplianceQueries';
import { ViolationActions } from './ViolationActions';
import { ViolationFacts, ViolationHero, ViolationMeasure } from './ViolationParts';
import { isMasked, PROTECTED_RULE_MASK_TEXT, readableViolation, violationTitle } from './violationTitle';

export function ViolationDetailScreen() {
  // With 'always', opening the screen fetches the record again even if the cached one still counts
  // as fresh.
  const query = useViolationQuery(useRouteParam('id'), { refetchOnMount: 'always', keepData: false });
  // Undefined until the profile has loaded. The title and the masking are worked out again when it
  // arrives.
  const viewerId = useMyProfileQuery().data?.id;
  // Undefined and null differ here: undefined means there is no data yet, while null is passed to
  // HrmScreenState as an error.
  const violation = query.data && readableViolation(query.data, viewerId);
  const { isError, ...state } = joinQueries(query);
  // The code would name the rule that the masked title keeps back, so the subtitle is dropped
  // along with it.
  const showsCode = violation?.ruleCode && !isMasked(violation, viewerId);
  return (
    <Page edges={[]} style={hrmLayout.screen}>
      <HrmHeader
        title={violation ? violationTitle(violation, viewerId) : 'Chi tiết vi phạm'}
        subtitle={showsCode ? `Mã quy tắc · ${violation.ruleCode}` : undefined}
      />
      <HrmScreenState
        {...state}
        isError={isError || violation === null}
        skeleton={<HrmDetailSkeleton withHero sections={2} />}
      >
        <HrmOutdatedRow list={state} what="Vi phạm này" />
        {violation && <Detail violation={violation} masked={isMasked(violation, viewerId)} />}
      </HrmScreenState>
    </Page>
  );
}

/**
 * The two callouts depend on separate fields and can appear together. A masked violation shows the
 * fixed text even if it has a message, and an empty message gets the placeholder. The actions
 * stand outside the ScrollView, so they stay in place while the details scroll.
 */
const Detail = ({ violation, masked }: { violation: ComplianceViolation; masked: boolean }) => (
  <>
    <ScrollView style={hrmLayout.fill} contentContainerStyle={hrmLayout.form}>
      <ViolationHero violation={violation} />
      {violation.severity === 'hard' && (
        <HrmCallout tone="danger" icon="alert-circle">
          Vi phạm chặn cứng — hành động bị chặn cho tới khi được HR phê chuẩn ngoại lệ.
        </HrmCallout>
      )}
      {violation.needsReview && (
        <HrmCallout tone="warning">
          Cần xem xét — vi phạm phát hiện qua đánh giá lại sau khi tình trạng bảo vệ NV thay đổi.
        </HrmCallout>
      )}
      <Text size={14} style={[hrmLayout.inset, { marginBottom: 12 }]}>
        {masked ? PROTECTED_RULE_MASK_TEXT : violation.message || 'Diễn giải chi tiết vi phạm đang cập nhật.'}
      </Text>
      <ViolationMeasure violation={violation} />
      <ViolationFacts violation={violation} masked={masked} />
    </ScrollView>
    <ViolationActions sessionId={violation.exceptionApprovalId} />
  </>
);
