import { HrmAccessDenied, HrmActionBar, HrmDetailSkeleton, HrmOldRow, HrmScreenState } from '@/components/hrm';
import { FormScrollView } from '@/components/FormScrollView';
import { KeyboardArea } from '@/components/KeyboardArea';
import { Page } from '@/components/layout';
import { joinQueries } from '@/services/query/joinQueries';
import { hrmLayout } from '@/theme/hrmLayout';
import { HRM_PERMISSIONS } from '@/utils/permissions';
import { useComesToFront } from '@/utils/useComesToFront';
import type { EmployeeProfile, ProfileAuditEntry } from '../employees/employeesApi';
import { useMyProfileAuditLogQuery, useMyProfileQuery } from '../employees/useEmployeesQueries';
import { useHrmPermission } from '../useHrmPermission';
import { ProfileEditForm } from './ProfileEditForm';
import { ProfileBar, ProfileHero } from './ProfileHero';
import { ProfilePanels } from './ProfilePanels';
import { useAvatarChange } from './useAvatarChange';
import { useProfileForm } from './useProfileForm';

/** The signed-in person's own record. */
export function ProfileScreen() {
  const { allowed } = useHrmPermission(HRM_PERMISSIONS.PROFILE_VIEW);
  const fresh = { enabled: allowed, refetchOnMount: 'always' } as const;
  const me = useMyProfileQuery(fresh);
  const changes = useMyProfileAuditLogQuery({ limit: 20 }, fresh);
  const record = joinQueries(me, changes);
  useComesToFront(() => void record.refresh());
  if (!allowed) return <HrmAccessDenied title="Hồ sơ của tôi" />;

  if (me.data) return <ProfileRecord profile={me.data} changes={changes.data ?? []} state={record} />;
  const { isLoading, error, onRetry } = joinQueries(me);
  return (
    <Page edges={[]} style={hrmLayout.screen}>
      <ProfileBar />
      <HrmScreenState
        isLoading={isLoading}
        isError
        error={error}
        onRetry={onRetry}
        skeleton={<HrmDetailSkeleton withHero sections={3} />}
      />
    </Page>
  );
}

type Props = { profile: EmployeeProfile; changes: readonly ProfileAuditEntry[]; state: ReturnType<typeof joinQueries> };

function ProfileRecord({ profile, changes, state }: Props) {
  const form = useProfileForm(profile);
  const avatar = useAvatarChange();
  const isReadOnly = profile.status === 'offboarded';
  const isEditing = form.isEditing && !isReadOnly;
  const cancel = () => {
    avatar.cancel();
    form.end();
  };
  const changeAvatar = () => {
    form.goOn();
    void avatar.change();
  };
  return (
    <Page edges={[]} style={hrmLayout.screen}>
      <ProfileBar
        actionLabel={isReadOnly ? undefined : isEditing ? 'Huỷ' : 'Chỉnh sửa'}
        onPressAction={isEditing ? cancel : form.edit}
      />
      <KeyboardArea>
        {/* What follows begins at its top. */}
        <FormScrollView key={String(isEditing)}>
          <ProfileHero profile={profile} isEditing={isEditing} avatar={avatar} onChangeAvatar={changeAvatar} />
          {isEditing ? (
            <ProfileEditForm profile={profile} form={form} />
          ) : (
            <>
              <HrmOldRow list={state} what="Hồ sơ" />
              <ProfilePanels profile={profile} isReadOnly={isReadOnly} changes={changes} />
            </>
          )}
        </FormScrollView>
        {isEditing && (
          <HrmActionBar
            primary={{
              testID: 'ProfileForm#save',
              label: 'Lưu thay đổi',
              disabled: !form.isDirty,
              loading: form.isBusy,
              onPress: form.save,
            }}
          />
        )}
      </KeyboardArea>
    </Page>
  );
}
