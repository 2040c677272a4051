export { DrawerLayout as default } from '@/app/DrawerLayout';

export const unstable_settings = { initialRouteName: 'preparation/index' };
