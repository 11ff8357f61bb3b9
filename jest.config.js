module.exports = {
  preset: 'jest-expo',
  testEnvironment: '<rootDir>/scripts/jestEnvironment.js',
  // So that a worker ends in the half second that Jest gives it: freeing a gigabyte takes longer.
  workerIdleMemoryLimit: '450MB',
  maxWorkers: process.env.CI ? '75%' : 2,
  // Reanimated's worklets need their web twin outside a device.
  resolver: 'react-native-worklets/jest/resolver.js',
  moduleNameMapper: { '^@/(.*)$': '<rootDir>/src/$1' },
  testPathIgnorePatterns: ['/node_modules/', '/e2e/', '/dist/'],
  transformIgnorePatterns: [
    '/node_modules/(?!(.pnpm|((jest-)?react-native|@react-native(-community)?|@react-navigation|expo(nent)?|@expo(nent)?/.*|@expo-google-fonts/.*|react-native-svg|@shopify/restyle|@quidone/.*|@launchdarkly/.*|@sentry/react-native|customerio-reactnative|@segment/.*|@code-push-next/.*|simple-icons|immer|react-redux)))',
  ],
};
