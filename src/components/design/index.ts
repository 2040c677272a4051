// Screens import the design kit from here.
export { Avatar } from './Avatar';
export { Badge } from './Badge';
export { BottomSheet } from './BottomSheet';
export { Button } from './Button';
export { Card } from './Card';
export { Chip } from './Chip';
export { Divider } from './Divider';
export { EmptyState } from './EmptyState';
export { Icon } from './Icon';
export { Label } from './Label';
export { ListItem } from './ListItem';
export { NavHeader } from './NavHeader';
export { ProgressBar } from './ProgressBar';
export { PShadow, PT } from '@/theme/PT';
export { SegmentedControl } from './SegmentedControl';
export { StatusBar } from './StatusBar';
export { Switch } from './Switch';
