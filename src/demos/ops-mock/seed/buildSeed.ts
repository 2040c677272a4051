/*
 * Assembles the whole mock data set, with clock times turned into ISO strings on one Vietnamese
 * calendar day. The seed modules supply people, tasks and templates; `seedTasks` receives `at` and
 * `tomorrow`, so its times rest on that same day.
 */
import { buildVnIso, ictDayOf } from '@/utils/vietnamTime';
import type { OpsMockData } from '../opsTypes';
import { SEED_PEOPLE, seedName } from './seedPeople';
import { seedTasks } from './seedTasks';
import { seedEventTemplates, seedTemplates } from './seedTemplates';

const DAY = 86_400_000;
const STORE_NAME = 'CH-01 Bờ Sông';

/** The scenario: a morning shift at 10:30, on the day that the given time has in Vietnam. */
export function buildSeed(time: number = Date.now()): OpsMockData {
  const at = (clock: string) => buildVnIso(ictDayOf(time), clock);
  // Vietnam keeps one UTC offset all year, so adding 24 hours to `time` lands on the next calendar
  // day.
  const tomorrow = (clock: string) => buildVnIso(ictDayOf(time + DAY), clock);
  // Built once, so that `eventTemplates` derives from the same list that is returned as
  // `templates`.
  const templates = seedTemplates();
  // The bundle ids must match `bundleId` in `seedTasks`: BO-CA-1 for CV-11 to CV-13, BO-SK-1 for
  // CV-14 to CV-17.
  return {
    nowIso: at('10:30'),
    shift: {
      id: 'CA-SANG',
      name: 'Ca sáng',
      storeName: STORE_NAME,
      startIso: at('06:00'),
      endIso: at('14:00'),
      managerName: seedName('NV-01'),
      hasDutyManager: true,
    },
    currentUserId: 'NV-01',
    people: SEED_PEOPLE.map((person) => ({ ...person })),
    tasks: seedTasks(at, tomorrow),
    bundles: [
      { id: 'BO-CA-1', name: 'Bộ mở ca sáng', kind: 'nhip-ca', status: 'dang-chay' },
      {
        id: 'BO-SK-1',
        name: 'Tiệc 100 khách — Sảnh lớn CH-01',
        kind: 'su-kien',
        status: 'dang-chay',
        eventTimeIso: at('18:00'),
        eventPlace: `Sảnh lớn ${STORE_NAME}`,
        createdByName: seedName('NV-01'),
        createdAtIso: at('08:20'),
      },
    ],
    missedGenerations: [
      {
        id: 'SH-01',
        templateName: 'Kiểm tra kho lạnh giữa ca',
        shiftName: 'Ca sáng',
        atIso: at('08:00'),
        reason: 'Luồng sinh gặp sự cố — lần xuất hiện 08:00 không sinh được trong khung giờ ca',
      },
    ],
    templates,
    eventTemplates: seedEventTemplates(templates),
    shiftClosed: false,
  };
}
