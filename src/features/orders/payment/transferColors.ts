import type { TransferVerificationStatus } from '@/utils/orders/paymentRecords';

type Colors = Readonly<Record<TransferVerificationStatus, { background: string; text: string }>>;

const amber = { background: '#FEF1D6', text: '#B45309' };
const red = { background: '#FFDAD6', text: '#C10016' };

export const transferStatusColors: Colors = {
  0: amber,
  1: { background: '#DCF7E3', text: '#15803D' },
  2: { background: '#FFE9D5', text: '#C2410C' },
  3: red,
};

/** For lists of results: a wrong amount is red there, like a missing transfer. */
export const transferResultColors: Colors = { 0: amber, 1: { background: '#DCFCE7', text: '#15803D' }, 2: red, 3: red };
