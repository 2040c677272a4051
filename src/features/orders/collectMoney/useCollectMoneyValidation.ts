import { Alert } from 'react-native';
import { collectionProblem } from './paymentLines';

/** `validate` says whether the money may be booked as entered, and tells the person why not. */
export const useCollectMoneyValidation = (collection: Parameters<typeof collectionProblem>[0]) => ({
  validate: (): boolean => {
    const problem = collectionProblem(collection);
    if (problem) Alert.alert('Lỗi', problem);
    return !problem;
  },
});
