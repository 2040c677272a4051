import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CButton } from '@/components/CButton';
import { HrmCallout, HrmChipGroup, HrmFormField, HrmInfoRow, HrmSheet, TextInput } from '@/components/hrm';
import { VaskFormSection, vaskSessionLabel } from '@/components/vask';
import { hrmLayout } from '@/theme/hrmLayout';
import { formatVnDate } from '@/utils/vietnamTime';
import {
  BULK_CANCEL_REASON_LABEL,
  BULK_CANCEL_REASON_SUGGESTIONS,
  REPORT_STORE_NOT_OPENED_BODY,
  REPORT_STORE_NOT_OPENED_BODY_DAY,
  REPORT_STORE_NOT_OPENED_CONFIRM,
  REPORT_STORE_NOT_OPENED_LABEL,
} from './storeNotOpened';
import { useStoreNotOpened } from './useStoreNotOpened';

type Props = {
  visible: boolean;
  locationId?: string;
  /** The request can be limited to this session. `id` is the session's id, not its code. */
  shiftSession?: { id?: string; name?: string | null } | null;
  /** "YYYY-MM-DD" */
  operatingDate?: string;
  onClose: () => void;
};

/**
 * The store didn't open: requests that the open tasks of the shift or the day be cancelled. Keep it mounted while it is
 * closed: it keeps the typed reason, and remembers a request that may have arrived, so as not to send it twice.
 */
export function ReportStoreNotOpenedSheet({ visible, ...of }: Props) {
  const request = useStoreNotOpened();
  return visible && <OpenSheet {...of} request={request} />;
}

type OpenProps = Omit<Props, 'visible'> & { request: ReturnType<typeof useStoreNotOpened> };

function OpenSheet({ locationId, shiftSession, operatingDate, onClose, request }: OpenProps) {
  const { reason, error, write, isBusy, submit } = request;
  const [scope, setScope] = useState<'session' | 'day'>('session');
  // Without an id, the service takes the request as one for the whole day.
  const session = scope === 'session' && shiftSession?.id ? shiftSession : undefined;

  const press = async () => {
    if (!locationId || !operatingDate) return;
    if (await submit({ locationId, shiftSessionId: session?.id ?? null, operatingDate })) onClose();
  };
  return (
    <HrmSheet
      title={REPORT_STORE_NOT_OPENED_LABEL}
      snapPoint="60%"
      busy={isBusy}
      onClose={onClose}
      footer={
        <CButton
          fullWidth
          variant="danger"
          title={REPORT_STORE_NOT_OPENED_CONFIRM}
          testID="ReportStoreNotOpenedSheet#submit"
          loading={isBusy}
          disabled={!locationId || !operatingDate}
          onPress={() => void press()}
        />
      }
    >
      <View style={styles.top}>
        <VaskFormSection>
          <HrmInfoRow label="Ngày" value={formatVnDate(operatingDate)} valueTone="strong" last={!session} />
          {session && (
            <HrmInfoRow last label="Phiên" value={vaskSessionLabel({ name: session.name })} valueTone="strong" />
          )}
        </VaskFormSection>
      </View>
      <View style={[hrmLayout.inset, styles.chips]}>
        <HrmChipGroup
          testID="ReportStoreNotOpenedSheet#scope"
          value={session ? 'session' : 'day'}
          onChange={setScope}
          items={[
            { value: 'session', label: 'Phiên này', disabled: !shiftSession?.id },
            { value: 'day', label: 'Cả ngày' },
          ]}
        />
      </View>
      <HrmCallout tone="warning" icon="alert-circle">
        {session ? REPORT_STORE_NOT_OPENED_BODY : REPORT_STORE_NOT_OPENED_BODY_DAY}
      </HrmCallout>
      <HrmFormField label={BULK_CANCEL_REASON_LABEL} required error={error}>
        <TextInput
          multiline
          testID="ReportStoreNotOpenedSheet#reason"
          value={reason}
          onChangeText={write}
          placeholder="Vd: mất điện, đóng cửa đột xuất"
        />
      </HrmFormField>
      <View style={[hrmLayout.inset, styles.chips]}>
        <HrmChipGroup
          value={reason.trim()}
          onChange={write}
          items={BULK_CANCEL_REASON_SUGGESTIONS.map((text) => ({ value: text, label: text }))}
        />
      </View>
    </HrmSheet>
  );
}

const styles = StyleSheet.create({ top: { paddingTop: 12 }, chips: { marginBottom: 8 } });
