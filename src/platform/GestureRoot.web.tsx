/** A plain view: browsers need no gesture root, so the gesture library loads only with the screens that use it. */
export { View as GestureRoot } from 'react-native';
