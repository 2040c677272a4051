import { compareVi } from '@/utils/text';
import type { RecruitMockData } from '../demoModel';
import { candidateName, walkInScope } from '../mockInterviews';

/** Upper and lower case don't matter, but accents do: "phuc" doesn't find "Phục". */
export const matchesQuery = (query: string, ...texts: string[]): boolean => {
  const wanted = query.trim().toLowerCase();
  return texts.some((text) => text.toLowerCase().includes(wanted));
};

/** The applications for which a walk-in can be recorded, sorted by the candidates' names. */
export const walkInRows = (data: RecruitMockData, me: string, query: string) =>
  walkInScope(data, me)
    .map(({ id, position, requisitionId, ...application }) => {
      const held = data.interviews.filter(({ applicationId, cancelled }) => applicationId === id && !cancelled).length;
      const facts = [
        position,
        held ? `đã có ${held} buổi gặp` : 'chưa có buổi gặp',
        ...(requisitionId ? [] : ['chưa gắn nhu cầu tuyển']),
      ];
      return {
        id,
        position,
        name: candidateName(data, { id, position, ...application }),
        text: facts.join(' · '),
      };
    })
    .filter(({ name, position }) => matchesQuery(query, name, position))
    .sort((one, other) => compareVi(one.name, other.name));
