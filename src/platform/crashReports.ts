/** The crash reporter's client; it also works in a browser. */
export const loadCrashReports = () => import('@sentry/react-native');

export type CrashReportsClient = Awaited<ReturnType<typeof loadCrashReports>>;
