// A finished worker has nothing to tidy up, and Jest waits only half a second for its end.
process.once('exit', (code) => process.exit(code));

module.exports = require('@react-native/jest-preset/jest/react-native-env');
