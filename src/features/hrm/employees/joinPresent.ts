export { joinPresent } from '@/utils/joinPresent';
