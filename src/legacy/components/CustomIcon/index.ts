export { CustomIcon, CustomIcon as default, type CustomIconProps } from './CustomIcon';
export * from './keys';
