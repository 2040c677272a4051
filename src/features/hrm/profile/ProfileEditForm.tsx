/*
 * Renders the profile for editing: the facts that the employee can't change as plain rows, then
 * inputs for contact details and the emergency contact. It holds no state of its own. Values,
 * errors and the saved flag come from `form`, and each keystroke goes back through `form.change`;
 * the save button isn't here but in the screen that renders this form.
 */
import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { HrmCallout, HrmFormField, type HrmIconName, HrmSectionCard, TextInput } from '@/components/hrm';
import { formatVnDate } from '@/utils/vietnamTime';
import { GENDER_LABEL } from '../employees/employeeLabels';
import type { EmployeeProfile } from '../employees/employeesApi';
import { InfoRows } from './InfoRows';
import type { ProfileField } from './profileRules';
import type { ProfileForm } from './useProfileForm';

/**
 * The profile supplies only the locked facts. The inputs read from the form, so a newer profile
 * doesn't by itself overwrite what is being typed.
 */
type Props = { profile: EmployeeProfile; form: ProfileForm };

/**
 * The locked facts are read with InfoRows and have no Field, so nothing here can send a change of
 * them to the form. The gender row is left out when there is no gender, whereas the birth date
 * keeps its row.
 */
export function ProfileEditForm({ profile: { fullName, birthdate, gender }, form }: Props) {
  return (
    <View style={styles.form}>
      {form.isSaved && <HrmCallout tone="success">Đã lưu thành công.</HrmCallout>}
      <HrmCallout icon="lock-closed">
        Họ tên, ngày sinh, giới tính do HR quản lý — liên hệ HR nếu cần thay đổi.
      </HrmCallout>
      <View style={styles.locked}>
        <HrmSectionCard title="Thông tin cơ bản (khoá)" icon="person-outline">
          <InfoRows
            rows={[
              { label: 'Họ và tên', value: fullName, valueTone: 'strong' },
              { label: 'Ngày sinh', value: formatVnDate(birthdate) },
              !!gender && { label: 'Giới tính', value: GENDER_LABEL[gender] },
            ]}
          />
        </HrmSectionCard>
      </View>
      <HrmSectionCard title="Thông tin liên hệ" icon="call-outline">
        <Field
          form={form}
          name="phone"
          label="Số điện thoại"
          icon="call-outline"
          placeholder="VD: 0901234567"
          keyboardType="phone-pad"
        />
        <Field
          form={form}
          name="email"
          label="Email"
          icon="mail-outline"
          placeholder="VD: ten@congty.vn"
          keyboardType="email-address"
          autoCapitalize="none"
          autoCorrect={false}
        />
        <Field
          form={form}
          name="permanentAddress"
          label="Địa chỉ thường trú"
          icon="home-outline"
          placeholder="Nhập địa chỉ thường trú"
          multiline
        />
        <Field
          form={form}
          name="temporaryAddress"
          label="Địa chỉ tạm trú"
          icon="location-outline"
          placeholder="Nhập địa chỉ tạm trú (nếu có)"
          helper="Bỏ trống nếu trùng địa chỉ thường trú."
          multiline
        />
      </HrmSectionCard>
      <HrmSectionCard title="Người liên hệ khẩn cấp" icon="alert-circle-outline">
        <Field
          form={form}
          name="emergencyName"
          label="Họ tên"
          icon="person-outline"
          placeholder="Họ tên người liên hệ"
        />
        <Field
          form={form}
          name="emergencyRelationship"
          label="Quan hệ"
          icon="people-outline"
          placeholder="VD: Anh trai, Mẹ"
        />
        <Field
          form={form}
          name="emergencyPhone"
          label="Số điện thoại"
          icon="call-outline"
          placeholder="Số điện thoại người liên hệ"
          keyboardType="phone-pad"
        />
      </HrmSectionCard>
    </View>
  );
}

/**
 * Accepts whatever a TextInput accepts, so a field can set its keyboard, capitals or line mode
 * without further code here.
 */
type FieldProps = ComponentProps<typeof TextInput> & {
  form: ProfileForm;
  /**
   * Serves as the key into the values and errors of the form and as part of the test ID, so
   * renaming a field changes what tests must look for.
   */
  name: ProfileField;
  label: string;
  icon: HrmIconName;
  helper?: string;
};

/**
 * The caller's input props are spread first, so the test ID, value and change handler below win
 * over them and the input stays controlled by the form. The name "phone", for example, gives the
 * test ID "ProfileForm#phone". The component is defined at module level because one created inside
 * the form's render would be a new type each time, and its input would remount and lose focus.
 */
const Field = ({ form, name, label, icon, helper, ...input }: FieldProps) => (
  <HrmFormField label={label} icon={icon} helper={helper} error={form.errors[name]}>
    <TextInput
      {...input}
      testID={`ProfileForm#${name}`}
      value={form.values[name]}
      onChangeText={(text) => form.change(name, text)}
    />
  </HrmFormField>
);

/**
 * The reduced opacity only marks the section as locked; it's the lack of inputs that prevents
 * editing.
 */
const styles = StyleSheet.create({ form: { paddingTop: 16 }, locked: { opacity: 0.7 } });
