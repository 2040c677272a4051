export { ImageBackground as BackgroundImage } from 'react-native';
export { ToastHost as FlashMessageWrapper } from '../ToastHost';
export { CheckBox } from './CheckBox';
export { DatePickerModal } from './DatePickerModal';
export { Loading } from './Loading';
export { RestaurantDropdownModal } from './RestaurantDropdownModal';
export { DarkStatusBar, LightStatusBar } from './StatusBars';
export { VMAuthInput } from './VMAuthInput';
