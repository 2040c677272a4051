/*
 * Renders the personal half of the profile as menu rows that unfold into label and value rows.
 * Each row spreads the result of `panels` for its own key, so the state of what is open belongs to
 * the caller and is shared with the other groups of panels. Subtitles give a short preview of the
 * content. For identity papers and the bank account the preview holds no number: it names the kind
 * of paper or the bank, and the number itself is only in the rows inside.
 */
import { HrmIcon, type HrmIconName, HrmMenuRow, HrmSectionCard, SectionLabel } from '@/components/hrm';
import { openLink } from '@/platform/openLink';
import { formatVnDate } from '@/utils/vietnamTime';
import { GENDER_LABEL } from '../employees/employeeLabels';
import type { EmployeeProfile } from '../employees/employeesApi';
import { joinWithDots } from '@/utils/joinWithDots';
import { InfoRows } from './InfoRows';
import { formatEmergencyContact } from './profileRules';
import type { Panels } from './usePanels';

/**
 * Takes the place of a subtitle when the address, the identity number or the bank name is missing
 * or empty.
 */
const UPDATING = 'Đang cập nhật';

/**
 * Builds a row that can be pressed only when there is a value. Spreading null, undefined or an
 * empty string adds nothing, so such a row keeps its label but gets no icon, no link colour and no
 * onPress.
 */
const contact = (label: string, value: string | null | undefined, scheme: string, icon: HrmIconName) => ({
  label,
  value,
  ...(value && {
    valueTone: 'primary' as const,
    trailing: <HrmIcon name={icon} size={16} color="primary" />,
    // The scheme and the value are joined as they are: "tel" and "0901" open "tel:0901".
    onPress: () => openLink(`${scheme}:${value}`),
  }),
});

/**
 * The keys passed to `panels` must differ from those used by the other groups on the same screen,
 * or two rows would open together.
 */
export function PersonalPanels({ profile, panels }: { profile: EmployeeProfile; panels: Panels }) {
  const { fullName, birthdate, gender, phone, email, kinInfo, permanentAddress, temporaryAddress, cccd } = profile;
  // The whole banking block may be absent; the empty object then leaves all three names undefined,
  // and the panel still shows its first two rows. The branch, like the temporary address, is an
  // optional fact: its row is an empty value instead of an object when missing, and InfoRows
  // filters that out.
  const { bankAccount, bankName, branchName } = profile.banking ?? {};
  return (
    <>
      <SectionLabel>Thông tin cá nhân</SectionLabel>
      <HrmSectionCard>
        <HrmMenuRow
          {...panels('basics')}
          leadingIcon="person-outline"
          title="Thông tin cơ bản"
          subtitle={joinWithDots(fullName, formatVnDate(birthdate))}
        >
          <InfoRows
            rows={[
              { label: 'Họ và tên', value: fullName, valueTone: 'strong' },
              { label: 'Ngày sinh', value: formatVnDate(birthdate) },
              { label: 'Giới tính', value: GENDER_LABEL[gender ?? ''] },
            ]}
          />
        </HrmMenuRow>
        <HrmMenuRow
          {...panels('contact')}
          leadingIcon="call-outline"
          title="Liên lạc"
          subtitle={joinWithDots(phone, email)}
        >
          <InfoRows
            rows={[
              contact('Số điện thoại', phone, 'tel', 'call-outline'),
              contact('Email', email, 'mailto', 'mail-outline'),
              { label: 'Liên hệ khẩn cấp', value: formatEmergencyContact(kinInfo), layout: 'stacked' },
            ]}
          />
        </HrmMenuRow>
        <HrmMenuRow
          {...panels('address')}
          leadingIcon="location-outline"
          title="Địa chỉ"
          subtitle={permanentAddress || UPDATING}
        >
          <InfoRows
            rows={[
              { label: 'Địa chỉ thường trú', value: permanentAddress, layout: 'stacked' },
              temporaryAddress && { label: 'Địa chỉ tạm trú', value: temporaryAddress, layout: 'stacked' },
            ]}
          />
        </HrmMenuRow>
        <HrmMenuRow
          {...panels('papers')}
          leadingIcon="card-outline"
          title="Giấy tờ tuỳ thân"
          subtitle={cccd ? 'Căn cước công dân' : UPDATING}
        >
          <InfoRows rows={[{ label: 'Số CCCD', value: cccd }]} />
        </HrmMenuRow>
        <HrmMenuRow
          last
          {...panels('bank')}
          leadingIcon="wallet-outline"
          title="Tài khoản nhận lương"
          subtitle={bankName || UPDATING}
        >
          <InfoRows
            rows={[
              { label: 'Số tài khoản', value: bankAccount },
              { label: 'Ngân hàng', value: bankName },
              branchName && { label: 'Chi nhánh', value: branchName },
            ]}
          />
        </HrmMenuRow>
      </HrmSectionCard>
    </>
  );
}
