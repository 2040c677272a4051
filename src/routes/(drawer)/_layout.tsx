export { DrawerLayout as default } from '@/app/DrawerLayout';
