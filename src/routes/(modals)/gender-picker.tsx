export { GenderPickerModal as default } from '@/components/GenderPickerModal';
