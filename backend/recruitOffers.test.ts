import * as api from '@/features/hrm/recruitment/recruitmentApi';
import { sheetView } from '@/features/hrm/recruitment/sheet/sheetView';
import { unwrapHrmDetail } from '@/utils/hrm/hrmEnvelope';
import { resetBackEnd, signInAs, startBackEnd, stopBackEnd } from '../test/backEnd';
import { uuid } from './data/hrmEmployees';

const [manager, recruiter] = [4, 6];

beforeAll(startBackEnd);
afterAll(stopBackEnd);

test.each([manager, recruiter])('the service takes every no-show that the sheet offers to %s', async (person) => {
  await resetBackEnd();
  await signInAs(person);
  const seen = { offered: 0, refused: 0 };
  for (let number = 1; number <= 14; number++) {
    // Also those in which the recruiter takes no part.
    const id = uuid(number, 53);
    const interview = unwrapHrmDetail((await api.getInterview(id)).data)!;
    const { canMarkNoShow, noShowHint } = sheetView(interview, { isOutOfScope: false, nowMs: Date.now() });
    const mark = () => api.markInterviewNoShow(id, {});
    if (canMarkNoShow) expect((await mark()).data.data).toMatchObject({ status: 'no_show' });
    if (noShowHint) await expect(mark()).rejects.toMatchObject({ status: 409 });
    seen.offered += Number(canMarkNoShow);
    seen.refused += Number(!!noShowHint);
  }
  expect(seen).toEqual({ offered: 6, refused: 6 });
});
