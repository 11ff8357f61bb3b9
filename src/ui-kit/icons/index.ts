export { default as Icon, type IconProps } from './Icon';
export { ICONS, type IconName, WEXO_ICONS } from './iconNames';
