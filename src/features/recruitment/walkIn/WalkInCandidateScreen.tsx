/*
 * Takes the name, phone number, job title and consents of a person without an application and,
 * once they are stored, swaps the form for the meeting step within the same screen.
 * `useWalkInRegistration` owns the form's values, messages and sending; the fields here show its
 * `form` and report back through `change`. Its result travels up through `onRegistered` into the
 * state of the outer component, and that alone decides which of the two steps is shown.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/design';
import { goBack } from '@/components/goBack';
import { HrmChipGroup, HrmHeader, HrmSelectField, HrmSelectSheet } from '@/components/hrm';
import { KeyboardArea } from '@/components/KeyboardArea';
import { Page } from '@/components/layout';
import { getToastMessage } from '@/services/query/getToastMessage';
import { joinQueries } from '@/services/query/joinQueries';
import { hrmLayout } from '@/theme/hrmLayout';
import { isObjectEmpty } from '@/utils/validators';
import { FailureLine } from '../kit/FailureLine';
import { RecruitField, RecruitInput } from '../kit/RecruitField';
import { RecruitFormScroll } from '../kit/RecruitFormScroll';
import { RecruitNote } from '../kit/RecruitNote';
import { RecruitSection } from '../kit/RecruitSection';
import { FootBar } from '../kit/SaveBar';
import { useRecruitJobTitlesQuery } from '../useApplicationsQueries';
import { CheckRow } from '../kit/CheckRow';
import { type Registered, useWalkInRegistration } from './useWalkInRegistration';
import { CONSENT_METHODS, SAMPLE_PHONE } from './walkInForm';
import { WalkInMeetingStep } from './WalkInMeetingStep';

/** Registers a candidate who has come to ask for work, then records the meeting with them. */
export function WalkInCandidateScreen() {
  // Nothing here clears this again. Once it is set, the form is unmounted together with its
  // values, and the way on from the meeting step is out of the screen, not back to a form that
  // could register the same person twice.
  const [registered, setRegistered] = useState<Registered>();
  if (!registered) return <Registration onRegistered={setRegistered} />;
  const { applicationId, name } = registered;
  // `goBack` makes postponing the meeting leave the screen, with the candidate already registered.
  // `existing` is left out, which selects the wording for somebody stored a moment ago.
  return <WalkInMeetingStep applicationId={applicationId} candidateName={name} onDone={goBack} />;
}

/**
 * `!!` turns a missing or empty message into `false`, which React renders as nothing, so callers
 * can pass `errors.…` without checking it first.
 */
const FieldError = ({ children }: { children?: string }) => !!children && <FailureLine>{children}</FailureLine>;

/**
 * `errors` has a message per field and is summed up in one line above the button, since the field
 * concerned may be scrolled out of sight. `failure` is a separate message, shown next to the
 * button, whose label it changes to a retry. Both lines can appear at once.
 */
function Registration({ onRegistered }: { onRegistered: (registered: Registered) => void }) {
  // Each field passes only the keys it changes, such as `{ phone }`. Pressing the required
  // consent, on or off, also resets `consentMethod` to null, because its question is shown only
  // while the consent is ticked. Tick, choose a method, untick and tick again: the method has to
  // be chosen anew, so no hidden answer from before is kept. The consent to keep the records
  // depends on neither.
  const { form, change, errors, isBusy, failure, register } = useWalkInRegistration(onRegistered);
  // Serves both the field and the sheet. The form keeps only the id of the title, so the name in
  // the field is looked up here on each render and is undefined until the titles have arrived. The
  // field is disabled only during loading; after a failed fetch a reload button appears below it.
  const titles = useRecruitJobTitlesQuery();
  // Holds only whether the sheet is open; the choice itself goes into the form through `change`.
  // The sheet's empty text depends on `titles.data`: with titles present, an empty list means that
  // the search matched none, otherwise that there are none at all.
  const [isChoosing, setIsChoosing] = useState(false);
  return (
    <Page edges={[]} style={hrmLayout.screen}>
      <HrmHeader title="Ghi ứng viên tự đến" />
      <KeyboardArea>
        <RecruitFormScroll>
          <RecruitNote>
            Ghi nhanh người vừa đến cửa hàng xin việc. Bộ phận nhân sự sẽ nhận và phụ trách tiếp — bạn không cần làm
            thêm.
          </RecruitNote>
          <RecruitSection title="Ứng viên">
            <View style={styles.field}>
              <RecruitField label="Họ và tên">
                <RecruitInput
                  testID="walk-in-name"
                  autoCapitalize="words"
                  value={form.fullName}
                  onChange={(fullName) => change({ fullName })}
                  placeholder="Nguyễn Thị Minh Anh"
                />
              </RecruitField>
              <FieldError>{errors.fullName}</FieldError>
            </View>
            <View style={styles.field}>
              <RecruitField label="Số điện thoại">
                <RecruitInput
                  testID="walk-in-phone"
                  keyboardType="phone-pad"
                  value={form.phone}
                  onChange={(phone) => change({ phone })}
                  placeholder={SAMPLE_PHONE}
                />
              </RecruitField>
              <FieldError>{errors.phone}</FieldError>
            </View>
            <HrmSelectField
              testID="walk-in-title"
              label="Chức danh ứng tuyển"
              required
              style={null}
              value={{ title: titles.data?.find(({ id }) => id === form.jobTitleId)?.name }}
              placeholder={titles.isLoading ? 'Đang tải chức danh…' : 'Chọn chức danh'}
              disabled={titles.isLoading}
              error={errors.jobTitle}
              onPress={() => setIsChoosing(true)}
            />
            {titles.isError && (
              <>
                <RecruitNote tone="warning" title="Chưa tải được danh sách chức danh">
                  {getToastMessage(titles.error)}
                </RecruitNote>
                <Button variant="outlined" loading={titles.isFetching} onPress={() => void titles.refetch()}>
                  Tải lại
                </Button>
              </>
            )}
          </RecruitSection>
          <RecruitSection title="Đồng ý của ứng viên">
            <View style={styles.field}>
              <CheckRow
                testID="walk-in-consent"
                checked={form.consentUse}
                title="Đồng ý cho VELM dùng thông tin để tuyển dụng"
                hint="Bắt buộc"
                onPress={() => change({ consentUse: !form.consentUse, consentMethod: null })}
              />
              <FieldError>{errors.consentUse}</FieldError>
            </View>
            {form.consentUse && (
              <View style={styles.field}>
                <RecruitField label="Ứng viên đã đồng ý bằng cách nào?">
                  <HrmChipGroup
                    testID="walk-in-method"
                    items={CONSENT_METHODS}
                    value={form.consentMethod}
                    onChange={(consentMethod) => change({ consentMethod })}
                  />
                </RecruitField>
                <FieldError>{errors.consentMethod}</FieldError>
              </View>
            )}
            <CheckRow
              testID="walk-in-keep"
              checked={form.consentKeep}
              title="Đồng ý cho giữ hồ sơ khi không trúng tuyển"
              hint="Không bắt buộc"
              onPress={() => change({ consentKeep: !form.consentKeep })}
            />
          </RecruitSection>
        </RecruitFormScroll>
        <FootBar>
          {!isObjectEmpty(errors) && <FailureLine>Còn thông tin thiếu hoặc chưa đúng, xem chữ đỏ ở trên.</FailureLine>}
          {!!failure && <FailureLine>{failure}</FailureLine>}
          <Button testID="walk-in-register" size="lg" fullWidth loading={isBusy} onPress={register}>
            {failure ? 'Thử lại' : 'Lưu ứng viên'}
          </Button>
        </FootBar>
      </KeyboardArea>
      <HrmSelectSheet
        visible={isChoosing}
        title="Chức danh ứng tuyển"
        searchable
        emptyText={titles.data?.length ? 'Không có chức danh nào khớp' : 'Chưa có chức danh nào'}
        state={joinQueries(titles)}
        items={(titles.data ?? []).map(({ id, name, groupName }) => ({ id, title: name, subtitle: groupName }))}
        selectedId={form.jobTitleId}
        onSelect={(jobTitleId) => change({ jobTitleId })}
        onClose={() => setIsChoosing(false)}
      />
    </Page>
  );
}

/**
 * Keeps a message close under the field it belongs to. The job title field needs no such wrapper,
 * as it takes its message through `error`.
 */
const styles = StyleSheet.create({ field: { gap: 4 } });
