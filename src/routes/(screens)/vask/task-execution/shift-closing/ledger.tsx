export { ShiftClosingLedgerScreen as default } from '@/features/vask/ledger/ShiftClosingLedgerScreen';
