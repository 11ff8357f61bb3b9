module.exports = {
  preset: 'jest-expo',
  maxWorkers: process.env.CI ? '75%' : 2,
  // Reanimated's worklets need their web twin outside a device.
  resolver: 'react-native-worklets/jest/resolver.js',
  moduleNameMapper: { '^@/(.*)$': '<rootDir>/src/$1' },
  testPathIgnorePatterns: ['/node_modules/', '/e2e/', '/dist/'],
  transformIgnorePatterns: [
    '/node_modules/(?!(.pnpm|((jest-)?react-native|@react-native(-community)?|@react-navigation|expo(nent)?|@expo(nent)?/.*|@expo-google-fonts/.*|react-native-svg|@shopify/restyle|@quidone/.*|@launchdarkly/.*|@sentry/react-native|customerio-reactnative|@segment/.*|@code-push-next/.*|simple-icons|immer|react-redux)))',
  ],
};
