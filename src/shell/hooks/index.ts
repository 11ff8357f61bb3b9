export { keyboardEvents } from '@/core/utilities';
export * from './busyAction';
export * from './eventListener';
export * from './focus';
export * from './motion';
export * from './ownModal';
export * from './ownScreen';
export * from './scrolling';
export * from './state';
