/*
 * Renders one protection as a block of label and value rows, followed by a line for each benefit.
 * The status object supplies everything except the documents, which a nested component queries by
 * the protection's id once it is mounted. Consents are filtered before they become rows, because a
 * missing consent means different things for different types.
 */
import { StyleSheet, View } from 'react-native';
import { HrmAttachmentGallery, HrmIcon, HrmStatusPill, Text } from '@/components/hrm';
import { joinQueries } from '@/services/query/joinQueries';
import { hrmLayout } from '@/theme/hrmLayout';
import { TONE_ICON_COLOR } from '@/theme/hrmTones';
import { formatVnDate } from '@/utils/vietnamTime';
import { PROTECTED_STATUS_END_REASON_LABEL, PROTECTED_STATUS_LABEL } from '../employees/employeeLabels';
import type { ProtectedStatus } from '../employees/employeesApi';
import { useProtectedStatusEvidenceQuery } from '../employees/useEmployeesQueries';
import { InfoRows } from './InfoRows';
import { periodText } from './profileTexts';

/** Pregnant and under-age people do no overtime unless they agree: for them only a given consent is shown. */
const HIDES_MISSING_CONSENT = ['pregnant', 'minor_under_18'];

/**
 * Null, undefined and false all read as not agreed, so the caller has to decide beforehand whether
 * an unknown consent is shown.
 */
const Consent = ({ isGiven }: { isGiven?: boolean | null }) =>
  isGiven ? <HrmStatusPill tone="success" label="Đã đồng ý" /> : <HrmStatusPill label="Chưa đồng ý" />;

/** One of the person's own protections. Mounted only while its panel is open: only then are its documents fetched. */
export function ProtectedStatusRow({ status, isLast }: { status: ProtectedStatus; isLast: boolean }) {
  const { type, isActive, effectiveFrom, effectiveTo, endReason, otConsented, nightConsented, benefits } = status;
  // For the listed types only true gives a row. For others null counts as an answer: 'disabled'
  // with null shows "Chưa đồng ý", while undefined shows no row. The night row below differs, as
  // it drops null too.
  const showsOvertime = HIDES_MISSING_CONSENT.includes(type) ? otConsented === true : otConsented !== undefined;
  const hasDocuments = !!status.documents?.length;
  // An ended protection gets both rows about its end even if no details are known: a missing date
  // reads "—" and a missing reason has a text of its own. Entries that evaluate to false stand for
  // rows left out.
  return (
    <View style={!isLast && hrmLayout.divided}>
      <InfoRows
        rows={[
          {
            label: PROTECTED_STATUS_LABEL[type] ?? '',
            value: isActive ? (
              <HrmStatusPill tone="success" label="Đang áp dụng" />
            ) : (
              <HrmStatusPill label="Hết hiệu lực" />
            ),
            layout: 'stacked',
            trailing: (
              <Text size={12} color="on-surface-variant">
                {periodText({ startDate: effectiveFrom, endDate: effectiveTo })}
              </Text>
            ),
          },
          !isActive && { label: 'Ngày kết thúc', value: formatVnDate(effectiveTo) },
          !isActive && {
            label: 'Lý do kết thúc',
            layout: 'stacked',
            value: endReason ? PROTECTED_STATUS_END_REASON_LABEL[endReason] : 'Không có lý do được ghi nhận',
          },
          hasDocuments && { label: 'Giấy tờ', layout: 'stacked', value: <Documents id={status.id} /> },
          showsOvertime && { label: 'Đồng ý tăng ca', value: <Consent isGiven={otConsented} /> },
          nightConsented != null && { label: 'Đồng ý làm đêm', value: <Consent isGiven={nightConsented} /> },
        ]}
      />
      {benefits?.map((benefit) => (
        <View key={benefit} style={styles.benefit}>
          <HrmIcon name="checkmark-circle" size={16} color={TONE_ICON_COLOR.success} />
          <Text size={13} style={hrmLayout.fill}>
            {benefit}
          </Text>
        </View>
      ))}
    </View>
  );
}

/**
 * A component of its own, because a hook can't be called conditionally: the row mounts it only if
 * the status lists documents, and without them no query is made.
 */
function Documents({ id }: { id: string }) {
  const evidence = useProtectedStatusEvidenceQuery(id);
  const { isLoading, isError, onRetry } = joinQueries(evidence);
  return <HrmAttachmentGallery items={evidence.data} loading={isLoading} isError={isError} onRetry={onRetry} />;
}

const styles = StyleSheet.create({
  benefit: { flexDirection: 'row', gap: 8, paddingHorizontal: 16, paddingVertical: 6 },
});
