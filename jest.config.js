module.exports = {
  preset: 'jest-expo',
  testEnvironment: '<rootDir>/scripts/jestEnvironment.js',
  // Restarts a worker before it grows too large to end in the half second that Jest gives it.
  workerIdleMemoryLimit: '450MB',
  maxWorkers: process.env.CI ? '75%' : 2,
  // Takes the browser's version of Reanimated's worklets, since Jest has no native code.
  resolver: 'react-native-worklets/jest/resolver.js',
  moduleNameMapper: { '^@/(.*)$': '<rootDir>/src/$1' },
  testPathIgnorePatterns: ['/node_modules/', '/e2e/', '/dist/'],
  transformIgnorePatterns: [
    '/node_modules/(?!(.pnpm|((jest-)?react-native|@react-native(-community)?|@react-navigation|expo(nent)?|@expo(nent)?/.*|@expo-google-fonts/.*|react-native-svg|@shopify/restyle|@quidone/.*|@launchdarkly/.*|@sentry/react-native|customerio-reactnative|@segment/.*|@code-push-next/.*|simple-icons|immer|react-redux)))',
  ],
};
