export { StaffHandbookScreen as default } from '@/features/webPages/StaffHandbookScreen';
