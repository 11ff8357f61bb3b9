/**
 * Runs each walk twice, as an iOS project and as an Android project. Both build on the Expo preset
 * for their platform and take the resolver, module names, ignore patterns and worker limits from
 * the unit tests' configuration.
 */
const { dirname } = require('node:path');
const unitTests = require('../jest.config');

const SCRIPTS = '\\.[jt]sx?$';
const IDENTITY = 'amazon-cognito-identity-js';

/**
 * Jest uses the first transform pattern that matches a path, so the rule for the app's sources
 * must precede the preset's. Spreading `transform` afterwards doesn't move SCRIPTS, since a
 * repeated key keeps its first place. The identity library joins the ignore patterns' exceptions,
 * which gets it compiled despite being in node_modules.
 */
function project(platform) {
  const { transform, watchPlugins, ...preset } = require(`jest-expo/${platform}/jest-preset`);
  return {
    ...preset,
    rootDir: dirname(__dirname),
    testMatch: ['<rootDir>/phone/walks/*.phone.ts?(x)'],
    testEnvironment: '<rootDir>/phone/device/environment.js',
    resolver: unitTests.resolver,
    moduleNameMapper: {
      ...preset.moduleNameMapper,
      ...unitTests.moduleNameMapper,
      // The library's edition for React Native, as in the app's bundle.
      [`^${IDENTITY}$`]: `${IDENTITY}/enhance-rn`,
    },
    transformIgnorePatterns: unitTests.transformIgnorePatterns.map((pattern) =>
      pattern.replace('(?!(', `(?!(${IDENTITY}|`),
    ),
    transform: {
      '^(?!.*/node_modules/).*/(src/.*|gallery/.*)\\.tsx?$': [
        '<rootDir>/phone/device/compile.js',
        { platform },
      ],
      [SCRIPTS]: transform[SCRIPTS],
      ...transform,
    },
    setupFilesAfterEnv: [
      '@testing-library/react-native/dont-cleanup-after-each',
      ...['engine', 'timers', 'nativeModules', 'network', 'outsideServices'].map(
        (part) => `<rootDir>/phone/device/${part}.js`,
      ),
    ],
  };
}

module.exports = {
  projects: ['ios', 'android'].map(project),
  maxWorkers: unitTests.maxWorkers,
  workerIdleMemoryLimit: unitTests.workerIdleMemoryLimit,
  // The first walk on a machine also compiles the app.
  testTimeout: 600_000,
};
