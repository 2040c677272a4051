import type { HrmApiError } from '@/services/apis/apiErrors';
import { enabledIf, useHrmQuery, type HrmReadOptions } from '@/services/hrm/hrmRequest';
import { useAppMutation } from '@/services/query/useAppMutation';
import { unwrapHrmDetail } from '@/utils/hrm/hrmEnvelope';
import { onlyWithFields } from '@/utils/onlyWithFields';
import * as api from './recruitmentApi';
import { silentWrite } from './useInterviewQueries';

// Not under the interviews' key: changes to interviews don't invalidate these entries.
export const recruitmentApplicationKeys = {
  jobTitles: ['hrm', 'recruitment', 'reference', 'job-titles'],
  search: (text: string) => ['hrm', 'recruitment', 'applications', 'search', text],
  cv: (applicationId: string) => ['hrm', 'recruitment', 'applications', 'cv', applicationId],
};

/** The most applications that one search returns. */
export const PICK_APPLICATIONS_LIMIT = 20;

export type CreatedApplication = api.NewApplication & { /** A warning. */ message?: string };

export const useRecruitJobTitlesQuery = () =>
  useHrmQuery(recruitmentApplicationKeys.jobTitles, async () =>
    onlyWithFields(unwrapHrmDetail((await api.getRecruitJobTitles()).data)?.items ?? [], 'id', 'name'),
  );

export const useCreateApplicationMutation = () =>
  useAppMutation<CreatedApplication, api.CreateApplicationBody, unknown, HrmApiError>({
    ...silentWrite,
    mutationFn: async (body) => {
      const { data, message } = (await api.createApplication(body)).data;
      return { ...data, message };
    },
  });

/** The ids of the candidate's CV files. */
export const useApplicationCvQuery = (applicationId: string, options?: HrmReadOptions) =>
  useHrmQuery(
    recruitmentApplicationKeys.cv(applicationId),
    async () => {
      const { attachments } = unwrapHrmDetail((await api.getApplicationCv(applicationId)).data) ?? {};
      return { attachments: (attachments ?? []).map(({ id }) => ({ id })) };
    },
    { keepData: false, staleTime: 0, ...enabledIf(applicationId, options) },
  );

/** Fetches the file's address, which expires soon, and passes it to `open`. */
export const useOpenCandidateCvMutation = (open: (url: string, fileName: string) => unknown) =>
  useAppMutation<void, { candidateId: string; attachmentId: string }, unknown, HrmApiError>({
    ...silentWrite,
    mutationFn: async ({ candidateId, attachmentId }) => {
      const link = unwrapHrmDetail((await api.getCandidateCvDownloadUrl(candidateId, attachmentId)).data);
      if (!link) throw new Error('The service told no address');
      await open(link.url, link.fileName);
    },
  });

/**
 * Applications by the candidate's name; without a text, the first ones. Fetched again at every opening, since a
 * candidate may just have been registered.
 */
export const usePickApplicationsQuery = (text: string) =>
  useHrmQuery(
    recruitmentApplicationKeys.search(text),
    () => api.listApplications({ ownerId: 'all', limit: PICK_APPLICATIONS_LIMIT, q: text || undefined }),
    { keepData: false, refetchOnMount: 'always' },
  );
