import type * as phone from './installedApps';

// A page can't see which apps there are.
export const isAppInstalled: typeof phone.isAppInstalled = async () => false;
