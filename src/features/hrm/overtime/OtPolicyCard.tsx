/*
 * Shows the pay coefficients and the night allowance of an overtime policy. The caller owns the
 * query and passes its whole result, from which the card takes both the loading state and the
 * data. When the data is null or not there yet, no section is drawn.
 */
import type { UseQueryResult } from '@tanstack/react-query';
import { StyleSheet, View } from 'react-native';
import {
  HrmInfoRow,
  HrmScreenState,
  HrmSectionCard,
  HrmSkeletonPulse,
  HrmSkeletonSection,
  HrmStatusPill,
} from '@/components/hrm';
import { joinQueries } from '@/services/query/joinQueries';
import type { HrmTone } from '@/theme/hrmTones';
import type { OtPolicy } from './overtimeApi';

/**
 * Sets the order, label and tone of the rows. The satisfies clause checks each key against the
 * policy's coefficients, while as const keeps the literal keys needed to index them below.
 */
const COEFFICIENTS = [
  ['ngay_thuong', 'Ngày thường', 'neutral'],
  ['cuoi_tuan', 'Cuối tuần', 'info'],
  ['ngay_le', 'Ngày lễ', 'warning'],
] as const satisfies readonly (readonly [keyof OtPolicy['coefficients'], string, HrmTone])[];

/** What overtime pays. The form can be sent even if this couldn't be fetched. */
export function OtPolicyCard({ policy }: { policy: UseQueryResult<OtPolicy | null, unknown> }) {
  // The {} lets the destructuring work while data is null or undefined. A value missing inside a
  // policy shows as a dash: a coefficient of 1.5 reads 'x1.5', an absent one 'x—', and 0 is kept
  // because ?? replaces just null and undefined.
  const { coefficients, nightAllowance } = policy.data ?? {};
  return (
    <HrmScreenState
      {...joinQueries(policy)}
      skeleton={
        <HrmSkeletonPulse>
          <HrmSkeletonSection rows={3} />
        </HrmSkeletonPulse>
      }
    >
      {policy.data && (
        <HrmSectionCard title="Hệ số theo chính sách">
          {COEFFICIENTS.map(([key, label, tone]) => (
            <HrmInfoRow
              key={key}
              label={label}
              value={
                <View style={styles.pill}>
                  <HrmStatusPill label={`x${coefficients?.[key] ?? '—'}`} tone={tone} />
                </View>
              }
            />
          ))}
          <HrmInfoRow label="Phụ cấp đêm" value={`${nightAllowance?.phu_cap_dem_pct ?? '—'}%`} />
          <HrmInfoRow last label="Khung đêm" value={nightAllowance?.khung_dem} />
        </HrmSectionCard>
      )}
    </HrmScreenState>
  );
}

const styles = StyleSheet.create({ pill: { alignItems: 'flex-end' } });
