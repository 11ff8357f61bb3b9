import type * as phone from './installedApps';

// A page can't see which apps are installed.
export const isAppInstalled: typeof phone.isAppInstalled = async () => false;
