export { BottomTabBar } from './BottomTabBar';
export { Header } from './Header';
export { Page } from './Page';
export { useTabBarSpace } from './tabBarMotion';
