import type { VaskEligibleAssignee } from '@/utils/vask/operationRecords';

/** A person to choose from. */
export const asPerson = ({ id, fullName, jobTitle }: VaskEligibleAssignee) => ({
  id,
  // Whoever has no name yet must not take the whole list down.
  fullName: fullName || 'Chưa rõ tên',
  jobTitle: jobTitle ?? undefined,
});
