export { TaoNgoaiLichScreen as default } from '@/features/vask/create/TaoNgoaiLichScreen';
