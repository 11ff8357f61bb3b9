const phones = require('../phone/jest.config');

const [iPhone] = phones.projects;

module.exports = {
  ...iPhone,
  testMatch: ['<rootDir>/mishaps/walks.ts'],
  moduleNameMapper: {
    ...iPhone.moduleNameMapper,
    '/mockedRequestAnimationFrame(\\.js)?$': '<rootDir>/mishaps/device/frames.js',
  },
  testEnvironment: '<rootDir>/mishaps/device/environment.js',
  setupFiles: ['<rootDir>/mishaps/device/clock.js', ...iPhone.setupFiles],
  setupFilesAfterEnv: [
    '<rootDir>/mishaps/device/home.ts',
    ...iPhone.setupFilesAfterEnv.filter((file) => !file.endsWith('/timers.js')),
  ],
  // The phones' clock runs far ahead of real time, and would soon use up any usual limit.
  testTimeout: 2 ** 31 - 1,
};
