/**
 * Replaces crash reporting in tests: functions record their calls, and `wrap` returns its root
 * unchanged.
 */
export const SentryService = {
  init: jest.fn(),
  setUser: jest.fn(),
  cleanUser: jest.fn(),
  captureException: jest.fn(),
  captureExceptionWithScope: jest.fn(),
  captureMessage: jest.fn(),
  captureAndLogError: jest.fn(),
  wrap: jest.fn((root) => root),
  registerNavigationContainer: jest.fn(),
};
