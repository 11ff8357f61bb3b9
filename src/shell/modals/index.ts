export * from './modalButtons';
export * from './modalHandler';
