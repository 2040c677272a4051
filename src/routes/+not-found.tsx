export { StartScreen as default } from '@/app/StartScreen';
