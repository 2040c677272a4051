import { Alert } from 'react-native';
import { collectionProblem } from './paymentLines';

/** `validate` returns whether the money may be recorded as entered. If not, it tells the person why. */
export const useCollectMoneyValidation = (collection: Parameters<typeof collectionProblem>[0]) => ({
  validate: (): boolean => {
    const problem = collectionProblem(collection);
    if (problem) Alert.alert('Lỗi', problem);
    return !problem;
  },
});
