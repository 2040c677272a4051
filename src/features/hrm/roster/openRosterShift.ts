import { Alert } from 'react-native';
import { goHrm } from '@/components/layout/navigation';
import { rosterShiftPath } from '@/utils/routePaths';

export const tellForeignShift = (place: string): void =>
  Alert.alert('Ca ngoài phạm vi quản lý', `Ca tại ${place} — do quản lý địa điểm đó phụ trách.`);

/** Opens a shift, or says that another manager is responsible for its location. */
export const openRosterShift = (shiftId: string, foreignPlace: string | undefined): void =>
  foreignPlace ? tellForeignShift(foreignPlace) : goHrm(rosterShiftPath(shiftId));
