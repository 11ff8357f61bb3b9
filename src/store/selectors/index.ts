export { dropdownSelector } from '../alert';
export * from './app';
export * from './battery';
export * from './building';
export * from './chargers';
export { createSelector, removeField } from './createSelector';
export * from './panels';
export * from './spaces';
export * from './topCircuits';
