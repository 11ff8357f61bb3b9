import type * as phone from './updates';

// A browser loads the newest app by itself.
export const loadUpdates: typeof phone.loadUpdates = async () => {
  throw new Error('A browser has no over-the-air updates');
};

export const withUpdates: typeof phone.withUpdates = (root) => root;
