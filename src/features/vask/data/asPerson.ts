import type { VaskEligibleAssignee } from '@/utils/vask/operationRecords';

/** A person to choose from. */
export const asPerson = ({ id, fullName, jobTitle }: VaskEligibleAssignee) => ({
  id,
  fullName,
  jobTitle: jobTitle ?? undefined,
});
