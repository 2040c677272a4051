/*
 * Loads the signed-in employee's record and change log, and switches between reading and editing
 * it. The outer component deals with permission, loading and errors; once there is a record, it
 * hands over to an inner one that holds the form and the avatar upload. The two requests keep
 * separate states, so a failed log costs only the history and not the profile.
 */
import {
  HrmAccessDenied,
  HrmActionBar,
  HrmDetailSkeleton,
  HrmOutdatedRow,
  HrmRetryRow,
  HrmScreenState,
} from '@/components/hrm';
import { FormScrollView } from '@/components/FormScrollView';
import { KeyboardArea } from '@/components/KeyboardArea';
import { Page } from '@/components/layout';
import { optionalQuery, joinQueries } from '@/services/query/joinQueries';
import { hrmLayout } from '@/theme/hrmLayout';
import { HRM_PERMISSIONS } from '@/utils/permissions';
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
  // Without the permission both queries stay disabled. This is needed because the hooks run before
  // the access check below.
  const fresh = { enabled: allowed, refetchOnFocus: 'always' } as const;
  const me = useMyProfileQuery(fresh);
  const changes = useMyProfileAuditLogQuery({ limit: 20 }, fresh);
  const record = joinQueries(me);
  // Joined apart from the record, and as an optional query, so that its failure reaches only the
  // retry row under the panels.
  const log = joinQueries(optionalQuery(changes));
  // This return has to come after the hooks, which must run in the same order on each render.
  if (!allowed) return <HrmAccessDenied title="Hồ sơ của tôi" />;

  // Data is tested before the error, so a record that is already there stays on screen when a
  // later fetch fails; its state is then passed to the outdated row.
  if (me.data) return <ProfileRecord profile={me.data} changes={changes.data ?? []} state={record} log={log} />;
  const { isLoading, error, onRetry } = record;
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

type State = ReturnType<typeof joinQueries>;
type Props = { profile: EmployeeProfile; changes: readonly ProfileAuditEntry[]; state: State; log: State };

/**
 * Mounted only with a loaded profile, so the form hook never has to start from a missing one.
 */
function ProfileRecord({ profile, changes, state, log }: Props) {
  const form = useProfileForm(profile);
  const avatar = useAvatarChange();
  const isReadOnly = profile.status === 'offboarded';
  // If a fresh record says "offboarded" during editing, this turns false although the form is
  // still in edit mode, and the screen goes back to reading.
  const isEditing = form.isEditing && !isReadOnly;
  // Leaving edit mode also cancels the avatar change, because its button and progress are shown
  // only while editing.
  const cancel = () => {
    avatar.cancel();
    form.end();
  };
  // The form is told first, and the avatar change then runs without being awaited, so the press
  // handler returns at once.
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
        {/* The key makes the view start at the top when editing begins or ends. */}
        <FormScrollView key={String(isEditing)}>
          <ProfileHero profile={profile} isEditing={isEditing} avatar={avatar} onChangeAvatar={changeAvatar} />
          {isEditing ? (
            <ProfileEditForm profile={profile} form={form} />
          ) : (
            <>
              <HrmOutdatedRow list={state} what="Hồ sơ" />
              <ProfilePanels profile={profile} isReadOnly={isReadOnly} changes={changes} />
              {log.hasFailed && <HrmRetryRow text="Chưa cập nhật được lịch sử thay đổi." onRetry={log.onRetry} />}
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
