// Ends a finished worker at once: it has nothing to tidy up, and Jest waits only half a second.
process.once('exit', (code) => process.exit(code));

module.exports = require('@react-native/jest-preset/jest/react-native-env');
