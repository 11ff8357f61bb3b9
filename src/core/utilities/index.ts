export * from './collections';
export * from './keyboard';
export * from './numbers';
export * from './panels';
export * from './scrolling';
export * from './texts';
export * from './time';
export * from './waiting';
