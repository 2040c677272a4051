export { CButton } from './CButton';
export { CDivider } from './CDivider';
export { CIcon } from './CIcon';
export { CImage } from './CImage';
export { CInput } from './CInput';
export { CText } from './CText';
export { CTouchable } from './CTouchable';
