/*
 * Draws the large card with the number of requests awaiting a decision, a chip for each leading
 * request type and a button to the inbox. All figures come in as props, already counted.
 */
import { StyleSheet } from 'react-native';
import { HrmGradientHero, HrmHeroPill, HrmIcon, PressableView, Text } from '@/components/hrm';
import { goHrm } from '@/components/layout/navigation';
import { hrmLayout } from '@/theme/hrmLayout';
import { HRM_GLASS } from '@/theme/hrmTones';
import { PATH } from '@/utils/routePaths';
import { requestTypeTitle, requestTypeVisual } from '../../approvals/requestTypes';
import type { ApprovalsSummary } from './managerHomeRules';

/**
 * `topTypes` comes from the summary and is shown as given, without sorting or limiting it here.
 */
type Props = ApprovalsSummary & {
  /**
   * The pill appears only above 0, so a manager with nothing overdue sees no "0 quá hạn".
   */
  overdue: number;
  /** False until the inbox has answered. */
  isKnown: boolean;
};

/** What waits for the manager's decision. */
export const ApprovalsHero = ({ count, overdue, topTypes, isKnown }: Props) => (
  <HrmGradientHero
    eyebrow="Đơn chờ duyệt"
    title="Hộp duyệt đơn"
    value={isKnown ? count : '—'}
    valueUnit="đơn"
    trailing={overdue > 0 && <HrmHeroPill icon="alert-circle" label={`${overdue} quá hạn`} />}
    chips={topTypes.map(({ code, name, count: ofType }) => ({
      label: requestTypeTitle({ requestTypeCode: code, requestTypeName: name }),
      value: String(ofType),
      icon: requestTypeVisual(code).icon,
    }))}
    footer={
      <PressableView
        testID="ApprovalsHero#open"
        style={styles.button}
        pressedStyle={styles.pressed}
        onPress={() => goHrm(PATH.HRM.APPROVAL_INBOX)}
      >
        <Text weight="bold" size={15} color="primary">
          {count > 0 ? 'Duyệt ngay' : 'Xem hộp duyệt'}
        </Text>
        <HrmIcon name="arrow-forward" size={18} color="primary" />
      </PressableView>
    }
  />
);

/**
 * The background comes after the spread so that it wins over one from the shared button style.
 */
const styles = StyleSheet.create({
  button: { ...hrmLayout.button, backgroundColor: HRM_GLASS.textStrong },
  pressed: { opacity: 0.85 },
});
