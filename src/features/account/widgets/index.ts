export { TTSSettings } from '@/components/speech/TTSSettings';
export { default as MenuItem } from './MenuItem';
export { default as RestaurantItem } from './RestaurantItem';
export { default as RestautantList } from './RestautantList';
export { default as RoleItem } from './RoleItem';
export { default as RoleList } from './RoleList';
export { default as UserInfoPlaceholder } from './UserInfoPlaceholder';
