/** Browsers need no such root, and the first screen no gestures: the library comes with the screens that use it. */
export { View as GestureRoot } from 'react-native';
