export { AppBar } from './AppBar';
export { Button } from './Button';
export { Icon } from './Icon';
export { IconToggle } from './IconToggle';
export { ImageList } from './ImageList';
export { TabNavigator } from './TabNavigator';
